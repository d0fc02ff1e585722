#pragma once

#include "engine/draw/line.h"

namespace orbitfall {

// Keeps a line between two things that move.
class Line_Connect : public Component {
public:
    Own<Line> lineRenderer;
    Ref<Node> pointA, pointB;  // while one of them is missing there is no line

    void Frame() override {
        if (pointA && pointB) lineRenderer->points = {pointA->Position(), pointB->Position()};
        else lineRenderer->points.clear();
    }
};

}  // namespace orbitfall
