#pragma once

#include <optional>
#include <string>

#include "game/data/grant.h"

namespace orbitfall {

// One thing that a shop gives for a coin of its own: event coins or medals.
struct EventRewards {
    int kind;       // of rewards
    int starClass;  // of the ship or drone whose cards they are; 0: no cards
    int number;     // for one unit
    int price;      // of one unit
    int stock;      // units
    int id = 0;     // of the one ship or drone whose cards they are

    static Granted HandOut(const EventRewards& reward, int count);  // nothing, if there is nobody of that class
    static bool HasOwners(const EventRewards& reward);
    static float StarsOf(int starClass) { return 1.5f + 0.5f * float(starClass); }
};

}  // namespace orbitfall
