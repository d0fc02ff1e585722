#pragma once

#include "game/data/grant.h"

namespace orbitfall {

// Four cards, free twice a day. Which ones they are stands fast before they are collected.
class TimeFreeRewardPack {
public:
    static constexpr double timeAds = 43200;  // seconds from one time to the next
    static bool IsTimeAdsReady();
    static double SecondsLeft();
    static std::vector<Granted::Item> Cards();
    static Granted Collect();                 // nothing when it is not time
};

}  // namespace orbitfall
