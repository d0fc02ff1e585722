// The campaign's weekly ranking: won stages bring points, once a player has joined for the week.
#pragma once

#include "game/framework/base/saved_amount.h"
#include "game/online/line/kept_questions.h"

namespace orbitfall {

class RankingRules {
public:
    static constexpr SavedAmount IsOpen{"Unlock_Rankings"};                  // the map has told so
    static constexpr SavedAmount RequestAccess{"FIRST_OPEN_CAMPAIGN"};       // has joined this week
    static constexpr SavedAmount AutoOpen{"AUTO_OPEN_CAMPAIGN", -1, -1, true};  // its board opens by itself once a day: -1 not yet, 0 next, 1 done
    static constexpr SavedAmount IsUpdateRankPoint{"IsUpdateRankPoint"};     // the map's button shows new points once
    static constexpr KeptQuestions points{"POINTS_TO_STORE"};

    static std::string Name();                                               // as the service calls it
    static int JoinPrice();                                                  // in coins
    static void CheckAutoOpen();                                             // after a won stage
    static bool OpensByItself() { return IsOpen && !RequestAccess && AutoOpen == 0; }
    static int GetRankPoints(int addStar, int point, int stage, int mode, int level);
    static void KeepPoints(int rankPoints);
};

}  // namespace orbitfall
