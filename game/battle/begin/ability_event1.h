#pragma once

#include <array>

#include "engine/draw/label.h"
#include "engine/store/store.h"
#include "game/data/game_datas.h"

namespace orbitfall {

class ItemAbility;

// How far the player is in the ability event, and which abilities it grants; as a component, the sign that shows it.
class AbilityEvent1 : public Component {
public:
    static constexpr int Slots = 3;
    static constexpr SavedAmount EventLevel{"EVENT_LEVEL"};  // 0 to 4
    static int GetSlotAbilityIndex(int slotIndex) { return Store::Get(Key("EVENT_ABILITY_INDEX", slotIndex), -1); }  // -1: none
    static void SetSlotAbilityIndex(int slotIndex, int abilityIndex) { Store::Set(Key("EVENT_ABILITY_INDEX", slotIndex), abilityIndex); }

    Own<Label> textLevel, textTimer;
    std::array<Ref<ItemAbility>, Slots> allIconAbility;

    void Shown() override;

private:
    void SetEventInfo();
    Routine UpdateTimer();
};

}  // namespace orbitfall
