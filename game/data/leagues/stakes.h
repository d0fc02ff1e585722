// Two players who meet in a room of their own each put something down; whoever comes first gets twice his own stake back.
#pragma once

#include "game/data/shop_pack.h"

namespace orbitfall {

class Stakes {
public:
    static constexpr int steps = 6;
    static inline int betCoins = 0, betGems = 0, betMedals = 0;  // the chosen steps

    static Shop_Pack Chosen();
    static void PutDown();               // as the match begins; who cannot pay it all plays for nothing
    static Shop_Pack WinOf(int place);   // from 0; it is paid once

private:
    static inline Shop_Pack down;
};

}  // namespace orbitfall
