// What all bullets have in common. A bullet moves, finds what it touches and reports it; the shooter says what that does.
//   Fire({.bullet = 80034, .from = muzzle, .angle = 180, .speed = 6, .damage = 12});
#pragma once

#include "engine/time/time.h"
#include "game/battle/field/damage.h"

namespace orbitfall {

enum class BulletForceType { Enemy, Ally };

inline float Frames60() { return Time::Delta() / Time::FrameLength; }  // for what changes with each frame, at any pace of the game

using BulletCall = Call<Ref<Node>, Vec3>;  // what was struck (or the bullet itself, at its end), and where the bullet was

struct BulletInfo {
    unsigned targetLayer = 0;
    float startSpeed = 0, startLifetime = 0;
    float startAngle = 0;  // 0 is up, counter-clockwise; 180 is down
};

class IBullet {
public:
    virtual ~IBullet() = default;
    virtual void SetBullet(BulletForceType force, Ref<Node> target, unsigned targetLayer, float startSpeed, float startLifetime,
                           float startAngle, const BulletCall& onCollision, const BulletCall& onDestroy, bool throughShield) = 0;
    virtual void Revoke() = 0;            // back to the pool, without a word
    virtual BulletForceType GetBulletForce() const = 0;
    virtual void SetStaticBullet() = 0;   // held by a boss: it does not move by itself
};

class ISpeed {
public:
    virtual ~ISpeed() = default;
    virtual void SetSpeedMultiplier(float multiplier, float duration) = 0;  // duration 0: until the next call
};

class Bullet_Object : public Sub_Object, public IBullet, public ISpeed {
public:
    BulletInfo bulletInfo;
    bool igroneRevoke = false;
    Ref<Node> target;
    BulletCall onCollision, onDestroy;
    BulletForceType force = BulletForceType::Enemy;
    float damage = 0;      // what a hit without onCollision takes away
    float multiplier = 1;  // of the speed

    void SetBullet(BulletForceType force, Ref<Node> target, unsigned targetLayer, float startSpeed, float startLifetime, float startAngle,
                   const BulletCall& onCollision, const BulletCall& onDestroy, bool throughShield) final;
    void Revoke() override;
    BulletForceType GetBulletForce() const override { return force; }
    void SetStaticBullet() override {}
    void SetSpeedMultiplier(float multiplier, float duration) override;
    void SetThroughShield(bool on) { throughShield = on; }
    virtual void CatchUp(float seconds) { node.Translate(node.Up() * (bulletInfo.startSpeed * seconds)); }  // it left that long ago
    void Hidden() override { multiplier = 1; }  // a boost ends with the flight

protected:
    virtual void Launched() {}             // a new flight begins
    void Strike(const Ref<Node>& struck);  // the shooter's call, or the plain damage
    bool MayStrike(const Shape& other) const;
    bool throughShield = false;

private:
    void ResetMultiplier() { multiplier = 1; }
};

// One bullet with all that a shooter usually wants. Damage needs no callback.
struct Shot {
    int bullet = 0;
    Vec2 from{};
    float angle = 180;
    float speed = 5;
    float damage = 0;
    float lifetime = 10;
    BulletForceType force = BulletForceType::Enemy;
    Ref<Node> target;
    BulletCall onCollision, onDestroy;
    bool throughShield = false;
    unsigned targets = 0;  // layers; 0: the other side
    float depth = 0;       // 0: that of bullets
    float scale = 1;
};
Bullet_Object* Fire(const Shot& shot);  // none in a scene without a pool
void FireRing(Shot shot, int count);    // evenly all round, the first one along its angle

}  // namespace orbitfall
