#include "engine/contact/outline.h"

#include <algorithm>
#include <limits>

namespace orbitfall {

constexpr float NoMeeting = std::numeric_limits<float>::infinity();

static float Area(const std::vector<Vec2>& outline) {
    float area = 0;
    for (size_t i = 0; i < outline.size(); ++i) area += Cross(outline[i], outline[(i + 1) % outline.size()]);
    return area / 2;
}

static bool IsInTriangle(Vec2 p, Vec2 a, Vec2 b, Vec2 c) {
    return Cross(b - a, p - a) >= 0 && Cross(c - b, p - b) >= 0 && Cross(a - c, p - c) >= 0;
}

std::vector<Vec2> ConvexPieces(std::vector<Vec2> outline, std::vector<unsigned char>& pieces) {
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

static float DistanceToSide(Vec2 point, Vec2 a, Vec2 b) {
    const Vec2 side = b - a;
    const float length = Dot(side, side);
    const float t = length > 0 ? std::clamp(Dot(point - a, side) / length, 0.f, 1.f) : 0;
    return Distance(point, a + side * t);
}

float DistanceToPiece(Vec2 point, const Vec2* piece, int count) {
    bool isLeft = false, isRight = false;
    float nearest = NoMeeting;
    for (int i = 0; i < count; ++i) {
        const Vec2 a = piece[i], b = piece[(i + 1) % count];
        const float side = Cross(b - a, point - a);
        isLeft |= side > 0;
        isRight |= side < 0;
        nearest = std::min(nearest, DistanceToSide(point, a, b));
    }
    return isLeft != isRight ? 0 : nearest;  // neither: it is flat, and the point lies in line with it
}

// Whether a line along one of a's sides parts the two.
static bool IsParted(const Vec2* a, int countA, const Vec2* b, int countB) {
    for (int i = 0; i < countA; ++i) {
        const Vec2 side = a[(i + 1) % countA] - a[i], normal{-side.y, side.x};
        float minA = NoMeeting, maxA = -NoMeeting, minB = NoMeeting, maxB = -NoMeeting;
        for (int k = 0; k < countA; ++k) minA = std::min(minA, Dot(a[k], normal)), maxA = std::max(maxA, Dot(a[k], normal));
        for (int k = 0; k < countB; ++k) minB = std::min(minB, Dot(b[k], normal)), maxB = std::max(maxB, Dot(b[k], normal));
        if (minA > maxB || minB > maxA) return true;
    }
    return false;
}

bool PiecesMeet(const Vec2* a, int countA, const Vec2* b, int countB) {
    return !IsParted(a, countA, b, countB) && !IsParted(b, countB, a, countA);
}

float LineMeetsCircle(Vec2 from, Vec2 to, Vec2 centre, float radius) {
    const Vec2 way = to - from, start = from - centre;
    const float a = Dot(way, way), b = Dot(start, way), c = Dot(start, start) - radius * radius;
    if (c <= 0) return 0;
    const float root = b * b - a * c;
    if (a == 0 || root < 0 || b > 0) return NoMeeting;
    const float t = (-b - std::sqrt(root)) / a;
    return t <= 1 ? t : NoMeeting;
}

// Each side cuts off what lies beyond it; what is left of the way is inside.
float LineMeetsPiece(Vec2 from, Vec2 to, const Vec2* piece, int count) {
    float area = 0;
    for (int i = 2; i < count; ++i) area += Cross(piece[i - 1] - piece[0], piece[i] - piece[0]);
    if (area == 0) return NoMeeting;
    float enter = 0, leave = 1;
    for (int i = 0; i < count; ++i) {
        const Vec2 a = piece[i], b = piece[(i + 1) % count], side = area > 0 ? b - a : a - b;
        const float depth = Cross(side, from - a), gain = Cross(side, to - from);
        if (gain == 0 && depth < 0) return NoMeeting;
        if (gain > 0) enter = std::max(enter, -depth / gain);
        if (gain < 0) leave = std::min(leave, -depth / gain);
    }
    return enter <= leave ? enter : NoMeeting;
}

}  // namespace orbitfall
