/*
 * Turns corners or curves into samples, each holding a place and the distance travelled up to it.
 * The static makers fill a path through Add and AddCurve; At looks a distance up and mixes the two
 * samples around it. Samples are only appended, so their distances never fall, which the binary
 * search in At needs.
 */
#include "engine/motion/flight_path.h"

#include <algorithm>

namespace orbitfall {

void FlightPath::Add(Vec2 place) {
    const float distance = samples.empty() ? 0 : samples.back().distance + orbitfall::Distance(samples.back().place, place);
    samples.push_back({place, distance});
}

void FlightPath::AddCurve(Vec2 a, Vec2 b, Vec2 c, Vec2 d) {
    if (samples.empty()) Add(a);
    const float length = orbitfall::Distance(a, b) + orbitfall::Distance(b, c) + orbitfall::Distance(c, d);
    // About five steps a unit, measured along the controls: a length of 3 gives 15. From 40 on the
    // cap makes the steps longer.
    const int steps = std::clamp(int(length * 5), 4, 200);
    for (int i = 1; i < steps; ++i) {
        const float t = float(i) / float(steps), s = 1 - t;
        Add(a * (s * s * s) + b * (3 * s * s * t) + c * (3 * s * t * t) + d * (t * t * t));
    }
    Add(d);
}

FlightPath FlightPath::Through(std::span<const Vec2> places, bool isClosed) {
    FlightPath path;
    const int count = int(places.size());
    if (count == 1) path.Add(places[0]);
    auto place = [&](int i) { return places[size_t(isClosed ? (i + count) % count : std::clamp(i, 0, count - 1))]; };
    for (int i = 0; i < count - !isClosed; ++i) {
        const Vec2 a = place(i), b = place(i + 1);
        // The slope at a place follows its two neighbours, so curves join without a kink: for x =
        // 0, 6, 12 the controls beside 6 are 4 and 8. An open path repeats its end places as
        // neighbours.
        path.AddCurve(a, a + (b - place(i - 1)) / 6.f, b - (place(i + 2) - a) / 6.f, b);
    }
    return path;
}

FlightPath FlightPath::Straight(std::span<const Vec2> corners) {
    FlightPath path;
    for (Vec2 corner : corners) path.Add(corner);
    return path;
}

FlightPath FlightPath::Bezier(std::span<const Vec2> points) {
    FlightPath path;
    // Six points give two curves, the second back to point 0; seven points end at point 6.
    for (size_t i = 0; i + 2 < points.size(); i += 3)
        path.AddCurve(points[i], points[i + 1], points[i + 2], points[(i + 3) % points.size()]);
    return path;
}

Vec2 FlightPath::At(float distance, End end) const {
    if (samples.empty()) return {};
    const float length = Length();
    if (length <= 0) return samples[0].place;
    if (end == End::Loop) {
        distance = std::fmod(distance, length);
        if (distance < 0) distance += length;
    } else if (end == End::PingPong) {
        distance = std::fmod(std::fabs(distance), 2 * length);
        if (distance > length) distance = 2 * length - distance;
    }
    // Finds the first sample beyond the distance, so from.distance <= distance < to.distance and
    // the divisor is not 0 even where places repeat.
    const auto next = std::upper_bound(samples.begin(), samples.end(), distance, [](float d, const Sample& s) { return d < s.distance; });
    if (next == samples.begin()) return samples.front().place;
    if (next == samples.end()) return samples.back().place;
    const Sample &from = *(next - 1), &to = *next;
    return Mix(from.place, to.place, (distance - from.distance) / (to.distance - from.distance));
}

bool FlightPath::EndsBetween(float before, float now, End end) const {
    return end == End::Stop && now >= Length() && (before < Length() || before <= 0);  // a way without length ends at once
}

}  // namespace orbitfall
