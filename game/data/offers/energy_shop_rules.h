#pragma once

#include "game/data/game_datas.h"

namespace orbitfall {

class EnergyShopRules {
public:
    // What a premium member gets for energy; -1 for everyone else.
    static int GetExchangeGemsFromEnergy(int energy) { return GameDatas::IsProVersion() ? energy * 30 / 50 : -1; }
};

}  // namespace orbitfall
