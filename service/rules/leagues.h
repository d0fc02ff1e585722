// The leagues of matches against others: where one can stand, and what standings and places pay.
#pragma once

#include <array>
#include <cstdint>
#include <string>
#include <vector>

namespace orbitfall {

struct LeagueStanding {
    int rank = 0, level = 0, stars = 0, points = 0;

    bool IsSound() const;
    int Encoded() const;          // a larger one is a better standing
    int StarsFromBottom() const;  // gained on the way there
};

struct LeagueRank {
    int levels, stars;            // stars fill each of its levels
    int entryGems;                // for coming into this rank
};
constexpr std::array<LeagueRank, 10> LeagueRanks{{{3, 3, 0}, {3, 4, 200}, {4, 4, 600}, {4, 5, 900}, {5, 5, 1200},
                                                  {5, 5, 1400}, {5, 5, 1600}, {5, 5, 1800}, {5, 5, 1900}, {5, 5, 2000}}};

// For each level that a player reaches, once a season; the first level of all has none.
struct LeagueReward {
    int rank, level, medals, gems;
    bool IsReachedBy(const LeagueStanding& standing) const {
        return rank < standing.rank || (rank == standing.rank && level <= standing.level);
    }
};
const std::vector<LeagueReward>& LeagueRewards();
std::string LeagueRewardKey(size_t index);  // marks it as collected

struct LeaguePlaces {
    int last, gems;
};
constexpr LeaguePlaces LeaguePlaceRewards[] = {{1, 2000}, {3, 1000}, {5, 500}, {10, 300}, {50, 200},
                                               {100, 150}, {200, 100}, {500, 80}, {1250, 50}, {3000, 20}};
int LeaguePlaceGems(int place);   // places count from 1
bool IsLeagueOver(int64_t seasonEnd, int64_t now);  // so is one of a later month, begun while the clock was wrong
constexpr int LeagueRankingSize = 100;
constexpr int LeagueMaps = 10;    // to play on, at each rank

}  // namespace orbitfall
