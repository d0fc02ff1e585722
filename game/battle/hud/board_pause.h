#pragma once

#include <array>
#include <span>
#include <string>

#include "engine/scene/signal.h"
#include "game/framework/board.h"

namespace orbitfall {

class Label;
class Popup_Notices;
class Settings_Panel;
class Slider;

// Time stands still behind it.
class Board_Pause : public Board {
public:
    static constexpr std::array listBlueTimeScales{0.8f, 1.0f, 1.2f, 1.5f, 2.0f};
    static constexpr std::array listRedTimeScales{0.8f, 1.0f, 1.5f, 2.0f, 2.5f, 3.0f};
    static inline bool wasFrozen = false;  // time stood still before, and goes on doing so
    static bool IsRedTime();               // the fast list: for stages with all nine stars, and outside the campaign
    static std::span<const float> listTimeScales();
    static int IndexOfSpeed();             // 1 if the list in force lacks it

    void OpenBoard() override;
    void CloseBoard() override;
    void Escape() override { OnPressedButtonResume(); }
    void OnPressedButtonResume();
    void OnPressedButtonRestart();
    void OnPressedButtonBackToHome();
    void OnSpeed(float value);

    struct Mission {
        Ref<Node> row, met;
        Ref<Label> text, reward;
        Ref<Node> coin, gem;
    };
    std::array<Mission, 3> missions;
    Ref<Label> textStage, textTimeScale;
    Ref<Slider> sliderTimeScale;
    Ref<Settings_Panel> settings;
    Ref<Popup_Notices> popupNotice;
    Ref<Node> btnBack, btnRestart;

private:
    static std::string Title();
    void ShowMissions();
    void ShowSpeed();
    void CloseWith(const Call<>& action);
    void Resume();
    void Restart();
    void Leave();
    void ToHome(BoardID board);

    Call<> boardAction;  // once, when the board closes
    bool isQuiting = false, refreshDone = false;
};

void AddPauseBoard();

}  // namespace orbitfall
