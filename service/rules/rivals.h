// Generated opponents, for matches in which too few players have left a recording. They are written down when somebody first meets them.
// What they own and how they fly belongs together: programs/rivals flies their matches with the ships of their profiles.
#pragma once

#include <array>
#include <string>

#include "service/rules/leagues.h"
#include "service/tree/tree.h"

namespace orbitfall {

constexpr int RivalsOfMap = 5;    // from weak to strong

struct Rival {
    int rank = 0, map = 0, number = 0;

    int Index() const { return (rank * LeagueMaps + map) * RivalsOfMap + number; }
    std::string Id() const;       // "PVP_Machine_3_7_2"
    std::string Name() const;
    Json Profile() const;         // as players publish theirs
    const char* Flight() const;   // score and lives, every ten seconds
};
std::array<Rival, 500> AllRivals();

}  // namespace orbitfall
