#pragma once

#include "game/battle/items/item_ability.h"
#include "game/data/daily/ability_event_rules.h"
#include "game/ui/popup.h"

namespace orbitfall {

// What each level of the ability event grants, and which one the player has.
class Popup_AbilityEvent1 : public PopupPanel, public AbilityEventRules {
public:
    struct AbilityEventTab {
        Own<Sprite> row;
        std::array<Own<ItemAbility>, Slots> allIcons;
    };
    std::array<AbilityEventTab, 5> allTabs;  // by level
    Own<Label> textTimer;
    void Shown() override;
};

void AddAbilityEventPopup();  // "Boards/Popup_Common/Popup_AbilityEvent1"

}  // namespace orbitfall
