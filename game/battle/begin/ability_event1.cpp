#include "game/battle/begin/ability_event1.h"

#include "game/battle/begin/board_begin.h"
#include "game/battle/items/item_ability.h"
#include "game/framework/base/language_manager.h"
#include "game/ui/widgets/living_text.h"

namespace orbitfall {

void AbilityEvent1::Shown() {
    SetEventInfo();
    CountDown(*textTimer, &AbilityEventRules::GetTimeRemain).over = "00:00:00";
}

void AbilityEvent1::SetEventInfo() {
    const int level = EventLevel;
    textLevel->SetText(Format("{0} {1}", Say("txt_level"), level + 1));
    for (int slot = 0; slot < Slots; ++slot) {
        const int held = GetSlotAbilityIndex(slot);
        ItemAbility& icon = *allIconAbility[size_t(slot)];
        icon.node.Show(slot < Board_Begin::AllLevelNumberSlot[size_t(level)] && held >= 0);
        if (held >= 0) icon.SetAbility(held);
    }
}

}  // namespace orbitfall
