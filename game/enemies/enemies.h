#pragma once

#include <string>

#include "game/data/enemies/enemy_ids.h"

namespace orbitfall {

std::string PictureOfEnemy(int id);  // empty: it has none of its own

void AddEnemies();

}  // namespace orbitfall
