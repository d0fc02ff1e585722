/*
 * Ties the widgets of the points pass and its missions to their handlers. The info button opens
 * the levels of `pointsPass`, the focus button hands over to the tracks, and the mission handlers
 * are told a slot.
 */
#pragma once

#include "game/framework/base/board.h"
#include "game/home/passes/mission_row.h"
#include "game/home/passes/pass_tracks.h"
#include "game/ui/popup_notices.h"
#include "game/ui/ways.h"
#include "game/ui/widgets/tab_manager.h"

namespace orbitfall {

// The points pass, and its missions.
class Board_BattlePassPro : public Board, public PassWay {
public:
    Own<Label> textBPLevel, textProcess, textTimeReset;
    Own<ProgressBar> process;
    Own<Tab_Manager> tabs;
    Own<PassTracks> tracks;
    Own<Node> parentShipPack, btnFocus, btnBuyBattlePass;
    Own<Node> missions;
    Own<ListFiller> missionRows;
    Own<Popup_Notices> popupNotice;
    // Must be set before `OnPressedButtonOffer` can run, as that uses it without a test.
    Ref<Popup_PassOffer> offer;

    void Created() override;
    void Shown() override;
    void Frame() override;
    void OnPressedButtonBack() override;
    void OnPressedButtonOffer() { offer->node.Show(); }
    void OnPressedButtonOpenInfo() { ShowPassLevels(node, pointsPass, "txt_pointspass_info"); }
    void OnPressedButtonFocus() { tracks->GoToLevel(true); }
    void OnTab(int tab);
    void OnClaim(int slot);
    void OnGo(int slot);
    void OnChange(int slot);
    void ShowRow(Node& cell, int place);

private:
    void Refresh();
    void CheckSeason();
    void CheckWeek();
    void CheckShipReward();
    void ChangeMission();
    // `ChangeMission` takes no slot, so the choice has to be kept here until it runs.
    int asked = 0;         // whose target is to change
    bool isKnown = false;  // it was open before
};

void AddPointsPassBoard();

}  // namespace orbitfall
