#pragma once

#include "game/battle/field/damage.h"

namespace orbitfall {

// What a drone does to whom it strikes: with an ability some hits are critical.
void DroneHit(const Node* struck, float damage);

// The weapon of a drone. This base looks for the nearest enemy and turns towards it; each drone fires in its own way.
class Drone_Attack : public Component {
public:
    int id = 0;               // 20001 to 20012
    Ref<Node> parentRotate;   // the turret; none: the drone never turns
    float defaultAngle = 0, lerpAngle = 6, checkRange = 14;
    unsigned targetLayer;
    Ref<Node> shieldObject;

    Drone_Attack();
    virtual void StartAttack() { isAttack = true; }
    virtual void StopAttack() { isAttack = false; }

    void Started() override;
    void Step() override;
    void Frame() override;

protected:
    static float Sooner(float seconds);  // with an ability
    void Hit(const Node* struck) const;
    void FindTarget();
    void TurnTo(float aim, float share);
    float angle = 0;                    // that it aims at
    bool isAttack = false;
    Ref<Node> target;

private:
    void OnGetDropAbility(int ability);
    void CheckActiveShield();
    double timeToCheck = 0;
};

// Flies in from below and then starts the weapon.
class Drone_LerpStart : public Component {
public:
    void Shown() override;

private:
    Routine FlyIn();
    bool hasArrived = false;
};

// No battle uses it: comes from below and follows, the faster the farther it is behind.
class Drone_Movement : public Component {
public:
    Ref<Node> target;
    float speed = 3;
    void Shown() override { node.SetPosition(Vec2{0, -15}); }
    void Frame() override;
};

}  // namespace orbitfall
