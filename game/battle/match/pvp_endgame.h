#pragma once

#include <array>

#include "game/data/leagues/league_match.h"
#include "game/data/leagues/match.h"
#include "game/ui/align.h"
#include "game/ui/leagues/league_sky.h"
#include "game/ui/leagues/pvp_logo.h"
#include "game/ui/widgets/progress_bar.h"

namespace orbitfall {

class Popup_Notices;

// A player's line in the table after a match.
class PVPSummaryItem : public Component {
public:
    Own<Sprite> bgRens, boxRankNumRen, avatarRen;
    Own<Label> textRankNum, textName, textScore, textPoints, textMedals;
    void Setup(const PVP::PlayerScore& player, int place, int point, int medal);
};

// What the match changed: first who won, then the league, then the table. All of it is saved already.
class PVP_Endgame : public Component {
public:
    Own<Sprite> ribbon;
    Own<Label> textHeader, textRank, textPoints;
    Own<PVPLogo> emblem;
    Own<LeagueSky> sky;
    Own<ProgressBar> slider;
    std::array<Ref<PVPSummaryItem>, LeagueMatch::players> tournamentRankItems;
    Own<Node> parentWon, loading;
    Own<Popup_Notices> popupReachPoints;  // how the league works
    Own<AlignCenter> loot;  // what was collected in the battle
    Ref<Node> btnContinue;  // once all is stored, or will not be for a while

    void Created() override;
    void Started() override;

private:
    void ShowLoot();
    void SetDisplayRank(const LeagueStanding& standing, const LeagueStanding& before);
    Routine IECalculateDisplayRank();
    Routine ChangeRank(LeagueStanding standing, LeagueStanding before);
    Routine WaitForContinue();
};

PVP_Endgame& BuildMatchResults(Node& board);

}  // namespace orbitfall
