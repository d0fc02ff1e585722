#pragma once

#include <algorithm>

#include "game/framework/base/saved_amount.h"

namespace orbitfall {

// A video after a battle multiplies its coins. The first ones of a day give more than the later ones. Whoever has caught the lucky star
// can also pay for it.
struct VideoCoins {
    static constexpr SavedAmount CountPurchaseXCoins{"CountPurchaseXCoins"};          // ever
    static constexpr SavedAmount xCoinRewardedVideoCount{"xCoinRewardedVideoCount"};  // today's
    static int NextTimes() {
        constexpr int times[] = {10, 6, 3};
        const int before = xCoinRewardedVideoCount;
        xCoinRewardedVideoCount += 1;
        return times[std::min(before, 2)];
    }
};

}  // namespace orbitfall
