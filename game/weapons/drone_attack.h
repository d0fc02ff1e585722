#pragma once

#include "game/battle/field/damage.h"

namespace orbitfall {

// The weapon of a drone. This base looks for the nearest enemy and turns towards it; each drone fires in its own way.
class Drone_Attack : public Component {
public:
    int id = 0;               // 20001 to 20012
    Ref<Node> parentRotate;   // the turret; none: the drone never turns
    float defaultAngle = 0, lerpAngle = 6, checkRange = 5;
    unsigned targetLayer;
    Ref<Node> shieldObject;

    Drone_Attack();
    virtual void StartAttack() { isAttack = true; }
    virtual void StopAttack() { isAttack = false; }

    void Started() override;
    void Step() override;
    void Frame() override;

protected:
    void OnBulletCollided(Ref<Node> struck, Vec3);
    float damage = 100;
    bool isAttack = false;

private:
    void OnGetDropAbility(int ability);
    void CheckActiveShield();
    void FindTarget();
    Ref<Node> target;
    double timeToCheck = 0;
};

class Drone_Attack1 : public Drone_Attack {
public:
    std::vector<Ref<Node>> barrels;
    void Shown() override;
    void Step() override;

private:
    float shotRate = 0.2f;
    double timeToShot = 0;
};

// Flies in from below and then starts the weapon.
class Drone_LerpStart : public Component {
public:
    void Started() override { Start(FlyIn()); }

private:
    Routine FlyIn();
};

}  // namespace orbitfall
