#pragma once

#include "game/enemies/enemy_look_at_player.h"
#include "game/enemies/gun_attack.h"

namespace orbitfall {

// Two turrets that sweep the field: side by side at first, then towards each other. The first way is without fire.
class Boss4_DoubleTurret_Attack : public Component {
public:
    std::array<Ref<Node>, 2> parentRotate;             // left, right
    std::array<Ref<Gun_Attack>, 2> attackScripts;      // a hidden gun is neither turned nor fired
    void Shown() override { Start(RotateAttack()); }

private:
    Routine RotateAttack();
    Routine Rotate(size_t side, float angle);
    int arrived = 0;
};

// One turret that sweeps, and rests.
class Turret_AngleFixed_Attack : public Component {
public:
    Own<Node> parentRotate;
    Own<Gun_Attack> attackScript;
    int countTurnRotate = 3;                           // ways, the first one without fire
    float timeTurn = 2, angleFixed = 40;
    void Shown() override { Start(RotateAttack()); }

private:
    Routine RotateAttack();
};

// Aims, blinks, and burns with a beam that grows out of it. It burns along all of its line from the start.
class Laser_Gun_Attack : public Component {
public:
    Own<Node> laser, aim;                              // the beam, stretched upwards; the line that it will take
    Own<Node> lightRenderer;
    Ref<Enemy_LookAtPlayer> lookAtPlayer;
    float damage = 0, timedelay = 1, fxScale = 1, maxScale = 8;
    int turnCount = -2;                                // cycles; -2: a single one
    Call<> onDone;
    Vec2 size{0.3f, 20};
    void Shown() override;
    void Step() override;

private:
    Routine LaserAttack();
    Routine ScaleLaser(float length);
    int turnIndex = 0;
    bool laserActived = false;
};

// What the great beam touches while its clip lets it burn.
class Boss4_BigLaser : public Component {
public:
    float damage = 100;
    Vec2 size{0.3f, 20};
    void CheckLaserStart() { laserActived = true; }
    void CheckLaserEnded() { laserActived = false; }
    void Hidden() override { laserActived = false; }
    void Step() override;

private:
    bool laserActived = false;
};

}  // namespace orbitfall
