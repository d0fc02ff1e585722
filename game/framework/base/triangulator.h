// No battle and no board uses it.
#pragma once

#include <span>
#include <vector>

#include "engine/vectors.h"

namespace orbitfall {

// Areas with corners, cut into triangles, and places scattered evenly over them.
class Triangulator {
public:
    struct Triangle {
        Vec2 a, b, c;
        float Area() const { return std::fabs(Cross(b - a, c - a)) / 2; }
    };

    // Of any outline that does not cross itself.
    static std::vector<Triangle> Triangulate(const std::vector<Vec2>& outline);
    static Vec3 GetRandomPoint(const std::vector<Vec2>& outline) { return GetRandomPoint(Triangulate(outline)); }
    static Vec3 GetRandomPoint(std::span<const Triangle> triangles);
    static Vec2 RandomWithinTriangle(const Triangle& triangle);
    static bool IsPointInsidePolygon(std::span<const Vec2> outline, Vec2 point);
};

}  // namespace orbitfall
