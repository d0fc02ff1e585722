#pragma once

#include "engine/draw/line.h"

namespace orbitfall {

// A bolt between two places, told anew whenever they change.
class Lightning : public Component {
public:
    Own<Line> lineRenderer;
    Ref<Node> rayMuzzle, rayImpact;  // shown at its ends
    float UVTime = 0;                // how far its picture slides in a second, in units
    bool jumps = false;              // by chance, instead of sliding

    void SetLightning(Vec2 start, Vec2 end);
    void SetLightning();             // hides it
    bool IsActived() const { return !lineRenderer->points.empty(); }

    void Shown() override { SetLightning(); }
    void Frame() override;
};

// To several targets at once: each stays until it is lost, and the first is hit hardest.
struct ChainBolts {
    std::vector<Ref<Lightning>> lines;
    std::vector<Ref<Node>> targets;
    void Hide();
};

// One that is hidden until it strikes; its picture keeps its shape.
Lightning& AddLightning(Node& under, std::string_view picture, float width, float slide);

}  // namespace orbitfall
