#pragma once

#include "game/data/stages/stage_datas.h"

namespace orbitfall {

// When the player is asked to rate the game.
struct RatingRules {
    static constexpr SavedAmount VictoryCount{"VICTORY_COUNT", 0, -1, true};  // in a row
    static constexpr SavedAmount PopRateCount{"POP_RATE_COUNT", 0, -1, true};
    static constexpr SavedAmount Rate{"RATE", 0, -1, true};                  // stars given; 5: never asked again
    static constexpr SavedAmount RateFailed{"RATE_FAILED", 0, -1, true};     // ratings below five
    static constexpr SavedAmount RateStepCount{"POP_RATE_STEP_COUNT", 3, -1, true};  // victories before it is offered again
    static inline bool autoPopFeedback = false;

    static void CountBattle(bool victory) {
        VictoryCount = victory ? SafeSum(VictoryCount, 1) : 0;
        autoPopFeedback = autoPopFeedback || victory;
    }
    // After some victories in a row, and never again once there were five stars.
    static bool IsDue() { return Stage_Datas::StageTarget() > 6 && VictoryCount >= RateStepCount && Rate != 5 && RateFailed <= 5; }
};

}  // namespace orbitfall
