#pragma once

#include <array>
#include <vector>

namespace orbitfall {

// What the player takes along into this battle: abilities, one entry a pick, and start items.
struct BattlePicks {
    static inline std::vector<int> allAbilities;
    static inline std::array<bool, 4> listUseItems{}, listRebornUseItems{};
    static const std::array<int, 36> limitOfAbilities;
    static int GetNumberAbility(int abilityIndex);  // how many of its picks count
};

}  // namespace orbitfall
