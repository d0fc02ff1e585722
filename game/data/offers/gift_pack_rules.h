#pragma once

#include "engine/store/store.h"

namespace orbitfall {

// Packs that are offered at moments of the game. The packs themselves do not exist yet.
class GiftPackRules {
public:
    static bool FirstShowBeginnerEndgame() { return Store::Get("FirstShowBeginnerEndgame", 0) == 1; }  // the beginner's was offered after a battle
};

}  // namespace orbitfall
