#pragma once

#include "game/bullets/bullet.h"

namespace orbitfall {

// Picks any target around it and turns towards it, the faster the nearer it is.
class Homing_Missile : public Bullet_Object {
public:
    float checkRange = 10, timeDelay = 0.5f, timeToBlock = 0.5f, lerpAngle = 15, radiusFree = 2;
    bool isHoming = true;   // false: near its target it stops steering
    bool isLocked = false;  // steers only for `timeToBlock` seconds

    void Shown() override { stop = false; }
    void Step() override;
    void Frame() override;
    void Touched(Shape& other) override;

protected:
    void Launched() override;
    virtual void GetRandomTarget();  // at every step without a target
    virtual void Fly();
    virtual Box Area() const { return {{-20, -30}, {20, 25}}; }

    std::vector<Ref<Node>> TargetsAround() const;
    void Advance(float speed);
    void TurnToTarget();
    void HoldOrSteer();              // first straight on, then towards the target
    bool IsNear() const;

    bool follow = false;
    double timeToCheck = 0, straightUntil = 0, timeToLockAngle = 0;
    float spdLerp = 0;               // how fast it turns

private:
    void End();
    void DestroyedEffect();
    bool actived = false, stop = false;
    double lifeTime = 0;
};

// Takes only what is worth it: alive, to be hurt, and no shield. May pass through shields itself.
class Homing_Missile2 : public Homing_Missile {
public:
    float maxLerpValue = -1;  // how far it may turn away from its launch, in degrees; 0 or less: any way
    bool targetHigh = false;  // only what is above it

protected:
    void Launched() override;
    void GetRandomTarget() override;
    void Fly() override;
    Box Area() const override { return {{-15, -25}, {15, 15}}; }
    bool HasTarget();
    bool MaySteer() const;

private:
    float launchAngle = 0;
};

// Is thrown out, drifts to a halt, and then goes for its target.
class Homing_Missile3 : public Homing_Missile2 {
public:
    float timeDelayMin = 0.5f, timeDelayMax = 1;

protected:
    void Launched() override;
    void Fly() override;

private:
    float deltaSlow = 0, speedMove = 0;
};

// --- no battle uses what follows

// Is pushed out slowly, may hover, and only then flies. It gets a second target when the first is lost.
class Homing_Missile1 : public Homing_Missile {
public:
    float addLerpSpd = 2, timeDelayLaunch = 0;
    float lerpSlow = 2, minSlow = 2;  // the push: taken off in each frame, down to this

protected:
    void Launched() override;
    void GetRandomTarget() override;
    void Fly() override;

private:
    bool launch = false;
    float spd = 0;
    double timeToLaunch = 0;
    int count = 0;  // targets so far
};

}  // namespace orbitfall
