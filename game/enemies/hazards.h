// What bosses put into the field and leave to itself. All of it comes out of the pool and goes back by itself.
#pragma once

#include <array>

#include "engine/draw/line.h"
#include "game/battle/field/damage.h"

namespace orbitfall {

class Sprite;

// Hurts the ship that touches the shapes beside it.
class BossTouch : public Component {
public:
    explicit BossTouch(float damage) : damage(damage) {}
    float damage;
    void Touched(Shape& ship) override;
};

// Where it burns, or is about to, while its node is seen. Whoever steers by himself keeps away.
class DangerZone : public Component {
public:
    explicit DangerZone(Vec2 size, Vec2 middle = {}) : size(size), middle(middle) {}
    Vec2 size, middle;  // of a box that turns with its node
};

// A stone, or whoever else can be shot to pieces, also by ramming it. It spins, unless its template has another first clip.
class BossStone : public Component {
public:
    static Sprite& Build(Node& node, std::string_view picture, float radius, float health, float damage);  // of its touch
    void Shown() override;
    void Touched(Shape&) override { node.Get<IDamageable>()->Destroyed(); }
    void Burst();
};

// A band across the field, then a beam along it. It hurts while it burns.
class BossStrike : public Component {
public:
    static void Build(Node& node, Vec2 from, Vec2 to, std::array<Vec2, 2> signs);  // upright or level; a sign at each edge of the screen

    Own<Node> warning;
    Own<Line> line;
    Own<Shape> area;
    void Shown() override { Start(Burn()); }

private:
    Routine Burn();
};

// Light gathers in a point and bursts into a ring of bullets.
class BulletCircle : public Component {
public:
    int bullet = 0, count = 18;
    float speed = 5, damage = 350;
    void Shown() override { Start(Burst()); }

private:
    Routine Burst();
};

// A boss breaks up: blasts all over it, and a last one that swallows it.
class BossBlast : public Component {
public:
    void Shown() override { Start(BreakUp()); }

private:
    Routine BreakUp();
    void Blast(int id, float spread);
};

}  // namespace orbitfall
