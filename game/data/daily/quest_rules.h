// Ten things to do each day. They pay keys, and the keys open boxes: key_boxes.h
#pragma once

#include <algorithm>
#include <array>
#include <optional>

#include "engine/store/store.h"
#include "game/data/grant.h"

namespace orbitfall {

class QuestRules {
public:
    enum Quest {
        CheckIn, ShipLevels, DroneLevels, TechStats, Purchases, StagesWon, BossFightsWon, GemsSpent, ChallengesBegun, TalentLevels,
        NumberQuests
    };
    struct Goal {
        int target;
        std::array<int, 3> keys;
    };
    static constexpr std::array<Quest, NumberQuests> listQuestIndexs{  // as they are listed
        CheckIn, ShipLevels, DroneLevels, TechStats, TalentLevels, StagesWon, BossFightsWon, ChallengesBegun, Purchases, GemsSpent};

    // --- what the player does; told after it has succeeded
    static void OnUpdateQuestValue(int questIndex, int value);
    static int TotalGemSpend() { return Store::Get("TotalGemSpend", 0); }
    static void SetTotalGemSpend(int gems) { Store::Set("TotalGemSpend", gems); }
    static inline void (*onStepReached)(int quest, int step) = nullptr;  // tells the player, once for each step

    // --- what the board shows
    enum class State { Hidden, Open, Ready, Bonus };          // Bonus: the last step's keys once more, for a video
    static State StateOf(int quest);
    static const Goal& GetStep(int quest);                    // that counts now
    static int GetQuestValue(int quest) { return Store::Get(Key("Quest_Value_Key", quest), 0); }
    static std::string GetQuestName(int quest);
    static std::string GetQuestInfo(int quest, int step = -1);  // -1: that counts now
    static bool IsFocus();                                      // something can be collected or opened

    static std::optional<Granted> Collect(int quest);
    static constexpr int bonusClearAllQuests = 10;            // of the third key, once the last steps of all are collected
    static int LeftForBonus();                                // -1: today's was collected
    static std::optional<Granted> CollectBonus();

    static void ResetDailyQuest(bool newDay);

private:
    static int CollectedSteps(int quest) { return std::max(0, Store::Get(Key("Quest_Collect_Index", quest), 0)); }
    static bool IsAvailable(int quest);
};

}  // namespace orbitfall
