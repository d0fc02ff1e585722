#pragma once

namespace orbitfall {

// What the ship collects in the field, by its number in the pool.
struct Pickup {
    static constexpr int Coin = 70001, Coin2 = 70011, LargeCoin = 70002, LargeCoin2 = 70012, Overdrive = 70003,
        PowerLevel = 70004, SuperPower = 70005, Health = 70006, DroneCard = 70008, LuckyStar = 70009, MissionStar = 70010,
        EventCoin = 70013, Droid1 = 71001, Droid2 = 71002, Droid3 = 71003, Ability = 72000;
};

}  // namespace orbitfall
