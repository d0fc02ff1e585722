#pragma once

#include <map>

#include "game/data/grant.h"
#include "game/ui/leagues/league_sky.h"
#include "game/ui/leagues/pvp_logo.h"
#include "game/ui/lists/list_filler.h"
#include "game/ui/offers/reward_row.h"
#include "game/ui/popup.h"
#include "service/rules/leagues.h"

namespace orbitfall {

// What the next levels of the leagues bring, each once a season.
class Popup_PVPRewards : public Popup {
public:
    Own<ListFiller> list;
    Own<Label> textMedal;

    static bool IsCollected(int index);
    static bool IsReached(int index);
    static bool IsHasRewards();

    void Shown() override;
    void ShowRow(Node& row, int index);
    void OnPressedRow(int index);
    Answer<bool> CollectOwed();  // what was asked for before, and has not been booked; false: the service does not answer

private:
    static int FirstWaiting();   // the list's end, where none waits
    Routine TryCollect(int index);
    Answer<bool> Collect(int index);
    void ShowGain(int index);
    void Refresh();
    bool IsAsked(int index) const;
    std::map<int, Running> collecting;  // by level
};

// One level.
class PVP_TabReward : public Component {
public:
    Own<Sprite> ground;
    Own<Label> textRank, textMedals, textGems;
    Own<PVPLogo> parentRanks;
    Own<Node> gems, btnCollect, lock, taken;
};

// A season is over: what had not been collected, then what the final place wins. It is booked already.
class Popup_SeasonRewards : public Popup {
public:
    Own<Label> textHeader, textInfo, textRank, textPlace;
    Own<PVPLogo> emblem;
    Own<LeagueSky> sky;
    Own<Node> standing, wreath;
    Own<RewardRow> rewards;

    void ShowLeague(const LeagueStanding& last, const Granted& granted);
    void ShowPlace(std::string_view header, int place, const Granted& granted);
    bool IsOpen() const { return node.IsShown(); }
    void OnClaim() { PlayHide(); }

private:
    void Open(std::string_view header, const std::string& info, const Granted& granted);
    Routine TellPlace(int place);
};

Node& BuildLeagueRewards(Node& board);
Popup_SeasonRewards& BuildSeasonRewards(Node& board);

}  // namespace orbitfall
