#include "game/battle/items/item_ability.h"

namespace orbitfall {

void ItemAbility::SetAbility(int ability) {
    id = ability;
    icon->picture = &Pictures::Get(PictureOf(ability));
}

}  // namespace orbitfall
