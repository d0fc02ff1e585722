#pragma once

#include <array>

#include "engine/draw/sprite.h"
#include "game/battle/field/damage.h"
#include "game/weapons/contact_parts.h"
#include "game/weapons/lightning.h"

namespace orbitfall {

// The captive. Once free it hunts by itself, with a saw behind it and bolts for whoever is near.
class DemoPlayer8 : public Component {
public:
    bool supper = false;                      // the player's super power-up runs
    Own<Node> sawParent;
    Own<Sprite> sawRenderer;
    std::array<std::string_view, 2> sawSprites;
    Own<Saw_Physics> sawPhysics;
    ChainBolts bolts;
    float speedSawLerp = 28, speedRotate = 0, size = 0.8f, checkRange = 5.6f;

    void SetSizeSaw();

    void Created() override;
    void Shown() override;
    void Step() override;

private:
    void OnSupperUp() { supper = true, SetSizeSaw(); }
    void OnSupperUpEnded() { supper = false, SetSizeSaw(); }
    void OnSaw(Ref<Node> struck);
    void FindAndAttackEnemies();
    Ref<Node> FindPrey() const;
    Routine SawAppear();
    Routine ControlMove();
    Vec2 sawPlace{};
};

}  // namespace orbitfall
