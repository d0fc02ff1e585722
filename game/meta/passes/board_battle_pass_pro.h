/*
 * Joins the level tracks and the mission list on one board, with the pass logic inherited from
 * PassBoard.
 */
#pragma once

#include "game/meta/passes/mission_row.h"
#include "game/meta/passes/pass_board.h"
#include "game/ui/popup_notices.h"
#include "game/ui/widgets/tab_manager.h"

namespace orbitfall {

// The points pass, and its missions.
class Board_BattlePassPro : public PassBoard {
public:
    Board_BattlePassPro() : PassBoard(pointsPass, Popup_PassOffer::points) {}
    Own<Label> textBPLevel;
    Own<Tab_Manager> tabs;
    Own<Node> parentShipPack, btnFocus;
    Own<Node> missions;
    Own<Label> textRest;  // stands in for them between two seasons
    Own<ListFiller> missionRows;
    Own<Popup_Notices> popupNotice;

    void Created() override;
    void Shown() override;
    void Frame() override;
    void OnPressedButtonBack() override;
    void OnTab(int tab);
    // Mission rows call this and the next two with their slot, which is why they are public while
    // the steps that follow a confirmation or a new day stay private.
    void OnClaim(int slot);
    void OnGo(int slot);
    void OnChange(int slot);
    void ShowRow(Node& cell, int place);

private:
    void Refresh() override;
    void OnNewDay();
    void CheckWeek();
    void CheckShipReward();
    void ChangeMission();
    int asked = 0;  // whose target is to change
};

void AddPointsPassBoard();

}  // namespace orbitfall
