#pragma once

#include <array>

#include "game/ui/rewards/stage_mission.h"
#include "game/ui/widgets/tab_manager.h"

namespace orbitfall {

class EnterBattle;

// What a stage asks for: its three difficulty modes, and the missions of the chosen one. Late in the campaign two more missions
// wait on pages of their own.
class Panel_Missions : public Component {
public:
    static constexpr int ModeCount = 3;
    static int StarsOf(int mode);           // on the chosen stage or branch
    static bool IsPlayable(int mode);       // the mode below has a star

    Own<Tab_Manager> modes;
    std::array<std::array<Ref<Sprite>, 5>, ModeCount> stars;  // below the names of the modes
    std::array<Ref<Stage_Mission>, 3> listMissions;
    Own<Stage_Mission> specialMission;
    Own<Node> parentMissionNormals, parentMissionSpecials, btnNextLevel, btnPrevLevel;
    Own<Sprite> header;                     // red for bosses
    Own<Label> textHeader, textSpecial;
    Own<Clips> focusAnim;
    Own<EnterBattle> entry;                 // its button tells whether the chosen mode can be played

    void Shown() override;
    void CheckStateButtonPlay();
    bool PointAtPlayable();                 // false: the chosen mode can be played; else shows the next one below that can
    void OnTab(int mode);
    void OnPressedButtonNextLevel() { SetLevel(1); }
    void OnPressedButtonPrevLevel() { SetLevel(-1); }

private:
    static int HighestLevel();
    int Preselected(bool isContinue) const;
    void SetModes();
    void ShowMode(int mode);
    void SelectFirst();
    Routine DelaySetMode(int mode);
    void SetLevel(int step);
    void RefreshMissions();

    int maxLvl = 2;
    Running moving;                         // to a harder mode that has just opened
};

Panel_Missions& BuildMissions(Node& under, At at, float width);

}  // namespace orbitfall
