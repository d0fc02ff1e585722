#pragma once

#include <algorithm>
#include <vector>

#include "engine/store/store.h"

namespace orbitfall {

// The bosses of the campaign want revenge: each can be fought again, and is stronger after every defeat.
class FightBossRules {
public:
    static constexpr int costEnergy = 20;

    static const std::vector<int>& Bosses();                   // whom one can fight, in the order of the list
    static bool HasFight(int boss);
    static constexpr int StageOf(int boss) { return boss * 10 + 9; }  // where the campaign has it; a star there opens the fight
    static bool IsUnlocked(int boss);
    static int LastUnlocked();                                 // 0: none
    static int GetPower(int boss);                             // how strong it is said to be

    static int GetFightBossLevel(int bossIndex) { return std::clamp(Store::Get(Key("FightBossLevel", bossIndex), 0), 0, 9999); }  // 0: never won
    static void SetFightBossLevel(int bossIndex, int level) { Store::Set(Key("FightBossLevel", bossIndex), level); }
};

}  // namespace orbitfall
