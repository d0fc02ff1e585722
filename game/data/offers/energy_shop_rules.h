#pragma once

#include "game/data/game_datas.h"

namespace orbitfall {

// Energy for gems at any time, and for a video once an hour.
class EnergyShopRules {
public:
    static constexpr int GetCostBuyEnergy = 30, GetValueBuyEnergy = 50, GetValueFreeEnergy = 30;
    static constexpr double timeAds = 3600;  // seconds from one video to the next

    // What a premium member gets for energy; -1 for everyone else.
    static int GetExchangeGemsFromEnergy(int energy) {
        return GameDatas::IsProVersion() ? energy * GetCostBuyEnergy / GetValueBuyEnergy : -1;
    }
    static bool BuyEnergy();       // false: too few gems
    static double SecondsLeft();   // to the next video
    static bool CollectFreeEnergy();  // for a video that was seen; false: too early
};

}  // namespace orbitfall
