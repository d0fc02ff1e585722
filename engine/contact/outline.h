// Plane geometry of boxes that may be turned and slanted.
#pragma once

#include <array>

#include "engine/vectors.h"

namespace orbitfall {

using Corners = std::array<Vec2, 4>;  // in a row, in either direction

float DistanceToBox(Vec2 point, const Corners& box);  // 0 inside
bool BoxesMeet(const Corners& a, const Corners& b);

// The first meeting as a share of the way from `from` to `to`; 0 if it starts inside, infinite if there is none.
float LineMeetsCircle(Vec2 from, Vec2 to, Vec2 centre, float radius);
float LineMeetsBox(Vec2 from, Vec2 to, const Corners& box);

}  // namespace orbitfall
