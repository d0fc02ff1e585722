#pragma once

#include <array>

#include "engine/draw/label.h"
#include "game/data/daily/ability_event_rules.h"

namespace orbitfall {

class ItemAbility;

// The sign of the ability event.
class AbilityEvent1 : public Component, public AbilityEventRules {
public:
    Own<Label> textLevel, textTimer;
    std::array<Ref<ItemAbility>, Slots> allIconAbility;

    void Shown() override;

private:
    void SetEventInfo();
};

}  // namespace orbitfall
