// The enemies of each land: a table, and beside it what the odd ones among them do.
#pragma once

namespace orbitfall {

void AddTrenchEnemies();
void AddFairEnemies();
void AddFoundryEnemies();
void AddGardenEnemies();
void AddPaperEnemies();
void AddHeraldEnemies();

inline void AddLandEnemies() {
    AddTrenchEnemies();
    AddFairEnemies();
    AddFoundryEnemies();
    AddGardenEnemies();
    AddPaperEnemies();
    AddHeraldEnemies();
}

}  // namespace orbitfall
