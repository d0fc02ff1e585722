#pragma once

#include "game/online/contests/contest_board.h"
#include "game/online/contests/medal_shop.h"
#include "game/online/leagues/popup_pvp_rankings.h"
#include "game/online/leagues/popup_pvp_rewards.h"
#include "game/ui/leagues/league_sky.h"
#include "game/ui/leagues/pvp_logo.h"
#include "game/ui/widgets/progress_bar.h"

namespace orbitfall {

class EnterBattle;

// The league's lobby: where the player stands, how long the season lasts, and the way into the next match.
class Board_PVP : public ContestBoard {
public:
    static constexpr int costEnergy = 15;
    static constexpr SavedAmount RequestAccess{"FIRST_OPEN_PVP"};

    Own<EnterBattle> entry;
    Own<PVPLogo> parentTournamentRanks;
    Own<LeagueSky> sky;
    Own<Label> textRank, textHeader, textSeasonTime, textMedal;
    Own<ProgressBar> slider;
    Own<Node> league, btnRewards;            // all that waits for the player's place
    Own<Popup> popupInfo;                    // the rules
    Own<Popup_Notices> popupGetPower;
    Own<Popup_PVPRewards> popupRankRewards;
    Own<Popup_SeasonRewards> popupSeasonRewards;
    Own<MedalShop> popupShop;
    Own<Popup_PvPRankings> popupRankings;

    void Created() override;
    void Shown() override;
    void OnPressedButtonBack() override;
    void OnPressedButtonPlay();
    void OnPressedButtonInfo();
    void OnPressedButtonPVPRewards();
    void OnPressedButtonPVPRankings();
    void OnPressedButtonShop() { popupShop->node.Show(); }
    void ShowMedals();
    void Ask();                              // before a match
    void Prepare();                          // once it is paid

private:
    GateRules Gate() const override;
    Consent Joining() const override { return {"txt_pvp", "txt_pvp_join_desc", &RequestAccess}; }
    Routine Enter() override;
    Answer<bool> SendMatches();              // these three give false when the service does not answer
    Answer<bool> IESummarySeasonRewards();
    void DisplayRanks();
    void ShowSeason(int64_t now);

    bool isReadyToPlay = false;
};

void AddPvpBoard();

}  // namespace orbitfall
