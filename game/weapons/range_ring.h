#pragma once

#include "engine/draw/line.h"

namespace orbitfall {

// How far a ship reaches, drawn around it. It grows and shrinks smoothly.
class RangeRing : public Component {
public:
    Own<Line> line;
    float range = 0;
    float speed = 0;  // of its pictures along it, in units a second
    void Late() override;

private:
    float shown = 0;
};

RangeRing& AddRangeRing(Node& ship, std::string_view picture, float width, float speed);

}  // namespace orbitfall
