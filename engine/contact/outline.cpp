#include "engine/contact/outline.h"

#include <algorithm>
#include <limits>

namespace orbitfall {

constexpr float NoMeeting = std::numeric_limits<float>::infinity();

static float DistanceToSide(Vec2 point, Vec2 a, Vec2 b) {
    const Vec2 side = b - a;
    const float length = Dot(side, side);
    const float t = length > 0 ? std::clamp(Dot(point - a, side) / length, 0.f, 1.f) : 0;
    return Distance(point, a + side * t);
}

float DistanceToBox(Vec2 point, const Corners& box) {
    bool isLeft = false, isRight = false;
    float nearest = NoMeeting;
    for (size_t i = 0; i < box.size(); ++i) {
        const Vec2 a = box[i], b = box[(i + 1) % box.size()];
        const float side = Cross(b - a, point - a);
        isLeft |= side > 0;
        isRight |= side < 0;
        nearest = std::min(nearest, DistanceToSide(point, a, b));
    }
    return isLeft != isRight ? 0 : nearest;  // neither: it is flat, and the point lies in line with it
}

// Whether a line along one of a's sides parts the two.
static bool IsParted(const Corners& a, const Corners& b) {
    for (size_t i = 0; i < a.size(); ++i) {
        const Vec2 side = a[(i + 1) % a.size()] - a[i], normal{-side.y, side.x};
        float minA = NoMeeting, maxA = -NoMeeting, minB = NoMeeting, maxB = -NoMeeting;
        for (const Vec2 corner : a) minA = std::min(minA, Dot(corner, normal)), maxA = std::max(maxA, Dot(corner, normal));
        for (const Vec2 corner : b) minB = std::min(minB, Dot(corner, normal)), maxB = std::max(maxB, Dot(corner, normal));
        if (minA > maxB || minB > maxA) return true;
    }
    return false;
}

bool BoxesMeet(const Corners& a, const Corners& b) { return !IsParted(a, b) && !IsParted(b, a); }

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
float LineMeetsBox(Vec2 from, Vec2 to, const Corners& box) {
    const float area = Cross(box[1] - box[0], box[2] - box[0]);  // its sign tells which way the corners go
    if (area == 0) return NoMeeting;
    float enter = 0, leave = 1;
    for (size_t i = 0; i < box.size(); ++i) {
        const Vec2 a = box[i], b = box[(i + 1) % box.size()], side = area > 0 ? b - a : a - b;
        const float depth = Cross(side, from - a), gain = Cross(side, to - from);
        if (gain == 0 && depth < 0) return NoMeeting;
        if (gain > 0) enter = std::max(enter, -depth / gain);
        if (gain < 0) leave = std::min(leave, -depth / gain);
    }
    return enter <= leave ? enter : NoMeeting;
}

}  // namespace orbitfall
