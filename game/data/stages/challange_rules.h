#pragma once

#include <algorithm>
#include <array>

#include "engine/store/store.h"
#include "game/framework/base/date_time.h"
#include "game/framework/base/saved_amount.h"

namespace orbitfall {

// The daily challenges: their levels, the missions that were met today, and what they pay.
class ChallangeRules {
public:
    static constexpr int NumberChallanges = 4, NumberMissions = 5, costEnergy = 6;
    static constexpr std::array<int, NumberChallanges> indexModes{1, 0, 3, 2};  // in the order of the pages
    static bool IsLocked(int page) { return page > 0 && GetChallangeLevel(indexModes[size_t(page) - 1]) == 0; }

    static int GetChallangeLevel(int index) { return std::clamp(Store::Get(Key("ChallangeLevel_", index), 0), 0, 9999); }
    static void SetChallangeLevel(int index, int level) { Store::Set(Key("ChallangeLevel_", index), level); }
    static bool IsMissionCompleted(int indexChallange, int indexMission);
    static void SetMissionCompleted(int indexChallange, int indexMission, bool completed);

    static bool IsCompleted(int indexChallange);             // all its missions were met today
    static TimeSpan TimeToRenewal();

    using Missions = std::array<bool, NumberMissions>;
    struct Offer {
        int coins, missionCoins;
        bool hasExtraBonus;                                  // the last of the missions are met
    };
    static Offer GetOffer(int indexChallange, const Missions& chosen);  // for a victory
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
