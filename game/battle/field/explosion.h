#pragma once

#include "engine/scene/component.h"

namespace orbitfall {

// Stones, sparks and light thrown about for 0.45 s. Size 1 suits an enemy of one unit; the node goes back to the pool afterwards.
class Explosion : public Component {
public:
    float size = 1;
    void Shown() override;
    void Frame() override;
    void Paint(Painter& painter) override;

private:
    float time = 0;
    int seed = 0;
};

}  // namespace orbitfall
