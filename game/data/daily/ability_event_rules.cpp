#include "game/data/daily/ability_event_rules.h"

#include <algorithm>

#include "game/data/game_mode.h"
#include "game/data/stages/map_rules.h"
#include "game/framework/base/my_library.h"

namespace orbitfall {

std::vector<int> AbilityEventRules::ForBattle() {
    std::vector<int> granted;
    if (GameMode::playMode != PlayMode::Normal) return granted;
    for (int slot = 0; slot < AllLevelNumberSlot[size_t(EventLevel)]; ++slot)
        if (const int ability = GetSlotAbilityIndex(slot); ability >= 0) granted.push_back(ability);
    return granted;
}

bool AbilityEventRules::IsForEvent() { return MapRules::IsModeOfEvent() && MapRules::IsUnlockedEventAbility(); }
bool AbilityEventRules::IsDecidedByBattle() { return IsEventOn() && GameMode::playMode != PlayMode::PVP; }
TimeSpan AbilityEventRules::GetTimeRemain() { return MyLibrary::GetDateTimeSaved(KeyEventTime) - DateTime::Now(); }
int AbilityEventRules::LevelAfter(bool victory) { return victory ? std::min(EventLevel + 1, int(AllLevelNumberSlot.size()) - 1) : 0; }

}  // namespace orbitfall
