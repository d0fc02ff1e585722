#pragma once

#include <array>

#include "engine/store/store.h"
#include "game/framework/base/saved_amount.h"

namespace orbitfall {

// The daily challenges: their levels, the missions that were met today, and what they pay. The board itself does not exist yet.
class ChallangeRules {
public:
    static constexpr int NumberChallanges = 4, NumberMissions = 5;

    static int GetChallangeLevel(int index) { return Store::Get(Key("ChallangeLevel_", index), 0); }
    static void SetChallangeLevel(int index, int level) { Store::Set(Key("ChallangeLevel_", index), level); }
    static bool IsMissionCompleted(int indexChallange, int indexMission);
    static void SetMissionCompleted(int indexChallange, int indexMission, bool completed);

    static int GetReward(int index);                         // coins, of the challenge and of each of its missions
    static int IndexExtraBonus();                            // today's kind of reward for all missions of a challenge
    static int GetExtraBonus(int indexChallange, int kind);  // how much of it
    static void Renew();                                     // every day

private:
    static int DrawExtraBonus(int forcedDraws);
    static constexpr SavedAmount indexExtraBonus{"ChallangeIndexExtraBonus", -1, -1, true};
    static constexpr SavedAmount FirstRandomExtraBonus{"FirstRandomExtraBonus"};  // draws that the player could count on
};

}  // namespace orbitfall
