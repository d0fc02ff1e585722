// What the skills of drones put into the field.
#pragma once

#include "game/weapons/beam.h"

namespace orbitfall {

void AddSkillObjects();
Beam& AddPrismBeam(Node& under, At at);

// A wall of light that sweeps towards the middle.
class Drone10_Lasers : public Component {
public:
    void SetLaser(Vec2 start, float endX, float direction);
    void Frame() override;
    void Touched(Shape& other) override { Touching(other); }
    void Touching(Shape& other) override;

private:
    float dicrection = 1, end = 0, speed = 3;
};

// A row of prisms along the lower edge that swing their beams.
class Drone_Childs : public Component {
public:
    struct Shooter {
        Own<Node> node, parentRotate;
        Own<Beam> beam;
        float leftAngle = 0;
        double restsUntil = 0;
    };
    std::vector<Shooter> shooters;
    void SetAttack(int count, float width);
    void StopAttack();
    void Frame() override;

private:
    void OnImpact(Ref<Node> struck);
    Routine SinkAway();
    float damage = 0;
};

}  // namespace orbitfall
