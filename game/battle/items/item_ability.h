#pragma once

#include "engine/draw/sprite.h"

namespace orbitfall {

// Which ability an item holds, and its sign.
class ItemAbility : public Component {
public:
    Own<Sprite> icon;
    int id = 0;
    void SetAbility(int ability);
    static std::string PictureOf(int ability) { return "icon_ability_" + std::to_string(ability); }
};

}  // namespace orbitfall
