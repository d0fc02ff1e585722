// What the player has of each kind of reward, and the one way to pay. A price is a bundle too:
//   if (!Pay({.Gems = 200})) return notice->NoGems({});
//   Pay({.Gems = 850, .PlayerCards = 80}, ShipId::Bastion);
#pragma once

#include "game/data/shop_pack.h"

namespace orbitfall {

class Stock {
public:
    static int Count(int kind, int id = 0);           // cards of this drone or ship; devices and loans are none
    static void Add(int kind, int more, int id = 0);  // or less; tells whoever shows it
};

bool CanPay(const Shop_Pack& price, int id = 0);  // never one below 0: that marks what is not for sale
bool Pay(const Shop_Pack& price, int id = 0);     // all of it or nothing

}  // namespace orbitfall
