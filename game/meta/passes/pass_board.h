// What the boards of both passes have in common: a season, the way to the next level, the tracks and the offer of the second one.
#pragma once

#include "game/framework/base/board.h"
#include "game/meta/passes/pass_tracks.h"
#include "game/ui/ways.h"
#include "game/ui/widgets/progress_bar.h"

namespace orbitfall {

class PassBoard : public Board, public PassWay {
public:
    Own<Label> textTimeReset;
    Own<ProgressBar> process;
    Own<PassTracks> tracks;
    Own<Node> btnBuyBattlePass;  // with what stands beside it
    Ref<Popup_PassOffer> offer;

    void Created() override;
    void Shown() override;
    void OnPressedButtonBack() override;
    void OnPressedButtonOffer() { offer->node.Show(pass.IsSeasonOpen()); }
    void OnPressedButtonFocus() { tracks->GoToLevel(true); }
    void OnPressedButtonOpenInfo() { ShowPassLevels(node, pass, sold.help); }
    void BuildOffer(BoardFoot& foot);

protected:
    PassBoard(const PassRules& pass, const PassOffer& sold) : pass(pass), sold(sold) {}
    virtual void Refresh();
    void TellSeason(Label& label);  // when it ends, or the next one begins

private:
    void CheckSeason();
    const PassRules& pass;
    const PassOffer& sold;
    bool isKnown = false;        // it was open before
};

}  // namespace orbitfall
