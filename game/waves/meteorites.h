#pragma once

#include "engine/draw/sprite.h"
#include "game/battle/field/damage.h"

namespace orbitfall {

// A stone that drifts by behind the battle.
class Meteorite : public Sub_Object {
public:
    static constexpr int FirstId = 92000, Count = 10;
    Own<Sprite> stone;
    float size = 1;  // its own

    void SetMeteorInfo(float spdMove, float spdRotate, float color, float startAngle, Vec3 startPos);
    void Frame() override;
    void Hidden() override { moving = false; }

private:
    float speedMove = 0, speedRotate = 0;
    bool moving = false;
};

// Lets one go after the other, the way it is turned.
class MeteoriteGenerator : public Component {
public:
    Vec2 minmaxSpdMove{}, minmaxSpdRotate{}, minmaxZ{}, minmaxColor{}, minmaxTime{};  // from, to
    float minX = -5, maxX = 5, minY = 12, maxY = 12;

    void SpawnMeteorite();
    void Started() override;

private:
    float time = 0;
};

void AddMeteorites();
void AddMeteoriteGenerator(Node& under);

}  // namespace orbitfall
