#pragma once

#include "engine/draw/line.h"
#include "engine/scene/signal.h"

namespace orbitfall {

enum class BeamType { Single, Reflex };

// A beam along its node's way up. It hurts nothing itself: it tells, at every physics step, what it touches. A single one ends
// at the nearest thing that can be hurt; a reflected one burns all on its way between the side walls.
class Beam : public Component {
public:
    Call<Ref<Node>> impactCallback;
    bool isAttacking = true;
    BeamType beamType = BeamType::Single;
    bool Through = false;          // a single one is drawn at full length, whatever it meets
    unsigned layerMask = 0;
    float MaxBeamLength = 20, beamSize = 1;
    int maxReflexCount = 3;        // legs of a reflected one
    Own<Line> lineRenderer;
    Ref<Node> rayImpact, rayMuzzle;

    void Shown() override;
    void Step() override;
    void Late() override;

private:
    void CastSingle();
    void CastReflex();
    std::vector<Vec2> ReflexPath() const;
    float beamLength = 20;
};

}  // namespace orbitfall
