// What boards tell about a pilot, the player or somebody else. It comes from a record that others may have written: whatever stands in
// there, all of this can be shown.
#pragma once

#include <array>
#include <string>
#include <string_view>
#include <vector>

#include "game/data/devices/device.h"
#include "game/data/tech/item_rules.h"

namespace orbitfall {

struct ProfileStruct;

struct Profile {
    Profile() = default;
    explicit Profile(const ProfileStruct& profile);
    static Profile Player();  // who plays here

    struct Stat {
        int stat = 0, level = 0;
        bool isUnlocked = false;
    };
    struct Unit {
        int id = 0;
        bool isOwned = false;
        int rank = 0, level = 0;
    };
    struct Item {
        int item = 0, stat = 0;  // the highest that it has
    };
    struct Gear {
        gear::Device device;
        int ship = 0;
    };

    std::string name, id;
    int avatar = 0, vip = 0, stageTarget = 0, stars = 0, labLevel = 0;
    std::vector<Stat> stats;               // basic ones, then talents in the order in which VIP levels unlock them
    std::vector<Unit> ships, drones;       // by class
    std::vector<Item> items;
    std::vector<Gear> devices;             // of the two ships that fly

    static int CountOwned(const std::vector<Unit>& units);
};

}  // namespace orbitfall
