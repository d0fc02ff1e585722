// A way through the field that is asked by the distance travelled on it.
#pragma once

#include <initializer_list>
#include <span>
#include <vector>

#include "engine/vectors.h"

namespace orbitfall {

class Node;

class FlightPath {
public:
    enum class End { Loop, PingPong, Stop };  // what happens to distances beyond the end

    FlightPath() = default;
    static FlightPath Through(std::span<const Vec2> places, bool isClosed = false);  // smoothly
    static FlightPath Straight(std::span<const Vec2> corners);
    static FlightPath Bezier(std::span<const Vec2> points);  // anchor, control, control, anchor, control, ...
    static FlightPath Through(std::initializer_list<Vec2> places) { return Through(std::span(places.begin(), places.size())); }

    // The same way in the world, where `node` is now: it no longer follows the node.
    FlightPath FrozenAt(const Node& node) const;

    Vec2 At(float distance, End end = End::Stop) const;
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
