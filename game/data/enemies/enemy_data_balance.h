#pragma once

#include "game/data/enemies/enemy_kinds.h"

namespace orbitfall {

// What a kill is worth.
class Enemy_Data_Balance {
public:
    static bool IsStaticEnemy(int id) { return EnemyKind::Of(id).Is(EnemyKind::Stands); }  // aiming weapons leave it alone
    static int GetBonusCoin(int id);
    static int GetBonusExp(int id);
    static int GetSurvivalScore(int id);
    static int GetArenaScore(int id, float timeLife);
    static int GetArenaPlayScore(int id, float timeLife);
    static int GetPVPPlayScore(int id, float timeLife);
};

}  // namespace orbitfall
