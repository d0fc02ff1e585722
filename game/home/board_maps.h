#pragma once

#include "engine/store/store.h"
#include "game/data/game_mode.h"

namespace orbitfall {

// The campaign's map. The board itself does not exist yet.
class Board_Maps {
public:
    static bool IsModeOfEvent() {  // battles that count for the ability event
        return GameMode::playMode == PlayMode::Normal || GameMode::playMode == PlayMode::Challange || GameMode::playMode == PlayMode::PVP;
    }
    static bool IsUnlockedEventAbility() { return Store::Get("UNLOCK_EVENT_ABILITY", 0) == 1; }
};

}  // namespace orbitfall
