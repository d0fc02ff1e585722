#pragma once

namespace orbitfall {

// What endangers the ship beside enemies, by its number in the pool.
struct Hazard {
    static constexpr int Laser = 90042;
};

void AddItems();  // what enemies leave behind, small blasts, and hazards of the field

}  // namespace orbitfall
