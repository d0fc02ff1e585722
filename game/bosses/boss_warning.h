#pragma once

#include "engine/draw/label.h"
#include "engine/draw/sprite.h"
#include "game/battle/field/sub_effect.h"
#include "game/data/waves/boss_waves.h"

namespace orbitfall {

// Announces a boss: stripes of danger close in and its name slams down between them. Behind a great one's rises its dark shape.
class BossWarning : public Sub_Effect {
public:
    Own<Label> textName;
    Ref<Node> shape;                       // of great ones; filled anew for each
    std::array<Ref<Sprite>, 2> eyes;       // in it

    static void Show(const BossWave* boss);  // none: nobody knows its name

private:
    void SetShape(std::string_view figure);
};

void AddBossWarnings();

}  // namespace orbitfall
