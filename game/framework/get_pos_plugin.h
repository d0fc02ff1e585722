#pragma once

#include <span>
#include <vector>

#include "engine/vectors.h"

namespace orbitfall {

struct LineAB {
    Vec2 pA, pB;
    float a, b, c;  // a * x + b * y + c = 0
    LineAB(Vec2 pA, Vec2 pB) : pA(pA), pB(pB), a(pA.y - pB.y), b(pB.x - pA.x), c(-(a * pA.x + b * pA.y)) {}
    float operator()(Vec2 p) const { return a * p.x + b * p.y + c; }  // above 0 on one side, below on the other
};

// Plane geometry, and rows of places for what flies along a curve.
class GetPosPlugin {
public:
    using Places = std::vector<Vec3>;
    static constexpr Vec2 pNull{-10000, 10000};
    static constexpr float epsilon = 0.01f;

    // --- lines are written {pA, pB}
    static bool IsPointInTriangle(Vec2 pt, Vec2 v1, Vec2 v2, Vec2 v3);
    static int DirectLeftRight(Vec2 p1, Vec2 p2, Vec2 p3);  // 1: turns left at p2, -1: right, 0: goes straight on
    static int PointsSameSide(Vec2 a, Vec2 b, Vec2 p1, Vec2 p2);
    static bool IsIntersect(const LineAB& line1, const LineAB& line2);      // between their ends
    static Vec2 GetPosIntersect(const LineAB& line1, const LineAB& line2);  // of endless lines; pNull if there is none
    static float DisWithLine(Vec2 posM, const LineAB& line);                // 100000 from a line that is a mere point
    static Vec2 GetPosOutAB(Vec2 A, Vec2 B, float g);                       // that far beyond B
    enum TypeXY { X, Y };
    static Vec2 GetPosInLineAB(TypeXY typeXY, float f, Vec2 A, Vec2 B);                  // where the line has that x or y
    static Vec3 GetPosRandomOutBackgroud(Vec2 mousePosition, float mapBackgroundHeigh);  // on the edge opposite the pointer

    // --- a curve that starts slowly: its first place counts twice
    static Vec3 B(float t, std::span<const Vec3> P);
    static Places GetLisPosBezier(std::span<const Vec3> P, float smoothPoint);
    static Places GetLisPosBezier(std::span<const Vec3> P, float smooth, bool isMoveRacing, std::vector<float>* angles = nullptr);
    // A smooth way through all places.
    static Places GetLisPosTypeRoadMapDefense(std::span<const Vec3> path);
    // Places one step apart, cutting corners. Racing: the step is a share of each side.
    static Places GetLisPointSmootAndLisAngleEachPoint(Places points, float step, bool isMoveRacing, std::vector<float>* angles = nullptr);

    // --- cells of a unit grid
    static Places BFS(const Places& lisPosCanMove, Vec2 posA, Vec2 posB);  // the shortest way, without posA; empty if there is none
    static Places BFS(const Places& lisPosCanMove, Vec2 posA);             // whatever can be reached
};

class Bezier {
public:
    using Places = GetPosPlugin::Places;
    static Vec3 Interp(std::span<const Vec3> path, float t);  // smoothly through all places, from 0 to 1
    static Places GetListPositionCurve(std::span<const Vec3> path, float jump);
    static std::vector<Places> GetArrayListPointCurve(std::span<const Vec3> path, float jump, int countRoad,
                                                      float density);           // each a little aside
    static Places GetListPointCurve2(std::span<const Vec3> flags, float jump);  // towards the places between, without the end
};

}  // namespace orbitfall
