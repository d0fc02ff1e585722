// Enemies that every land has: rockets, helicopters, and what goes for the ship by itself.
#pragma once

namespace orbitfall {

// Where something will come in, by its number in the pool.
struct WarningSign {
    static constexpr int Wave = 90009, Rocket = 90011;
};

void AddGear();

}  // namespace orbitfall
