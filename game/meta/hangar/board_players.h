#pragma once

namespace orbitfall {

// The ships in the hangar. The board itself does not exist yet.
class Board_Players {
public:
    static inline int slotDefault = 0;       // the battle slot to begin with
    static inline bool IsLinkOffer = false;  // the player comes for today's offer
};

}  // namespace orbitfall
