#pragma once

#include "game/battle/field/damage.h"
#include "game/battle/field/line_connect.h"

namespace orbitfall {

// A droid stays near an enemy, or wanders, until its time is over; then it leaves upwards.
class Droid_Movement : public Sub_Object {
public:
    void Started() override;
    void Shown() override;
    void Step() override;

protected:
    Vec2 HoverPoint(Vec2 besideEnemy, float radius, float turnsBelow);
    void GoTo(Vec2 place, float pace);
    void Wander();
    Ref<Node> player, enemy;
    Vec2 freePosition{};
    float exitWidth = 3, speed = 3;
    bool isTimeOut = false;

private:
    void FindEnemy();
    bool IsTaken(const Node& one) const;
    float aside = 0;  // beside another droid
    double timeToMove = 0, timeToOut = 0;
};

// Below an enemy, tied to the ship: it pulls in items and hands them over.
class Droid_Movement1 : public Droid_Movement {
public:
    Own<Line_Connect> tether;
    void Frame() override;

private:
    void CollectItems();
    Ref<Node> target;  // an item that it fetches
    std::vector<Live<Node>> called;  // those that have not come when it leaves fly on to the ship
};

// Above an enemy; its turrets turn to whom it fights.
class Droid_Movement2 : public Droid_Movement {
public:
    std::vector<Ref<Node>> parentRotates;
    Droid_Movement2() { exitWidth = 10; }
    void Frame() override;
};

}  // namespace orbitfall
