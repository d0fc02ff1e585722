#pragma once

#include <string>

namespace orbitfall {

// What befalls them, by its number in the pool.
struct EnemyEffect {
    static constexpr int Burning = 90002, Stunned = 90034;
};

std::string PictureOfEnemy(int id);  // empty: it has none of its own

void AddEnemies();

}  // namespace orbitfall
