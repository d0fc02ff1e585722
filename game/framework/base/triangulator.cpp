#include "game/framework/base/triangulator.h"

#include "engine/contact/outline.h"
#include "engine/log.h"
#include "engine/time/random.h"

namespace orbitfall {

std::vector<Triangulator::Triangle> Triangulator::Triangulate(const std::vector<Vec2>& outline) {
    if (outline.size() < 3)
        Log("Cannot triangulate path with less than 3 vertices. Path has " + std::to_string(outline.size()) + " vertices.");
    std::vector<unsigned char> pieces;
    const std::vector<Vec2> corners = ConvexPieces(outline, pieces);
    std::vector<Triangle> triangles;
    size_t first = 0;
    for (size_t count : pieces) {
        const size_t last = first + count - 1;
        for (; first + 1 < last; ++first) triangles.push_back({corners[first], corners[first + 1], corners[last]});
        first = last + 1;
    }
    return triangles;
}

Vec3 Triangulator::GetRandomPoint(std::span<const Triangle> triangles) {
    float area = 0;
    for (const Triangle& triangle : triangles) area += triangle.Area();
    float left = Random::Float(0, area);
    const Triangle* chosen = nullptr;
    for (const Triangle& triangle : triangles) {
        if (triangle.Area() <= 0) continue;
        chosen = &triangle;
        if ((left -= triangle.Area()) < 0) break;
    }
    return chosen ? Vec3(RandomWithinTriangle(*chosen), 0) : Vec3(0);
}

Vec2 Triangulator::RandomWithinTriangle(const Triangle& t) {
    const float fromA = std::sqrt(Random::Float(0, 1)), toC = Random::Float(0, 1);
    return Mix(t.a, Mix(t.b, t.c, toC), fromA);
}

bool Triangulator::IsPointInsidePolygon(std::span<const Vec2> outline, Vec2 point) {
    bool isInside = false;
    for (size_t i = 0; i < outline.size(); ++i) {
        const Vec2 a = outline[i], b = outline[(i + 1) % outline.size()];
        if ((a.y > point.y) != (b.y > point.y) && point.x < a.x + (point.y - a.y) * (b.x - a.x) / (b.y - a.y)) isInside = !isInside;
    }
    return isInside;
}

}  // namespace orbitfall
