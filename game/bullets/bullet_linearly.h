#pragma once

#include "game/battle/field/effects.h"
#include "game/bullets/bullet.h"
#include "game/framework/audio_manager.h"

namespace orbitfall {

// The ordinary bullet: straight on until it hits something, its time is over or it has left the field.
class Bullet_Linearly : public Bullet_Object {
public:
    // --- how it is made
    bool throughAll = false;          // hits do not end its flight
    bool offLinecastMode = false, fixedOnLinecast = false;
    std::vector<Vec2> checkPoints{{0, 0}};  // on the bullet: where fast flights look ahead
    float pointRadius = 0.1f;         // how far at least
    float delayStartTime = 0, delayPool = 0;
    AllClipName soundActive = AllClipName::None;
    Ref<Node> bodyOffNow;
    int idDestroyEfx = Effect::Hit;   // 0: none
    Box border{{-10, -15}, {10, 15}};

    void SetStaticBullet() override;
    void SetDelay(float delay, AllClipName sound);
    void CatchUp(float seconds) override { behind = linecastOn ? seconds : 0; }

    void Step() override;
    void Frame() override;
    void Touched(Shape& other) override;

protected:
    void Launched() override;
    virtual void OnCollide(Shape& hit);
    void OnDestroyed();               // the end of a flight without a hit
    void CallPool();
    bool IsFlying() const { return actived && !stop; }
    bool HasSetOff();
    void FlyOn(float speed);          // for this frame
    void FlyTo(Vec2 end);             // and strikes what is in the way
    bool IsOver() const;              // its time, or out of the border
    void SetHeading(float angle);
    void LookAheadFrom(bool isFast);  // fast ones look ahead themselves; only the others are told of contacts

    bool endsAtOnce = false;          // what is in its way ends it, whatever `throughAll` and `delayPool` say
    bool actived = false, stop = true, linecastOn = false, playSFX = false;
    float rootBltSpd = 0;
    double lifeTime = 0, timeToStart = 0;
    Vec2 velocityVector{0, 1};

private:
    Shape* LookAhead(Vec2& end) const;
    void Pool();
    float behind = 0;                 // what its next frame covers besides
    void Active() { node.Show(); }
};

// --- kinds that change only how their speed or heading evolves

class Bullet_SpeedUp : public Bullet_Linearly {
public:
    float maxSpeed = 30, delta = 2;
    void Frame() override;
};

// Brakes to a crawl and goes out.
class Bullet_SlowDown : public Bullet_Linearly {
public:
    float minSpeed = 0.1f, betaLifetime = 1, minSlowDelta = 1, startSlowDelta = 15, addSlowDelta = 0.2f;
    void Step() override;

protected:
    void Launched() override;

private:
    float slowDelta = 0;
    bool slowEnded = false;
};

// Brakes, turns back, and returns along its line.
class Bullet_Ball : public Bullet_Linearly {
public:
    float minSlowDelta = 0.1f, startSlowDelta = 15, addSlowDelta = 0.2f;
    void Step() override;

protected:
    void Launched() override;

private:
    float slowDelta = 0;
};

// Bounces off the lower edge of the screen, once, and scatters fragments from then on.
class Bullet_Ball2 : public Bullet_Linearly {
public:
    Ref<Component> bulletControl;  // throws the fragments while it is on
    void Shown() override;
    void Step() override;

private:
    bool reverse = false;
};

// Falls like a thrown stone.
class Bullet_Drop : public Bullet_Linearly {
public:
    void Step() override;

protected:
    void Launched() override;

private:
    double launchedAt = 0;
    float add = 1, add2 = 1;
};

// Halts, then drops straight down.
class Bullet_DropDown : public Bullet_Linearly {
public:
    float timeDeploy = 0.5f, timeDropDelay = 0.1f, multipleSpdDrop = 0.5f;
    void Step() override;

protected:
    void Launched() override;

private:
    double timeToDrop = 0;
    int stateBullet = 0;  // flying, halted, falling
};

// Leaves its launcher, slows to a crawl, and then speeds away; it may turn down before it does.
class Bullet_Rocket : public Bullet_Linearly {
public:
    float minSpd = 0.2f, deltaLerp = 0.5f, betaLerp = 5;  // deltaLerp is taken off in each frame
    float fixedStartSpeed = 0;                            // 0: it leaves with the speed of its shot
    float timeDelayLaunch = 0;
    bool drop = false;
    Bullet_Rocket();
    void Frame() override;

protected:
    void Launched() override;

private:
    float cruiseSpeed = 0;
    bool launch = false;
    double timeToLaunch = 0;
};

}  // namespace orbitfall
