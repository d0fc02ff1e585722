#pragma once

namespace orbitfall {

// The shop's cells, which are filled anew from time to time. There are none yet.
class BigShopRules {
public:
    static bool HasFreeDevice() { return false; }
};

class TimeFreeRewardPack {
public:
    static bool IsTimeAdsReady() { return false; }
};

}  // namespace orbitfall
