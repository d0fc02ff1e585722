#pragma once

#include "game/data/game_datas.h"

namespace orbitfall {

class Board_Home {
public:
    static constexpr SavedAmount VictoryCount{"VICTORY_COUNT", 0, -1, true};
    static constexpr SavedAmount Rate{"RATE", 0, -1, true};                  // stars given; 5: never asked again
    static constexpr SavedAmount RateFailed{"RATE_FAILED", 0, -1, true};     // ratings below five
    static constexpr SavedAmount RateStepCount{"POP_RATE_STEP_COUNT", 3, -1, true};  // victories before it is offered again
    static inline bool autoPopFeedback = false;
    static inline bool isBackFromMap = false;  // set by its back button

    static bool IsNewUser();
    static void SetIsNewUser(bool on);
};

}  // namespace orbitfall
