// What a match changes in the league: a star for the place, and points for the bar, which has stars of its own.
#pragma once

#include <array>

#include "service/rules/leagues.h"

namespace orbitfall {

struct LeagueMatch {
    static constexpr int players = 6, winners = 3;  // the first ones win a star, the others lose one
    static constexpr std::array<int, players> TournamentAddStarPoints{25, 10, 5, -1, -6, -12};
    static constexpr std::array<std::array<int, players>, 10> TournamentRewardMedals{{
        {20, 12, 8, 5, 3, 2}, {35, 21, 14, 9, 5, 3}, {50, 30, 20, 13, 8, 5}, {60, 36, 24, 15, 9, 6}, {70, 42, 28, 18, 11, 7},
        {80, 48, 32, 20, 12, 8}, {85, 51, 34, 21, 13, 9}, {90, 55, 36, 23, 14, 9}, {95, 58, 38, 24, 14, 9}, {100, 60, 40, 25, 15, 10}}};

    LeagueMatch() = default;
    LeagueMatch(const LeagueStanding& before, int place, int rivals = players - 1);  // places count from 0

    static void AddStar(LeagueStanding& standing);
    static void TakeStar(LeagueStanding& standing);

    int place = 0, medals = 0, addPoints = 0;
    bool isDecided = false, isWon = false;                 // alone one neither wins nor loses
    LeagueStanding before, afterStar, after;               // the bar comes last
};

}  // namespace orbitfall
