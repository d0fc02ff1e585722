// Places and directions. One unit is 100 design pixels; x grows to the right, y upwards, z away from the viewer.
#pragma once

#include <cmath>
#include <glm/vec2.hpp>
#include <glm/vec3.hpp>

namespace orbitfall {

using Vec2 = glm::vec2;
using Vec3 = glm::vec3;

constexpr float Pi = 3.14159265f;
constexpr float Radians(float degrees) { return degrees * (Pi / 180); }
constexpr float Degrees(float radians) { return radians * (180 / Pi); }

inline float Dot(Vec2 a, Vec2 b) { return a.x * b.x + a.y * b.y; }
inline float Cross(Vec2 a, Vec2 b) { return a.x * b.y - a.y * b.x; }
inline float Length(Vec2 v) { return std::sqrt(Dot(v, v)); }
inline float Distance(Vec2 a, Vec2 b) { return Length(b - a); }
inline Vec2 Normalized(Vec2 v) {
    const float length = Length(v);
    return length > 1e-5f ? v / length : Vec2{};
}
inline Vec2 Turned(Vec2 v, float degrees) {
    const float c = std::cos(Radians(degrees)), s = std::sin(Radians(degrees));
    return {v.x * c - v.y * s, v.x * s + v.y * c};
}
// Degrees counter-clockwise from the x axis.
inline float AngleOf(Vec2 v) { return Degrees(std::atan2(v.y, v.x)); }
// The same angle, from 0 up to 360.
inline float Wrapped(float degrees) {
    const float angle = std::fmod(degrees, 360.f);
    return angle < 0 ? angle + 360 : angle;
}
// The shortest turn from one angle to another, -180 to 180.
inline float TurnBetween(float from, float to) {
    const float turn = Wrapped(to - from);
    return turn > 180 ? turn - 360 : turn;
}
inline bool IsSamePoint(Vec3 a, Vec3 b) {
    const Vec3 d = a - b;
    return d.x * d.x + d.y * d.y + d.z * d.z < 1e-10f;
}

template <class T>
T Mix(T a, T b, float t) { return a + (b - a) * t; }

// One step of at most `reach` from a value or place towards another.
inline float Toward(float from, float to, float reach) {
    return std::fabs(to - from) <= reach ? to : from + (to > from ? reach : -reach);
}
inline Vec2 Toward(Vec2 from, Vec2 to, float reach) {
    const Vec2 way = to - from;
    const float length = std::sqrt(way.x * way.x + way.y * way.y);
    return length <= reach ? to : from + way * (reach / length);
}
inline Vec3 Toward(Vec3 from, Vec3 to, float reach) {
    const Vec3 way = to - from;
    const float length = std::sqrt(way.x * way.x + way.y * way.y + way.z * way.z);
    return length <= reach ? to : from + way * (reach / length);
}

struct Box {
    Vec2 min{}, max{};
    Vec2 Size() const { return max - min; }
    Vec2 Centre() const { return (min + max) * 0.5f; }
    bool Holds(Vec2 p) const { return p.x >= min.x && p.x <= max.x && p.y >= min.y && p.y <= max.y; }
    bool Meets(const Box& b) const { return min.x <= b.max.x && max.x >= b.min.x && min.y <= b.max.y && max.y >= b.min.y; }
};

// Where a thing stands under its parent, written {x, y} or {x, y, depth} with numbers of any kind.
struct At : Vec3 {
    At() : Vec3(0) {}
    At(Vec2 p) : Vec3(p, 0) {}
    At(Vec3 p) : Vec3(p) {}
    template <class X, class Y>
    At(X x, Y y) : Vec3(float(x), float(y), 0) {}
    template <class X, class Y, class Z>
    At(X x, Y y, Z z) : Vec3(float(x), float(y), float(z)) {}
};

}  // namespace orbitfall
