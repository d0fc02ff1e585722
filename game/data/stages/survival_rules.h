// Runs that last as long as one can: against enemies, or between obstacles. The week's best one counts in a room of a hundred.
#pragma once

#include <string>

#include "game/online/line/kept_questions.h"

namespace orbitfall {

enum class EndlessType { Normal, Obstacle };

class SurvivalRules {
public:
    static constexpr int costEnergy = 15;
    static inline EndlessType type = EndlessType::Normal;
    static std::string RankingOf(EndlessType type);                    // as the service names it

    static constexpr KeptQuestions runs{"RUNS_TO_STORE"};
    static void KeepRun(int score);
};

}  // namespace orbitfall
