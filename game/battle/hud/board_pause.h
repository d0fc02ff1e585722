#pragma once

#include <array>
#include <span>
#include <string>

#include "engine/scene/signal.h"
#include "game/framework/base/board.h"
#include "game/ui/marker.h"

namespace orbitfall {

class Label;
class Popup_Notices;
class Settings_Panel;
class Sprite;

// Time stands still behind it.
class Board_Pause : public Board {
public:
    // --- the pace of the battle
    static constexpr std::array listBlueTimeScales{0.8f, 1.0f, 1.2f, 1.5f, 2.0f};
    static constexpr std::array listRedTimeScales{0.8f, 1.0f, 1.5f, 2.0f, 2.5f, 3.0f};
    static inline bool hasTutTimeScale = false;  // a lesson sends the player here: the next opening shows where the speed is
    static bool IsRedTime();                     // the fast list: for stages with all nine stars, and outside the campaign
    static std::span<const float> listTimeScales();
    static int IndexOfSpeed();                   // 1 if the list in force lacks it
    static std::string SpeedNumber();

    static bool IsEventAtStake();                // leaving would cost a level of the ability event

    void OpenBoard() override;
    void CloseBoard() override;
    void Escape() override {}
    void OnPressedButtonResume();
    void OnPressedButtonRestart();
    void OnPressedButtonBackToHome();
    void Started() override;

    struct Mission {
        Ref<Node> row, met;
        Ref<Sprite> sign;
        Ref<Label> text, reward;
    };
    static constexpr float rowHeight = 0.88f, tipHeight = 1.45f, panelHeight = 17.6f;  // with three missions and no tip
    std::array<Mission, 5> missions;
    Own<Node> panel, parentTop, parentFoot;
    Own<Sprite> bgRend, header;
    Own<Node> fxBoss, goTutTimeScale, btnBack, btnRestart, btnResume;
    Own<Label> textStage;
    Own<Settings_Panel> settings;
    Own<Popup_Notices> popupNotice;

private:
    static std::string Title();
    int ShowMissions();           // how many
    void ShowMission(const Mission& row, int mission, bool isMet);
    int ShowChallangeMissions();
    void Arrange(int rows);
    void TellSpeed();
    Routine DelayFocusResume();
    void CloseWith(const Call<>& action);
    void AskToQuit(std::string_view title, void (Board_Pause::*quit)());
    void Resume();
    void Restart();
    void Leave();
    void ToHome(BoardID board);

    Call<> boardAction;           // once, when the board closes
    Marker efxFocusButton{Marker::ButtonGlow};
    bool isQuiting = false;
    float speedBefore = 1;
};

void AddPauseBoard();

}  // namespace orbitfall
