#pragma once

#include "game/data/offers/vip_rules.h"
#include "game/ui/popup_notices.h"

namespace orbitfall {

// What is sold for money. No store is connected yet: nothing can be bought.
struct IAP_Manager : VipPrices {
    static inline bool isConnected = false;  // else nothing is offered unasked
    static void Purchase(Node& board, int /*product*/, const Call<int, bool>& /*onPurchased*/) { ComingSoon(board); }
};

}  // namespace orbitfall
