// Guns that aim, load or begin in another way than the ordinary one.
#pragma once

#include "game/enemies/gun_attack.h"

namespace orbitfall {

// All around, one heading after the other. It fires whether or not its enemy may attack.
class Gun_Circle_Attack : public Gun_Attack {
public:
    float startAngle = 0;
    int number = 10;               // headings in a circle
    void Created() override;

protected:
    void Shoot(Ref<Node> barrel) override;

private:
    float stepAngle = 0;           // in whole degrees
};

// Somewhere in front of each barrel.
class Gun_RandomAngle_Attack : public Gun_Attack {
public:
    float leftAngle = -40, rightAngle = 40;
    std::vector<int> listBltIds;   // one for each barrel, if they differ

protected:
    void Shoot(Ref<Node> barrel) override;
};

// The same, and nobody knows when it begins.
class Gun_RndTime_Attack : public Gun_Attack {
public:
    float leftAngle = -40, rightAngle = 40;
    float timeRndMin = 0, timeRndMax = 1;
    void Shown() override;

protected:
    void Shoot(Ref<Node> barrel) override;
};

class Rocket_Attack : public Gun_Attack {};

}  // namespace orbitfall
