// Weapons that bosses carry, each complete in itself.
#pragma once

#include "engine/draw/line.h"
#include "engine/motion/skeleton.h"
#include "game/bullets/bullet.h"

namespace orbitfall {

// A turret that follows the ship and fires one large plasma bullet when its clip says so.
class Boss1_PlasmaAttack : public Component {
public:
    Own<Skeleton> skeletonAnimation;  // its clip "Attack4" sends the event "Banplasma"
    Ref<Node> chargeEffect;
    float delay = 2, rate = 6;
    Own<Node> parentRotate;
    Ref<Node> parentOffset;           // its turn is taken off
    Own<Node> barrel;                 // its first child is where bullets start
    float offsetAngle = 0, defaultAngle = 0, lerpAngle = 0;
    int bltId = 80038;
    float dmgBlt = 500;

    void Created() override;
    void Shown() override;
    void Frame() override;
    void Hidden() override;

private:
    Routine Attack();
    void OnClipEvent(std::string_view event);
    bool rotate = false;
    float rotation = 0;
};

// Follows the ship on a rope and blows up shortly after it was told to.
class Wukong_Shoot : public Component {
public:
    float radiusAttack = 1.5f;
    Own<Node> pointRoot;
    Own<Line> line;
    unsigned clearMaskTarget = 0;
    void SetTarget(Ref<Node> point, Ref<Node> target, float damage);
    void Shoot() { shoot = true; }

private:
    Routine Chase(Ref<Node> point, Ref<Node> target);
    void Blast();
    float damage = 0;
    bool shoot = false;
};

// What becomes of a shell that ends within the field.
void BurstIntoEight(int bullet, Vec3 at, float damage);

// Lets bullets fall on its way, which burst into eight where they end.
class AutoDropBullets : public Component {
public:
    int bltId = 80171, bltIdChild = 80169;
    float damage = 0;
    void Shown() override { Start(Drop()); }

private:
    Routine Drop();
    void OnBulletNormalDestroyed(Ref<Node> bullet, Vec3 at);
};

// --- what throws fragments on its way

class Fragments : public Component {
public:
    int idFragment = 80079;
    float bltDamage = 200, bltChildSpeed = 2, bltChildLifetime = 5;

protected:
    Shot Fragment(Vec2 from, float angle) const;
};

// Steadily, from each of its points.
class Drop_Bullet : public Fragments {
public:
    Own<Node> parentPoints;
    float rate = 0.25f;
    void Shown() override;
    void Frame() override;

private:
    double next = 0;
};

// In rings, as it falls: whenever it has gone far enough or some time has passed.
class Drop_AttackBulletCircle : public Fragments {
public:
    int numberFragment = 10;
    float radius = 0.5f, dist = 2, rate = 1.5f;
    void Shown() override;
    void Frame() override;

private:
    float top = 0;
    Vec2 last;
    double next = 0;
};

// Bursts at the side of the field, once, and back into it.
class Collider_Bomb : public Fragments {
public:
    void Shown() override { attack = false; }
    void Frame() override;

private:
    bool attack = false;
};

// Launches its rocket out of the field. A mark shows where it comes down.
class Boss_Rocket : public Component {
public:
    static constexpr int Target = 90007;
    Own<Clips> animator;
    float startTime = 0, loopTime = 3;
    void Shown() override { Start(AttackRocket()); }

private:
    Routine AttackRocket();
};

// Shells of bosses, by their number in the pool.
struct BossShell {
    static constexpr int WallBomb = 92023, Bell = 92022, Ball = 92024;
};

// Drops bullets from every third segment of a bridge, a few times, and is gone.
class BridgeSpawnBullets : public Component {
public:
    Own<Node> ropeBridge;             // its children are the segments
    int idBullet = 0;
    float speed = 6, lifetime = 6, dmg = 6;
    int turnCount = 2;
    void Shown() override { Start(DropAll()); }

private:
    Routine DropAll();
    Routine DropOne(float delay, Vec2 from);
};

}  // namespace orbitfall
