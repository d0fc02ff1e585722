/*
 * Ties the kill pass board's widgets to its button handlers. The info button opens the levels of
 * `killPass`, and the offer button shows the popup that `offer` refers to.
 */
#pragma once

#include "game/framework/base/board.h"
#include "game/home/passes/pass_tracks.h"
#include "game/ui/ways.h"
#include "game/ui/widgets/progress_bar.h"

namespace orbitfall {

// The kill pass.
class Board_BattlePass : public Board, public PassWay {
public:
    Own<Label> textTimeReset, textLvMax, textNext, textKills;
    Own<ProgressBar> process;
    Own<PassTracks> tracks;
    Own<Node> btnBuyBattlePass, btnGetFreePremium, parentFreePremium;
    // Must be set before `OnPressedButtonOffer` can run, as that uses it without a test.
    Ref<Popup_PassOffer> offer;

    void Created() override;
    void Shown() override;
    void OnPressedButtonBack() override;
    void OnPressedButtonOffer() { offer->node.Show(); }
    void OnPressedButtonOpenInfo() { ShowPassLevels(node, killPass, "txt_killpass_info"); }
    void OnPressedButtonGetPremiumFree();

private:
    void Refresh();
    void CheckSeason();
};

void AddBattlePassBoard();

}  // namespace orbitfall
