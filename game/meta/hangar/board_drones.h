#pragma once

namespace orbitfall {

// The drones in the hangar. The board itself does not exist yet.
class Board_Drones {
public:
    static inline int slotDefault = 0;  // the battle slot to begin with
};

}  // namespace orbitfall
