#pragma once

namespace orbitfall {

// What bosses put into the field, by its number in the pool.
struct BossEffect {
    static constexpr int Warning = 90005, MiniWarning = 90055, Strike = 90043, Circle = 90044, Blast = 91006;
};

void AddBosses();

}  // namespace orbitfall
