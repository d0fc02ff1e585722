// What no shot can break: the ship steers round it, and is lost if it does not.
#pragma once

#include <array>

#include "engine/contact/shape.h"
#include "engine/draw/line.h"
#include "game/battle/field/rotate.h"

namespace orbitfall {

void AddBarriers();

// Columns are a unit wide. Whoever releases one fits it in before it is shown.
class Barrier : public Component {
public:
    virtual void Fit(int columns, bool isFromRight) = 0;
    void Hidden() override { Fit(Usual, false); }

    static constexpr int Usual = 3, Longest = 8;

protected:
    void Leave();
};

// Walls, and rafts.
class BarrierRow : public Barrier {
public:
    std::vector<Ref<Node>> boxes, pieces;
    std::array<Own<Node>, 2> ends;
    float inset = 0.5f;  // of the first piece, from the middle of an end

    void Fit(int columns, bool) override;
};

// One of two leaves that shut the columns between their houses.
class Gate : public Barrier {
public:
    Own<Node> body, leaf, open, shut;  // the last two are lamps
    static constexpr float Front = 0.4f;  // of the house

    void Fit(int columns, bool isFromRight) override;
    void Shown() override { Start(Work()); }

private:
    Routine Work();
    void Tell(bool isShutting);
    float reach = 0;
};

// A stone crosses the field on its rail.
class Boulder : public Barrier {
public:
    Own<Node> rail, stone, face;  // the face turns
    static constexpr float Radius = 0.92f;

    void Fit(int, bool isFromRight) override { side = isFromRight ? 1 : -1; }
    void Shown() override { Start(Roll()); }

private:
    Routine Roll();
    float side = -1;
};

// A bar that turns round its hub.
class TurningBar : public Barrier {
public:
    Own<Rotate> wheel;
    void Fit(int, bool isFromRight) override;
};

// Two posts, and for a while a beam between them.
class Fence : public Barrier {
public:
    std::array<Own<Node>, 2> posts;
    Own<Line> aim, beam;
    Own<Shape> area;

    void Fit(int columns, bool) override;
    void Shown() override { Start(Burn()); }

private:
    Routine Burn();
    void MakeSolid(bool on);
};

}  // namespace orbitfall
