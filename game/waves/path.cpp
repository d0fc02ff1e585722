#include "game/waves/path.h"

#include <algorithm>

namespace orbitfall {

Vec2 Paths::Bezier::EvaluateQuadratic(Vec2 a, Vec2 b, Vec2 c, float t) {
    t = std::clamp(t, 0.f, 1.f);
    return Mix(Mix(a, b, t), Mix(b, c, t), t);
}

Vec2 Paths::Bezier::EvaluateCubic(Vec2 a, Vec2 b, Vec2 c, Vec2 d, float t) {
    return Mix(EvaluateQuadratic(a, b, c, t), EvaluateQuadratic(b, c, d, t), std::clamp(t, 0.f, 1.f));
}

Path::Path(Vec2 centre) : points{centre + Vec2{-1, 0}, centre + Vec2{-0.5f, 0.5f}, centre + Vec2{0.5f, -0.5f}, centre + Vec2{1, 0}} {}

Path Path::Through(std::span<const Vec2> anchors) {
    Path path;
    const auto anchor = [&](int i) { return anchors[size_t(std::clamp(i, 0, int(anchors.size()) - 1))]; };
    path.points.push_back(anchor(0));
    for (int i = 0; i + 1 < int(anchors.size()); ++i) {
        const Vec2 a = anchor(i), b = anchor(i + 1);
        path.points.insert(path.points.end(), {a + (b - anchor(i - 1)) / 6.f, b - (anchor(i + 2) - a) / 6.f, b});
    }
    return path;
}

void Path::UpdatePoints(Vec2 delta) {
    for (Vec2& point : points) point += delta;
}

void Path::FlipX() {
    for (Vec2& point : points) point.x = -point.x;
}

void Path::FlipY() {
    for (Vec2& point : points) point.y = -point.y;
}

std::vector<Vec2> Path::GetPointsInSegment(int i) const {
    return {points[size_t(i * 3)], points[size_t(i * 3 + 1)], points[size_t(i * 3 + 2)], points[size_t(LoopIndex(i * 3 + 3))]};
}

// Shows every piece at equal steps of its parameter.
template <class Visit>
void Path::Sample(float resolution, Visit visit) const {
    for (int segment = 0; segment < NumSegments(); ++segment) {
        const std::vector<Vec2> p = GetPointsInSegment(segment);
        const float length = Distance(p[0], p[3]) + (Distance(p[0], p[1]) + Distance(p[1], p[2]) + Distance(p[2], p[3])) * 0.5f;
        const float step = 1 / std::ceil(length * resolution * 10);
        float t = 0;
        do {
            t += step;
            visit(Paths::Bezier::EvaluateCubic(p[0], p[1], p[2], p[3], t));
        } while (t <= 1);
    }
}

// The last sample of a closed path is its first anchor already.
void Path::EndOpen(std::vector<Vec2>& places) const {
    if (!isClosed && points.size() >= 2) places.push_back(points.back());
}

std::vector<Vec2> Path::CalculatePoints(float spacing, float resolution) const {
    std::vector<Vec2> places{points[0]};
    Vec2 previous = points[0];
    float travelled = 0;
    Sample(resolution, [&](Vec2 place) {
        travelled += Distance(previous, place);
        while (travelled >= spacing) {
            travelled -= spacing;
            places.push_back(place + Normalized(previous - place) * travelled);
            previous = places.back();
        }
        previous = place;
    });
    EndOpen(places);
    return places;
}

std::vector<Vec2> Path::CalculatePointsTypeRacing(float resolution) const {
    std::vector<Vec2> places{points[0]};
    Sample(resolution, [&](Vec2 place) { places.push_back(place); });
    EndOpen(places);
    return places;
}

std::vector<Vec2> Path::GetListSpacedPoints(float spacing, float resolution) const {
    std::vector<Vec2> places = CalculatePoints(spacing, resolution);
    EndOpen(places);
    return places;
}

std::vector<Vec2> Path::GetListRacingPoints(float resolution) const {
    std::vector<Vec2> places = CalculatePointsTypeRacing(resolution);
    EndOpen(places);
    return places;
}

void PathCreator::CreatePath() {
    center = node.Position();
    path = Path(center);
}

void PathCreator::UpdatePoints() {
    const Vec2 now = node.Position();
    path.UpdatePoints(now - center);
    center = now;
}

FlightPath PathCreator::Frozen() {
    UpdatePoints();
    return FlightPath::Bezier(path.points);
}

}  // namespace orbitfall
