#pragma once

#include "game/framework/base/board.h"
#include "game/ui/marker.h"

namespace orbitfall {

class EnterBattle;
class Panel_Missions;
class Popup_Notices;

// Prepares a battle of the campaign: its mode, the items to take along, and the price. The map or the results have chosen the stage.
class Board_Stage : public Board {
public:
    static bool IsNotStrongest();  // a boss waits, and the player's coins had better be spent on upgrades first

    Own<Node> btnBack, btnPlay, parentItems;
    Vec2 besideOverDrive{};        // where the items stand when they are not alone
    Own<Panel_Missions> panelMissions;
    Own<EnterBattle> entry;
    Own<Popup_Notices> popupFollowTut;

    void Shown() override;

    void OnPressedButtonPlay();
    void OnPressedButtonBack() override;
    void OnPressedButtonUpgrade();
    void TellLoadingScreen();

private:
    void ShowLesson();

    Marker efxFocusButton{Marker::ButtonGlow};
};

void AddStageBoard();

}  // namespace orbitfall
