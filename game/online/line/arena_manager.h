// The arena's season. None exists yet: its first map is played.
#pragma once

#include <string>

#include "game/framework/base/saved_amount.h"
#include "game/online/line/kept_questions.h"

namespace orbitfall {

class ArenaManager {
public:
    static constexpr SavedAmount MyRank{"Local_Arena_Rank"};
    static std::string pathRoot();        // of all that the service keeps about arenas
    static inline int RankMapsIndex = 0;  // the season's map for the player's rank
    static inline int season = -1;        // its number there

    static constexpr KeptQuestions scores{"ARENA_SCORES_TO_STORE"};
    static void KeepScore(int score);     // a new best one
};

}  // namespace orbitfall
