#pragma once

#include "game/data/offers/purchases.h"
#include "game/data/offers/vip_rules.h"
#include "game/ui/popup_notices.h"

namespace orbitfall {

// What is sold for money, for boards. Where there is no store, a popup asks instead, and takes no money.
struct IAP_Manager : VipPrices {
    static inline bool isConnected = true;  // else nothing is offered unasked
    static std::string GetPriceText(int product);
    static std::string TextOfCost(int cost);
    // Asks over the board of that node. `onPaid` only shows what is the player's already; it is not told of anything else.
    static void Buy(Node& from, const Purchase& purchase, const Call<const Granted&>& onPaid, std::string_view price = {});
    static void DropUnanswered();           // of an earlier start
};

}  // namespace orbitfall
