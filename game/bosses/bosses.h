#pragma once

namespace orbitfall {

// By their number in the pool. Each comes in by itself and says when it is beaten.
struct BossId {
    static constexpr int MiniBoss8 = 37008, Boss1 = 39001, Boss10 = 39010;
};

void AddBosses();

}  // namespace orbitfall
