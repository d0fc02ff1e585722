#pragma once

#include "engine/draw/line.h"

namespace orbitfall {

// A bolt between two places, told anew whenever they change.
class Lightning : public Component {
public:
    Own<Line> lineRenderer;
    Ref<Node> rayMuzzle, rayImpact;  // shown at its ends
    float UVTime = 0;                // how far its picture slides in a second, in units

    void SetLightning(Vec2 start, Vec2 end);
    void SetLightning();             // hides it
    bool IsActived() const { return !lineRenderer->points.empty(); }

    void Shown() override { SetLightning(); }
    void Frame() override;
};

}  // namespace orbitfall
