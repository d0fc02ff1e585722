// Small behaviours that enemies are put together from.
#pragma once

#include <vector>

#include "engine/contact/shape.h"
#include "engine/draw/label.h"
#include "engine/draw/line.h"
#include "engine/draw/particles.h"
#include "engine/draw/sprite.h"
#include "engine/motion/clips.h"
#include "game/battle/field/damage.h"

namespace orbitfall {

// An enemy neither shoots nor can be hurt before it comes into view, and has its place in a shape.
class AutoHideCollider2D : public Component {
public:
    Ref<Node> parent;              // the enemy; its own node if there is none
    void Created() override;
    void Shown() override;
    void Step() override;

private:
    Ref<ICanAttack> iCanAttack;
    Ref<Shape> shape;
};

// Released without a way to follow, it sinks, and keeps towards the ship.
class Enemy_Drift : public Component {
public:
    float sinkSpeed = 1.5f, followSpeed = 0;
    void Frame() override;
};

// Begins to spin after a while, faster and faster.
class Enemy_Rotate : public Component {
public:
    float delay = 2, speed = 80, startAngle = 0;
    float speedRotate = 0;         // at the start
    void Shown() override;
    void Frame() override;

private:
    double timeToSpin = 0;
    float now = 0;
};

// Lets smaller ones drop.
class Enemy_SpawnChilds : public Component {
public:
    std::vector<int> listId = SmallOnes();
    void Shown() override { Start(SpawnChilds()); }

private:
    static std::vector<int> SmallOnes();
    Routine SpawnChilds();
};

// --- no battle uses what follows

class AutoActiveAnimator : public Component {  // one after the other
public:
    std::vector<Ref<Clips>> allAnimators;
    float delay = 0.5f;
    void Shown() override { Start(Activate()); }

private:
    Routine Activate();
};

class AutoActiveAnimator1 : public Component {  // each at its own time
public:
    std::vector<Ref<Clips>> allAnimators;
    std::vector<float> allTimeDelay;
    void Shown() override;

private:
    Routine Activate(Ref<Clips> animator, float delay);
};

class DelayAnimator : public Component {
public:
    bool resetRotation = false;
    Own<Clips> animator;           // plays "Active"
    float delay = 2;
    void Shown() override;

private:
    Routine Activate();
};

// A part that follows the ship.
class Enemy_Attack : public Component {
public:
    Own<Node> parentRotate;
    bool rotateToTarget = false;
    float offsetAngle = 90, lerpAngleSpeed = 8;
    void Frame() override;
};

class Flamer_Attack : public Component {
public:
    std::vector<Ref<Particles>> flameParticles;
    float fireDamage = 50;
    void Created() override;

private:
    void OnFlame(Shape& struck, Vec2 at);
};

// Deadly for whatever touches it.
class Laser_Physics : public Component {
public:
    unsigned layerMask = 0;
    void Touching(Shape& other) override;
};

class AutoLaser : public Component {
public:
    float alpha = 0;               // for clips
    Own<Line> line;
    void Frame() override { line->look.tint.a = alpha; }
};

// Leaves something behind where it dies.
class Enemy_BombDie : public Component {
public:
    Builder shockwave;
    void Shown() override;

private:
    void OnDie(Ref<Node> enemy);
};

class Enemy_Hp_Bar : public Component {
public:
    Own<Sprite> hpProgressBarRenderer;
    float width = 0.15f, height = 0.15f;
    void SetHpBar(float percent) { hpProgressBarRenderer->size = {width * percent, height}; }
    void Frame() override { node.SetAngle(0); }
};

// For developers: how much damage the ship does in ten seconds.
class Test_Enemy : public Component {
public:
    Own<Label> textHp, textTime;
    float timeToStop = 10;
    void Started() override;
    void Frame() override;

private:
    void OnHit();
    bool started = false;
    double timeStart = 0;
};

}  // namespace orbitfall
