// The arena's season. None exists yet: its first map is played.
#pragma once

#include <string>

#include "game/framework/base/saved_amount.h"

namespace orbitfall {

class ArenaManager {
public:
    static constexpr SavedAmount MyRank{"Local_Arena_Rank"};
    static std::string pathRoot();        // of all that the service keeps about arenas
    static inline int RankMapsIndex = 0;  // the season's map for the player's rank
    static constexpr SavedAmount LastArenaPoints{"LastArenaPoints", -1, -1, true};  // a new best score that nobody was told yet
};

}  // namespace orbitfall
