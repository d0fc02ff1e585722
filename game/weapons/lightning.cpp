#include "game/weapons/lightning.h"

#include <cmath>

#include "engine/time/time.h"

namespace orbitfall {

void Lightning::SetLightning(Vec2 start, Vec2 end) {
    lineRenderer->points = {start, end};
    for (const auto& [mark, place] : {std::pair{rayMuzzle, start}, {rayImpact, end}})
        if (mark) mark->SetPosition(place), mark->Show();
}

void Lightning::SetLightning() {
    lineRenderer->points.clear();
    for (const Ref<Node>& mark : {rayMuzzle, rayImpact})
        if (mark) mark->Hide();
}

void Lightning::Frame() { lineRenderer->shift = std::fmod(lineRenderer->shift + UVTime * Time::Delta(), 100.f); }

}  // namespace orbitfall
