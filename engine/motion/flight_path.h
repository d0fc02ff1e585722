// A way through the field that is asked by the distance travelled on it:
//   const float before = travelled;
//   travelled += speed * Time::Delta();
//   node.SetPosition(path.At(travelled));
//   if (path.EndsBetween(before, travelled)) ...
#pragma once

#include <initializer_list>
#include <span>
#include <vector>

#include "engine/vectors.h"

namespace orbitfall {

class FlightPath {
public:
    enum class End { Loop, PingPong, Stop };  // what happens to distances beyond the end

    FlightPath() = default;
    static FlightPath Through(std::span<const Vec2> places, bool isClosed = false);  // smoothly
    static FlightPath Straight(std::span<const Vec2> corners);
    // Anchor, control, control, anchor, control, control ...; without a last anchor it runs back to the first.
    static FlightPath Bezier(std::span<const Vec2> points);
    static FlightPath Through(std::initializer_list<Vec2> places) { return Through(std::span(places.begin(), places.size())); }

    Vec2 At(float distance, End end = End::Stop) const;
    // Whether the end was reached on the way from one distance to the next: once for whoever goes on, never without Stop.
    bool EndsBetween(float before, float now, End end = End::Stop) const;
    float Length() const { return samples.empty() ? 0 : samples.back().distance; }
    bool IsEmpty() const { return samples.empty(); }

private:
    struct Sample {
        Vec2 place;
        float distance;
    };
    void AddCurve(Vec2 a, Vec2 b, Vec2 c, Vec2 d);
    void Add(Vec2 place);
    std::vector<Sample> samples;
};

}  // namespace orbitfall
