// Hunting: a track of twelve wins, each against a rival that the player has chosen. Three lost matches end it. It pauses on Tuesdays.
#pragma once

#include "game/data/grant.h"
#include "game/framework/base/saved_amount.h"

namespace orbitfall {

class HunterRules {
public:
    static constexpr int points = 12, lives = 3;
    static constexpr SavedAmount SeasonProgress{"HunterSeasonProgress"}, SeasonDies{"HunterSeasonDies"};

    static bool IsInTime();
    static int SecondsLeft();                         // until the pause, or until it is over
    static bool CanPlay() { return IsInTime() && SeasonDies < lives && SeasonProgress < points; }
    static int GetHunterRankOpponent(int playerRank); // the league that rivals come from
    static void CountMatch(int place);                // from 0

    static bool IsCollected(int point);
    static Granted Collect(int point);                // every second point pays
};

}  // namespace orbitfall
