// What ships throw and burn with by contact. It removes enemy bullets that touch it; its owner says what else a touch does.
#pragma once

#include "game/battle/field/damage.h"
#include "game/battle/field/game_frames.h"

namespace orbitfall {

void RecallBullet(Node& struck);                      // if it is one of the enemy's
void RecallBullets(Vec2 centre, float radius);
void HurtByChance(const Node* struck, float damage, float percent);  // so often it is five times the damage

Shape& AddShield(Node& node);                         // enemy bullets end there; it is still to be given its shape

// Hurts at each physics step.
class Physics_Laser : public Component {
public:
    void SetDamage(float newDamage) { damage = newDamage; }
    void Touched(Shape& other) override { Touching(other); }
    void Touching(Shape& other) override;

private:
    float damage = 0;
};

// Reports whatever touches it at each physics step.
class Saw_Physics : public Component {
public:
    Call<Ref<Node>> onCollision;
    void SetLayer(unsigned layers);
    void Touched(Shape& other) override { Touching(other); }
    void Touching(Shape& other) override;
};

// Reports whatever is within a unit, 60 times a second.
class Kunai : public Component {
public:
    Call<Ref<Node>> onCollision;
    unsigned layerMask = 0;
    void Frame() override;

private:
    GameFrames frames;
};

}  // namespace orbitfall
