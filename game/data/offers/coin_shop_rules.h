#pragma once

#include <array>

namespace orbitfall {

class CoinShopRules {
public:
    // Gems, and the coins they buy.
    static constexpr std::array<float, 9> allCosts = {30, 80, 200, 1000, 1500, 2000, 0, 0, 0};
    static constexpr std::array<float, 9> allValues = {2250, 6560, 18600, 120000, 202500, 326000, 0, 0, 0};
    static constexpr std::array<float, 3> allIAPValues = {800000, 4000000, 12000000};  // coins of the packs sold for money
    static constexpr int lvBigSale = 8;  // the lab level from which the last of them gives double
};

}  // namespace orbitfall
