// Pooled effects that do their work in an area by themselves: the shock wave, and what talents leave behind.
#pragma once

#include <vector>

#include "game/battle/field/damage.h"
#include "game/battle/field/game_frames.h"

namespace orbitfall {

// Recalls an enemy bullet, and hurts whatever has health, be it invincible or not. Nothing for a damage below 0.
void ClearingHit(Shape& struck, float damage);

// A ring that grows, recalls enemy bullets and hurts each enemy in it once.
class Energy_Shockwave : public Component {
public:
    Own<Node> borderPoint;  // on its rim; a clip moves it outward
    float damageClear = 64000;
    static void Release(Vec3 at, float damage);
    void Shown() override { listMegabombScanned.clear(); }
    void Step() override;

private:
    std::vector<Ref<Shape>> listMegabombScanned;
};

// A mine: it waits for an enemy to come near.
class Talent_DropBomb : public Component {
public:
    float lifeTime = 6.8f, radiusCheck = 1.5f, radiusAttack = 8;
    void Shown() override { Start(CheckEnemies()); }

private:
    Routine CheckEnemies();
    bool CheckToAttack();
    void DestroyEffect();
};

class Talent_MegaBomb : public Component {
public:
    float radiusAttack = 10;
    bool hasDamage = true;
    void Shown() override;
};

class Talent_Stun : public Component {
public:
    Own<Node> parent;  // the ring
    void Shown() override;
};

class Talent_Lasers : public Component {
public:
    Own<Node> plasmaPoint;
    void ActiveLaser() { laserActive = true; }
    void Off() { PoolingManager::PoolObject(&node); }
    void Shown() override { laserActive = false, frames.Clear(); }
    void Frame() override;

private:
    void Burn();
    bool laserActive = false;
    GameFrames frames;
};

// A zone that tells which ships stand in it, and hides them.
class Talent_Invisible : public Component {
public:
    explicit Talent_Invisible(bool heals) : heals(heals) {}
    bool heals;
    Own<Node> picture;
    struct Watched {
        Ref<Node> object;
        bool isTouching = false;
    };
    std::vector<Watched> listObjects;
    Call<Ref<Talent_Invisible>> poolCallback;  // its time is over
    float lifeTime = 4.5f;
    void Shown() override;

private:
    Routine CheckPlayer();
    float radius = 5;
};

}  // namespace orbitfall
