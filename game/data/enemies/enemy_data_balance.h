#pragma once

#include <algorithm>
#include <array>

namespace orbitfall {

// What a kill is worth.
class Enemy_Data_Balance {
public:
    // Aiming weapons leave these alone.
    static constexpr std::array listStaticEnemies = {30015, 30016, 30029, 38002, 30031, 30032, 30033,
                                                     30034, 30035, 30036, 30037, 30038, 30040, 30041};
    static bool IsStaticEnemy(int id) {
        return std::find(listStaticEnemies.begin(), listStaticEnemies.end(), id) != listStaticEnemies.end();
    }

    static int GetBonusCoin(int id);
    static int GetBonusExp(int id) { return id < 31000 ? 6 : id < 36000 ? 10 : 30; }
    static int GetSurvivalScore(int id);
    static int GetArenaScore(int id, float timeLife);
    static int GetArenaPlayScore(int id, float timeLife);
    static int GetPVPPlayScore(int id, float timeLife);
};

}  // namespace orbitfall
