// The one way to give a reward to the player. It is saved at once; what is animated afterwards only shows it:
//   const Granted granted = Grant(Shop_Pack::PackWeekly[2]);
#pragma once

#include "game/data/shop_pack.h"

namespace orbitfall {

struct Granted {
    struct Item {
        int kind, amount;
        int id = 0;  // of the device, drone or ship
    };
    std::vector<Item> items;  // one for each box that shows them
    int vipLevel = -1;        // reached with it: the player has to be told
};

// Devices are of a random type, cards go to up to four drones or ships that the player owns. Loans and membership are not given here.
Granted Grant(const Shop_Pack& pack);
Granted Grant(int kind, int amount);
// Cards of this drone or ship, devices with this id.
Granted Grant(int kind, int amount, int id);

}  // namespace orbitfall
