#pragma once

#include "game/data/game_datas.h"
#include "game/framework/base/board.h"

namespace orbitfall {

class Board_ShopEnergy {
public:
    static inline BoardID backBoard = BoardID::BoardHome;  // where the back button leads

    // What a premium member gets for energy; -1 for everyone else.
    static int GetExchangeGemsFromEnergy(int energy) { return GameDatas::IsProVersion() ? energy * 30 / 50 : -1; }
};

}  // namespace orbitfall
