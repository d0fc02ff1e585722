// The one way to give a reward to the player. It is saved at once; what is animated afterwards only shows it:
//   const Granted granted = Grant(Shop_Pack::PackWeekly[2]);
#pragma once

#include "game/data/shop_pack.h"

namespace orbitfall {

struct Granted {
    struct Item {
        int kind, amount;
        int id = 0;           // of the device, drone or ship
        bool isTime = false;  // so many minutes for which one start item is free
    };
    std::vector<Item> items;  // one for each box that shows them
    int vipLevel = -1;        // reached with it: the player has to be told
};

// Who gets a bundle's cards: at most so many drones or ships, drawn at random.
struct CardOwners {
    int most = 4;
    bool isAnyDrone = false, isAnyShip = false;  // also those that the player does not own
};

// Devices are of a random type. A loan lasts a quarter of an hour, and is none if there is nothing to lend.
Granted Grant(const Shop_Pack& pack, const CardOwners& owners = {});
Granted Grant(int kind, int amount);
// Cards of this drone or ship, devices with this id.
Granted Grant(int kind, int amount, int id);

}  // namespace orbitfall
