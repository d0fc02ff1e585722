// The arena's season. None exists yet: its first map is played.
#pragma once

namespace orbitfall {

class ArenaManager {
public:
    static inline int RankMapsIndex = 0;  // the season's map for the player's rank
};

}  // namespace orbitfall
