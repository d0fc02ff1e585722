#pragma once

#include "game/framework/base/board.h"

namespace orbitfall {

enum class ShopTab { Coins, Gems, Gift, Sale };

class Board_Shop {
public:
    static inline BoardID backBoard = BoardID::BoardHome;  // where the back button leads
    static inline ShopTab tab = ShopTab::Coins;            // the one to begin with

    static void Open(ShopTab tab);                         // from any board, which it comes back to
    static void OpenTabStatic(ShopTab) {}                  // of the open shop
};

}  // namespace orbitfall
