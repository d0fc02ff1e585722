#pragma once

#include <array>
#include <vector>

#include "engine/store/store.h"
#include "game/framework/base/date_time.h"
#include "game/framework/base/saved_amount.h"

namespace orbitfall {

// The ability event: it runs for three days and rests for one. Victories raise its level, and with it the abilities that it grants.
class AbilityEventRules {
public:
    static constexpr int Slots = 3;
    static constexpr std::array AllLevelNumberSlot{0, 1, 2, 2, 3};         // abilities, by event level
    static constexpr SavedAmount EventLevel = SavedAmount("EVENT_LEVEL").UpTo(AllLevelNumberSlot.size() - 1);
    static constexpr SavedAmount AbilityEventState{"ABILITY_EVENT_STATE"}; // 0 never began, 1 runs, 2 pauses
    static constexpr SavedAmount AbilityEventType{"ABILITY_EVENT_TYPE"};   // 0 abilities are held from the start, 1 enemies drop them
    static constexpr SavedAmount CountSeasonAbilityEvent{"COUNT_ABILITY_EVENT_SEASON"};
    static constexpr const char* KeyEventTime = "KEY_ABILITY_EVENT_TIME";  // when it ends, or begins again

    static int GetSlotAbilityIndex(int slotIndex) { return Store::Get(Key("EVENT_ABILITY_INDEX", slotIndex), -1); }  // -1: none
    static void SetSlotAbilityIndex(int slotIndex, int abilityIndex) { Store::Set(Key("EVENT_ABILITY_INDEX", slotIndex), abilityIndex); }

    static std::vector<int> ForBattle();  // what it grants at the start of this one

    static bool IsForEvent();           // it is open to the player, and this battle counts for it
    static bool IsEventOn() { return IsForEvent() && AbilityEventState == 1; }
    static bool IsDecidedByBattle();    // the result moves its level
    static TimeSpan GetTimeRemain();
    static int LevelAfter(bool victory);
    static void SetEventLevelUp(bool victory) { EventLevel = LevelAfter(victory); }
};

}  // namespace orbitfall
