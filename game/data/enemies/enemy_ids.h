#pragma once

namespace orbitfall {

// Numbers in the pool, by name: Enemy::Nipper.
struct Enemy {
#define KIND(name, id, ...) static constexpr int name = id;
#include "game/data/enemies/enemy_list.h"
#undef KIND
};

// What endangers the ship beside enemies.
struct Hazard {
    static constexpr int Emp = 90038, Laser = 90042, Bell = 90195, Mothership = 90196;
};

// A number's thousands tell a kind's rank.
struct EnemyRank {
    static constexpr int Heavy = 31000, Guard = 36000, MiniBoss = 37000, Carrier = 38000, Boss = 39000, End = 40000;
};

}  // namespace orbitfall
