#pragma once

#include <array>
#include <vector>

namespace orbitfall {

// The counters and choices of one battle.
struct GP_Datas {
    static inline std::vector<int> allAbilities;           // picked for this battle, one entry a pick
    static inline std::array<bool, 4> listUseItems{};      // start items in use

    static int GetNumberAbility(int ability);              // how often it was picked
};

}  // namespace orbitfall
