// What the missions of branch stages and challenges are about.
#pragma once

#include "engine/draw/line.h"
#include "engine/draw/particles.h"
#include "engine/draw/sprite.h"
#include "engine/motion/clips.h"
#include "game/battle/field/damage.h"
#include "game/battle/field/rotate.h"
#include "game/battle/player/player_physics.h"

namespace orbitfall {

struct MissionObject {
    static constexpr int EscortShip = 90039, EscortSign = 90040, Delivery = 90041;
};

// A ring of marks that light up one after the other.
class TickRing : public Component {
public:
    std::vector<Ref<Sprite>> ticks;
    Colour dark, lit;
    void SetFill(float share);
};

// Brings supplies to a ship that stays near until the ring is full.
class Supply_Controller : public Sub_Object {
public:
    float radius = 4.5f, timeBreak = 0.5f, timeGetSupply = 2;
    Own<Line> lineRenderer;
    Own<TickRing> circleLoader;
    Own<Clips> anim;
    Own<Rotate> rotateScript;

    void Shown() override;
    void Step() override;

private:
    void Link(bool isNear);
    void Deliver();
    void Leave();

    bool isSupplying = false, isBreak = false, isSuccess = false;
    float supplyTime = 0;
    double breakTime = 0;
};

// What was delivered flies to its counter.
class Parcel : public Component {
public:
    void Shown() override { Start(Fly()); }

private:
    Routine Fly();
};

// The ship that has to be escorted. The battle is lost with it.
class ShipProtect : public Sub_Character, public IInvisible {
public:
    std::vector<Ref<Sprite>> hitableRenderers;  // its looks; each escort wears another one
    Own<Sprite> hpProgressBarRenderer;   // its parent is the bar
    Vec2 size{1, 0.12f};
    Own<Ship_Physics> physicsScript;
    Own<Particles> fxHeal;
    Own<Clips> animator;
    float hpCrt = 0, hpMax = 0;

    float GetStartHealth() const override { return hpMax; }
    float GetCurrentHealth() const override { return hpCrt; }
    void GainHealth(float amount) override;
    void GainHealth(float amount, float, float) override { GainHealth(amount); }
    bool IsAlive() const override { return false; }  // nobody aims at it
    void SetDieCallback(const Call<Ref<Node>>&) override {}
    void TakeDamage(const Damager& damager, bool) override { TakeHit(damager.damage); }
    void Destroyed() override {}
    void SetInvisible(Ref<Node> zone, bool invisible, bool heal) override;

    void Shown() override;
    void Step() override;

private:
    void TakeHit(float damage);
    void OnHit();
    void OffHitEffect() { Flash(0); }
    void Flash(float strength);
    void SetHpBar(float amount);
    Routine ShipMove();
    Routine AutoHeal();
    Routine IEHealInZoneInvisible();

    std::vector<Ref<Node>> listZoneInvisible;
    Running healing;
};

void AddMissionObjects();

}  // namespace orbitfall
