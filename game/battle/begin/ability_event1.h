#pragma once

#include <array>

#include "engine/draw/label.h"
#include "engine/store/store.h"
#include "game/battle/items/ability_rules.h"
#include "game/data/game_datas.h"

namespace orbitfall {

class ItemAbility;

// The sign of the ability event.
class AbilityEvent1 : public Component, public AbilityEventLevels {
public:
    Own<Label> textLevel, textTimer;
    std::array<Ref<ItemAbility>, Slots> allIconAbility;

    void Shown() override;

private:
    void SetEventInfo();
    Routine UpdateTimer();
};

}  // namespace orbitfall
