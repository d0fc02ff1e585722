// Bullets that only one ship fires.
#pragma once

#include "engine/draw/sprite.h"
#include "game/bullets/bullet_linearly.h"
#include "game/bullets/bullet_touch.h"

namespace orbitfall {

// Gathers beside its ship, picks the nearest enemy, swings round to it, and is gone.
class Bullet_Player3 : public Bullet_Linearly {
public:
    float timeToCheckTarget = 0.5f;
    void Frame() override;

protected:
    void Launched() override;

private:
    enum { Gathering, Aiming, Flying } stateBullet = Gathering;
    Vec2 targetPoint{};
    double timeToCheck = 0;
};

// Sways up in mirrored pairs. Its lifetime is a number of swings; the smaller its angle, the wider they are.
class Bullet_SineWave : public Bullet_Touch {
public:
    float height = 30;
    void Frame() override;

protected:
    void Launched() override;

private:
    float timePeriod = 0.5f, speed = 3, m_height = 0, startTime = 0, timeSinceStart = 0;
    float pivot = 0;
    Vec2 last{};
};

// Curves from the ship to its place in the formation, then flies straight on.
class Bullet_Player7 : public Bullet_Linearly {
public:
    void SetBulletPlayer(Vec2 place);
    void Frame() override;

protected:
    void Launched() override;

private:
    Vec2 from{}, place{};
    float way = 1;  // of the curve; 1: done
};

// A gust that goes through a number of targets and fades with each.
class Bullet_Wind : public Bullet_Touch {
public:
    Own<Sprite> bltRenderer;
    int targetMaxCount = 3;
    void SetReach(int targets) { targetMaxCount = targets, UpdateBulletState(); }
    Bullet_Wind() { border.min.y = -25; }
    void Frame() override;
    void Touched(Shape& other) override;

protected:
    void Launched() override;

private:
    void UpdateBulletState();
    std::vector<Ref<Node>> listEnemies;
};

}  // namespace orbitfall
