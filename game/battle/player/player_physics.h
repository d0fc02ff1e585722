#pragma once

#include "game/battle/field/damage.h"
#include "game/data/enemies/enemy_kinds.h"

namespace orbitfall {

struct RamRule {
    EnemyKind::Trait solid;  // of those that stay, while the ship does not
    // What ramming this hit box does to the ship; 0: nothing. A small enemy is destroyed by it.
    float Ram(const Node& struck) const;
};

// What the ship touches: items are collected, enemies are rammed.
class Player_Physics : public Component {
public:
    Call<Ref<Node>, int> onCollect;  // the item and its pool id
    Call<float> onHitEnemy;
    bool activeHitEnemey = true, invisible = false;

    void Started() override;
    void Touched(Shape& other) override;

private:
    void CollectItems(Ref<Node> item);
};

// The same for the ship that has to be escorted.
class Ship_Physics : public Component {
public:
    Call<float> onHit;
    std::vector<Ref<Shape>> allHitBoxes;
    void ActiveCollider(bool active);
    void Touched(Shape& other) override;
};

}  // namespace orbitfall
