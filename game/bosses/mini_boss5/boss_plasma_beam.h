#pragma once

#include "engine/draw/line.h"
#include "game/battle/field/damage.h"

namespace orbitfall {

// A beam along its node's way up. Two thin lines close in where it is going to burn; then it widens, and burns until it is told to stop.
class Boss_PlasmaBeam : public Component {
public:
    Own<Line> laser;                   // its widthFactor is how wide the beam is
    Own<Node> lightRenderer;           // the glow at its root
    Own<Node> line1, line2;
    float damage = 50;                 // at every step of contact
    float timedelay = 1;               // before the first burst of one that burns by itself
    bool isStart = false;              // burns by itself, again and again; its lines stay where they were built
    float fxScale = 1, maxScale = 8;   // how wide it grows, in two leaps
    float spdLine = 1;
    Vec2 size{0.6f, 20};               // of what it burns, at full width
    unsigned targetLayer = 0;

    void StartAttack();
    void StopAttack();

    void Shown() override;
    void Step() override;

private:
    Routine Attack();
    Routine EndAttack();
    Routine LaserAttack();
    Routine Warn();
    Routine ScaleLaser(float width);
    void PutLines(float apart);
    void PutOut();

    Running attackCoroutine;
    Damager damager;
    bool laserActived = false;
};

Boss_PlasmaBeam& AddPlasmaBeam(Node& under, At at, float angle);

}  // namespace orbitfall
