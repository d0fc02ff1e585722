// Which abilities a player may draw, win and find, and the event that grants some.
#pragma once

#include <array>
#include <vector>

#include "engine/store/store.h"
#include "game/data/game_datas.h"

namespace orbitfall {

// How far the player is in the ability event, and what it grants.
struct AbilityEventLevels {
    static constexpr int Slots = 3;
    static constexpr SavedAmount EventLevel{"EVENT_LEVEL"};  // 0 to 4
    static int GetSlotAbilityIndex(int slotIndex) { return Store::Get(Key("EVENT_ABILITY_INDEX", slotIndex), -1); }  // -1: none
    static void SetSlotAbilityIndex(int slotIndex, int abilityIndex) { Store::Set(Key("EVENT_ABILITY_INDEX", slotIndex), abilityIndex); }
};

class AbilityRules {
public:
    // --- abilities; each of these answers -1 if there is none
    static constexpr SavedAmount ChanceSelectAbility{"CHANCE_SELECT_ABILITY", 3};       // picks beside the free one of each battle
    static constexpr SavedAmount BeginPlayAbilityCount{"BeginPlayAbilityCount"};        // battles that began with a pick
    static constexpr SavedAmount countReset{"COUNT_ABILITIES_RESET_TIME"};              // new draws so far
    static inline int countDefeat = 0;                                                  // in the campaign, in a row
    static std::vector<int> GetListIndex();                                             // what the machine may hold
    static int GetModeAbilityIndex();                                                   // from an enemy of an arena or endless battle
    static int GetDropAbilityIndex();                                                   // from an enemy of the ability event

    // --- the ability event: three days, then one day of rest; victories raise its level
    static constexpr SavedAmount AbilityEventState{"ABILITY_EVENT_STATE"};              // 0 never began, 1 runs, 2 pauses
    static constexpr SavedAmount AbilityEventType{"ABILITY_EVENT_TYPE"};                // 0 abilities are held from the start, 1 enemies drop them
    static constexpr SavedAmount CountSeasonAbilityEvent{"COUNT_ABILITY_EVENT_SEASON"};
    static constexpr const char* KeyEventTime = "KEY_ABILITY_EVENT_TIME";               // when it ends, or begins again
    static constexpr std::array AllLevelNumberSlot{0, 1, 2, 2, 3};                      // abilities, by event level
    static bool IsEventOn();                                                            // and this battle counts for it
    static TimeSpan GetTimeRemain();
    static void CheckEventAbility1Static() { CheckEvent(false); }
    static void SetEventLevelUp(bool victory);

protected:
    static bool CheckEvent(bool isInBattle);         // whether there is something to show
    static void StartEvent(bool isInBattle);
    static int GetIndexAbilityLevelUp(int slotIndex, bool isInBattle);
};

}  // namespace orbitfall
