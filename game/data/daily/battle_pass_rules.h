#pragma once

#include <algorithm>

#include "game/framework/base/saved_amount.h"

namespace orbitfall {

// The pass that kills advance. The board itself does not exist yet, but every kill counts.
class BattlePassRules {
public:
    static constexpr double timeToReset = 14 * 86400;  // seconds of a season
    static constexpr SavedAmount IsSeasonOpen{"IsSeasonOpen", 1};
    static bool IsTimeSpecExpired();                   // the first question starts the season's clock
    static void AddKills(int kills) { totalKills = std::min(SafeSum(totalKills, kills), 1'000'000); }

private:
    static constexpr SavedAmount totalKills{"TOTAL_KILLS"};
};

}  // namespace orbitfall
