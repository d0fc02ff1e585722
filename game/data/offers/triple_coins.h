#pragma once

#include "engine/store/store.h"
#include "game/framework/base/my_library.h"

namespace orbitfall {

// Three times the coins of every battle, for a day.
struct TripleCoins {
    static constexpr double timeAutoX3 = 86400;
    static inline Pref<std::string> TimeAutoX3Coins{"TimeAutoX3Coins"};  // when it began; "none": not for this player; empty: undecided

    static double SecondsLeft() {
        const double passed = MyLibrary::GetTotalSecondsTravelTime(TimeAutoX3Coins.key);
        return passed < 0 ? 0 : timeAutoX3 - passed;
    }
    static bool IsHasAutoX3Coins() { return SecondsLeft() > 0; }
};

}  // namespace orbitfall
