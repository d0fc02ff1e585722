// The player's place in the leagues of matches against others. No league exists yet: everybody stands at the first rank.
#pragma once

namespace orbitfall {

struct UserPointDataLeagues {
    int pvpRank = 0, pvpLevel = 0;  // ranks 0 to 9
};

class PVP_Manager {
public:
    static inline UserPointDataLeagues pvpDatas;
};

}  // namespace orbitfall
