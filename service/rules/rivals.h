// Generated opponents, for whoever meets too few players. They are written down when somebody first meets them.
// What they own and how they fly belongs together: programs/rivals flies their battles with the ships of their profiles.
#pragma once

#include <array>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "service/rules/leagues.h"
#include "service/tree/tree.h"

namespace orbitfall {

constexpr int RivalsOfMap = 10;   // from weak to strong
constexpr int RivalRanks = int(LeagueRanks.size());

struct Rival {
    int rank = 0, map = 0, number = 0;

    int Index() const { return (rank * LeagueMaps + map) * RivalsOfMap + number; }
    std::string Id() const;       // "PVP_Machine_3_7_2"
    std::string Name() const;
    int Stage() const;            // of the campaign, that is next
    Json Profile() const;         // as players publish theirs
    const char* Flight() const;   // a match in the league: score and lives, every ten seconds
    static std::optional<Rival> Named(std::string_view id);
};
std::vector<Rival> AllRivals();
int RankNear(int stage);          // of the rivals who are about as far in the campaign

// What single flights of a rank's rivals have brought elsewhere, the lowest first.
enum class Contest { Arena, Endless, Obstacles, Campaign };
using ScoreRow = std::array<int, 20>;
constexpr int MostArenaMaps = 9;
const ScoreRow& ScoresOf(Contest contest, int rank, int map = 0);

}  // namespace orbitfall
