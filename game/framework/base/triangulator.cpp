#include "game/framework/base/triangulator.h"

#include <algorithm>

#include "engine/log.h"
#include "engine/time/random.h"

namespace orbitfall {

static float Area(const std::vector<Vec2>& outline) {
    float area = 0;
    for (size_t i = 0; i < outline.size(); ++i) area += Cross(outline[i], outline[(i + 1) % outline.size()]);
    return area / 2;
}

static bool IsInTriangle(Vec2 p, Vec2 a, Vec2 b, Vec2 c) {
    return Cross(b - a, p - a) >= 0 && Cross(c - b, p - b) >= 0 && Cross(a - c, p - c) >= 0;
}

// The outline itself if it is convex, else its triangles one after the other; `pieces` gets the number of corners of each.
static std::vector<Vec2> ConvexPieces(std::vector<Vec2> outline, std::vector<unsigned char>& pieces) {
    pieces.clear();
    outline.erase(std::unique(outline.begin(), outline.end()), outline.end());  // a repeated corner would hide a hollow one
    while (outline.size() > 1 && outline.front() == outline.back()) outline.pop_back();
    if (outline.size() < 3) return {};
    if (Area(outline) < 0) std::reverse(outline.begin(), outline.end());
    auto corner = [&](size_t i) { return outline[i % outline.size()]; };
    auto turn = [&](size_t i) {  // at the corner after i
        return Cross(corner(i + 1) - corner(i), corner(i + 2) - corner(i + 1));
    };
    size_t hollow = 0;
    while (hollow < outline.size() && turn(hollow) >= 0) ++hollow;
    if (hollow == outline.size() && outline.size() < 256) {
        pieces = {static_cast<unsigned char>(outline.size())};
        return outline;
    }

    // Cut off ears, corners whose triangle holds no other corner, until one triangle is left.
    std::vector<Vec2> triangles;
    while (outline.size() >= 3) {
        size_t ear = 0;
        for (; ear < outline.size(); ++ear) {
            const Vec2 a = corner(ear), b = corner(ear + 1), c = corner(ear + 2);
            if (Cross(b - a, c - b) <= 0) continue;
            const bool isFree = std::none_of(outline.begin(), outline.end(),
                                             [&](Vec2 p) { return p != a && p != b && p != c && IsInTriangle(p, a, b, c); });
            if (isFree) break;
        }
        if (ear == outline.size()) break;  // only flat corners are left
        triangles.insert(triangles.end(), {corner(ear), corner(ear + 1), corner(ear + 2)});
        pieces.push_back(3);
        outline.erase(outline.begin() + long((ear + 1) % outline.size()));
    }
    return triangles;
}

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
