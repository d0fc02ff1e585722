#pragma once

#include "engine/scene/signal.h"

namespace orbitfall {

// A servant that fires when it is told to.
class Wukong_Child1 : public Component {
public:
    Own<Node> gun;
    void Shown() override { StopAttack(); }
    void StartAttack() { gun->Show(); }
    void StopAttack() { gun->Hide(); }
};

// One that flies about the field and bounces off its edges.
class Wukong_Child2 : public Component {
public:
    float startSpeed = 4;
    void SetMove(float angle);
    void Frame() override;

private:
    Vec2 way{};
};

void AddWukongChilds();

}  // namespace orbitfall
