// Curved ways through the field, as pieces of cubic curves: anchor, control, control, anchor ...
#pragma once

#include <span>
#include <vector>

#include "engine/motion/flight_path.h"
#include "engine/scene/component.h"

namespace orbitfall {

namespace Paths {
struct Bezier {
    static Vec2 EvaluateQuadratic(Vec2 a, Vec2 b, Vec2 c, float t);
    static Vec2 EvaluateCubic(Vec2 a, Vec2 b, Vec2 c, Vec2 d, float t);
};
}  // namespace Paths

class Path {
public:
    std::vector<Vec2> points;  // anchors and controls, in the world
    bool isClosed = false;     // the last piece runs back to the first anchor
    bool autoSetControlPoints = false;

    Path() = default;
    explicit Path(Vec2 centre);
    static Path Through(std::span<const Vec2> anchors);  // smoothly

    void UpdatePoints(Vec2 delta);
    void FlipX();  // mirrored at the middle of the world
    void FlipY();
    int NumSegments() const { return int(points.size()) / 3; }
    int LoopIndex(int i) const { return (i + int(points.size())) % int(points.size()); }
    std::vector<Vec2> GetPointsInSegment(int i) const;

    // Ways to turn it into places: evenly spaced, or at equal steps of each piece's parameter. An open path's end comes once with
    // the first two, twice with the others.
    std::vector<Vec2> CalculatePoints(float spacing, float resolution) const;
    std::vector<Vec2> CalculatePointsTypeRacing(float resolution) const;
    std::vector<Vec2> GetListSpacedPoints(float spacing, float resolution) const;
    std::vector<Vec2> GetListRacingPoints(float resolution) const;
    std::vector<Vec2> CalculateEvenlySpacedPoints(float resolution) const { return GetListRacingPoints(resolution); }

private:
    template <class Visit>
    void Sample(float resolution, Visit visit) const;
    void EndOpen(std::vector<Vec2>& places) const;
};

class PathCreator : public Component {
public:
    int idPath = 0;
    Path path;
    Vec2 center{};  // where the node was when the path last moved with it

    void CreatePath();  // a new one around the node
    void UpdatePoints();
    void FlipX() { path.FlipX(); }
    void FlipY() { path.FlipY(); }
    FlightPath Frozen();  // to fly on, where the node is now
};

}  // namespace orbitfall
