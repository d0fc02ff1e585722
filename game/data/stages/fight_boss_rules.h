#pragma once

#include "engine/store/store.h"

namespace orbitfall {

// The fights against single bosses. The board itself does not exist yet.
class FightBossRules {
public:
    static int GetFightBossLevel(int bossIndex) { return Store::Get(Key("FightBossLevel", bossIndex), 0); }  // 0: never won
    static void SetFightBossLevel(int bossIndex, int level) { Store::Set(Key("FightBossLevel", bossIndex), level); }
};

}  // namespace orbitfall
