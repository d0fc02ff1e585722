/*
 * Answers questions about points and lines, builds rows of places along curves, and searches unit
 * grids. The line tests share the equation held by LineAB, whose value at a point grows with the
 * line's length as well as with the distance. Curves are first sampled at even steps of t, and
 * GetLisPointSmootAndLisAngleEachPoint can then space those samples by distance. Both searches run
 * on VisitCells and differ only in when it stops. Nothing is kept between calls.
 */
#include "game/framework/get_pos_plugin.h"

#include <algorithm>

#include "engine/time/random.h"
#include "game/framework/my_lib.h"

namespace orbitfall {

// Inside, the point is on the same side of all three edges, whichever way round the corners run. A
// point exactly on an edge gives 0, which counts as not negative: it is inside if the corners run
// counterclockwise, outside if clockwise.
bool GetPosPlugin::IsPointInTriangle(Vec2 pt, Vec2 v1, Vec2 v2, Vec2 v3) {
    const bool side1 = Cross(v2 - v1, pt - v1) < 0, side2 = Cross(v3 - v2, pt - v2) < 0, side3 = Cross(v1 - v3, pt - v3) < 0;
    return side1 == side2 && side2 == side3;
}

int GetPosPlugin::DirectLeftRight(Vec2 p1, Vec2 p2, Vec2 p3) {
    // The cross product grows with both lengths, so tiny turns count as straight: a right angle
    // with sides of 0.05 gives 0.0025, below epsilon.
    const float turn = Cross(p2 - p1, p3 - p2);
    return std::fabs(turn) < epsilon ? 0 : turn > 0 ? 1 : -1;
}

// 1 if both points are on the same side of the line, -1 if on opposite sides, 0 if either is on it
// or nearly so.
int GetPosPlugin::PointsSameSide(Vec2 a, Vec2 b, Vec2 p1, Vec2 p2) { return DirectLeftRight(a, b, p1) * DirectLeftRight(a, b, p2); }

bool GetPosPlugin::IsIntersect(const LineAB& line1, const LineAB& line2) {
    // The ends of each line must give values of opposite sign in the other's equation. An end that
    // just touches gives 0 and counts as crossing.
    return line2(line1.pA) * line2(line1.pB) < epsilon && line1(line2.pA) * line1(line2.pB) < epsilon;
}

Vec2 GetPosPlugin::GetPosIntersect(const LineAB& l1, const LineAB& l2) {
    const float across = l1.a * l2.b - l1.b * l2.a;
    if (std::fabs(across) <= epsilon) return pNull;
    // Solves both equations at once. For (0,0)-(4,0) and (1,-1)-(1,1) the coefficients are 0, 4, 0
    // and -2, 0, 2: across is 8, and {8, 0} / 8 gives (1, 0).
    return Vec2{l1.b * l2.c - l1.c * l2.b, l1.c * l2.a - l1.a * l2.c} / across;
}

float GetPosPlugin::DisWithLine(Vec2 posM, const LineAB& line) {
    const float length = Length({line.a, line.b});
    // The equation yields distance times length, hence the division: for (0,0)-(4,0) and the point
    // (3,2) it yields 8, and 8 / 4 = 2.
    return length < epsilon ? 100000 : std::fabs(line(posM)) / length;
}

Vec2 GetPosPlugin::GetPosOutAB(Vec2 A, Vec2 B, float g) {
    const float length = Distance(A, B);
    // From (0,0) to (3,4) with g 5 the factor is 10 / 5, which gives (6,8). A negative g stops
    // short of B. If A and B coincide there is no direction, and the answer is {0, 0}, not B.
    return length > 0 ? A + (B - A) * ((length + g) / length) : Vec2{};
}

// The place may lie beyond A or B. {0, 0} also stands for "no such place", so callers cannot tell
// that from a real hit at the origin. If A and B coincide, X gives {0, 0} but Y gives {A.x, f}.
Vec2 GetPosPlugin::GetPosInLineAB(TypeXY typeXY, float f, Vec2 A, Vec2 B) {
    const Vec2 way = B - A;
    if (typeXY == X) return way.x ? Vec2{f, A.y + (f - A.x) * way.y / way.x} : Vec2{};
    return way.y ? Vec2{A.x + (f - A.y) * way.x / way.y, f} : way.x ? Vec2{} : Vec2{A.x, f};
}

Vec3 GetPosPlugin::GetPosRandomOutBackgroud(Vec2 mouse, float height) {
    const float along = Random::Float(0, height), acrossX = mouse.x > 0 ? -1 : 1, acrossY = mouse.y > 0 ? -1 : 1;
    // The places form a square around the origin, `height` from it on each side. For a pointer at
    // (3,1) and height 10 both signs are -1 and 3 > 1, so x is -10 and y is somewhere from -10 to
    // 0.
    const bool isAtSide = acrossX == acrossY ? mouse.x > mouse.y : mouse.x > 0;
    return isAtSide ? Vec3{acrossX * height, acrossY * along, 0} : Vec3{acrossX * along, acrossY * height, 0};
}

// --- curves

static Vec3 BernsteinPoint(float t, std::span<const Vec3> places) {
    // The weights add up to 1; three places at t 0.5 weigh 1/4, 1/2 and 1/4. At t 0 and 1 pow(0,
    // 0) is 1, so the curve meets its end places.
    const int n = int(places.size()) - 1;
    Vec3 sum(0);
    for (int i = 0; i <= n; ++i)
        sum += places[size_t(i)] * (MyLib::Combination(i, n) * std::pow(1 - t, float(n - i)) * std::pow(t, float(i)));
    return sum;
}

Vec3 GetPosPlugin::B(float t, std::span<const Vec3> P) {
    // P must hold at least one place. With two places the first weighs 3/4 at t 0.5, so only a
    // quarter of the way is covered by then.
    Places places{P[0]};
    places.insert(places.end(), P.begin(), P.end());
    return BernsteinPoint(t, places);
}

GetPosPlugin::Places GetPosPlugin::GetLisPosBezier(std::span<const Vec3> P, float smoothPoint) {
    Places places{B(0, P)};
    // smoothPoint must be above 0, or the loop never ends. The end is added separately because the
    // steps may miss 1; if they hit it, as with 0.25, it stands there twice.
    for (float t = smoothPoint; t <= 1; t += smoothPoint) places.push_back(B(t, P));
    places.push_back(B(1, P));
    return places;
}

GetPosPlugin::Places GetPosPlugin::GetLisPosBezier(std::span<const Vec3> P, float smooth, bool isMoveRacing, std::vector<float>* angles) {
    // The fine sampling only gives the shape; `smooth` decides the spacing of the result.
    return GetLisPointSmootAndLisAngleEachPoint(GetLisPosBezier(P, 0.008f), smooth, isMoveRacing, angles);
}

GetPosPlugin::Places GetPosPlugin::GetLisPosTypeRoadMapDefense(std::span<const Vec3> path) {
    return Bezier::GetListPositionCurve(path, 1 / 18.f);
}

// Needs at least one point. `angles` gets one entry for each place returned, in the same order.
GetPosPlugin::Places GetPosPlugin::GetLisPointSmootAndLisAngleEachPoint(Places points, float step, bool isMoveRacing,
                                                                        std::vector<float>* angles) {
    Places places{points[0]};
    const auto angleTo = [&](Vec2 target) { return AngleOf(target - Vec2(places.back())); };
    if (angles) *angles = {points.size() > 1 ? angleTo(points[1]) : 0};
    for (size_t i = 0; i + 1 < points.size(); ++i) {
        const Vec2 start = places.back(), target = points[i + 1];
        // Racing crosses a side in the same number of steps whatever its length: a step of 0.25
        // takes four. Otherwise longer sides get more places.
        const float reach = isMoveRacing ? step * Distance(start, target) : step;
        float left = Distance(start, target);
        while (left > 1e-5f && reach > 0) {
            // With a step of 0.4, a side of length 1 gets places at 0.4 and 0.8; the 0.2 left is
            // less than a step, so the next side starts from 0.8 and not from the corner. Depth is
            // set to 0 here.
            places.push_back(Toward(Vec3(Vec2(places.back()), 0), Vec3(target, 0), reach));
            left = Distance(places.back(), target);
            // Measured from the place just added. On arrival, or when the new angle is an exact
            // multiple of 90, the previous angle is kept.
            if (angles) angles->push_back(left > 0 && std::fmod(angleTo(target), 90.f) != 0 ? angleTo(target) : angles->back());
            if (left < reach) break;  // the rest of this side is cut off
        }
    }
    return places;
}

// The places before the first and after the last go on as the ends do, or round if the way is closed.
Vec3 Bezier::Interp(std::span<const Vec3> path, float t) {
    // Needs at least two places. Five places and t 0.6 give 2.4: side 2, with u 0.4. The limit
    // keeps t 1 on the last side, with u 1, instead of starting a side that does not exist.
    const int last = int(path.size()) - 1, side = std::min(int(t * float(last)), last - 1);
    const bool isClosed = IsSamePoint(path.front(), path.back());
    const auto at = [&](int i) {
        // A closed path holds its first place again at the end, so the neighbour is one further
        // in.
        if (i < 0) return isClosed ? path[size_t(last - 1)] : path[0] * 2.f - path[1];
        if (i > last) return isClosed ? path[1] : path[size_t(last)] * 2.f - path[size_t(last - 1)];
        return path[size_t(i)];
    };
    const Vec3 a = at(side - 1), b = at(side), c = at(side + 1), d = at(side + 2);
    const float u = t * float(last) - float(side);
    // A Catmull-Rom curve: u 0 gives exactly b and u 1 gives c, so neighbouring sides join; a and
    // d only shape the bend.
    return 0.5f * ((-a + 3.f * b - 3.f * c + d) * (u * u * u) + (2.f * a - 5.f * b + 4.f * c - d) * (u * u) + (-a + c) * u + 2.f * b);
}

Bezier::Places Bezier::GetListPositionCurve(std::span<const Vec3> path, float jump) {
    // Five places with jump 0.25 give 5 * 4 = 20 steps and 21 places. The small addend keeps a
    // quotient such as 17.99999 from being cut to 17. jump must not exceed 1, or count is 0 and t
    // is 0 / 0.
    const int count = int(path.size()) * int(1 / jump + 1e-4f);
    Places places;
    for (int i = 0; i <= count; ++i) places.push_back(Interp(path, float(i) / float(count)));
    return places;
}

std::vector<Bezier::Places> Bezier::GetArrayListPointCurve(std::span<const Vec3> path, float jump, int countRoad, float density) {
    std::vector<Places> roads;
    for (int i = 0; i < countRoad; ++i) {
        Places flags(path.begin(), path.end());
        // The first and last places move too, each by its own amount, so the roads do not share
        // their ends.
        for (Vec3& flag : flags) {
            flag.x += Random::Float(-density, density);
            flag.y += Random::Float(-density, density);
        }
        roads.push_back(GetListPositionCurve(flags, jump));
    }
    return roads;
}

Bezier::Places Bezier::GetListPointCurve2(std::span<const Vec3> flags, float jump) {
    Places places;
    for (float t = 0; t < 1; t += jump) places.push_back(BernsteinPoint(t, flags));
    return places;
}

// --- cells

// Visits cells in the order in which they are reached until `isGoal`; each is remembered with the one before it, -1 for the start.
template <class IsGoal>
static std::vector<std::pair<int, int>> VisitCells(const GetPosPlugin::Places& cells, Vec2 start, IsGoal isGoal) {
    // Serves as both the record and the queue: the second number is an index into this list, not
    // into `cells`.
    std::vector<std::pair<int, int>> visited;
    std::vector<bool> isVisited(cells.size());
    const auto spread = [&](Vec2 from, int number) {
        for (size_t i = 0; i < cells.size(); ++i) {
            const Vec2 way = Vec2(cells[i]) - from;
            // Exact comparison: a neighbour differs by exactly 1 along one axis and 0 along the
            // other, so cells must lie on exact unit steps.
            if (isVisited[i] || std::min(std::fabs(way.x), std::fabs(way.y)) != 0 || std::max(std::fabs(way.x), std::fabs(way.y)) != 1)
                continue;
            isVisited[i] = true;
            visited.emplace_back(int(i), number);
            if (isGoal(Vec2(cells[i]))) return true;
        }
        return false;
    };
    if (spread(start, -1)) return visited;
    // Goes by index because spread appends to the list during the loop.
    for (size_t next = 0; next < visited.size(); ++next)
        if (spread(cells[size_t(visited[next].first)], int(next))) break;
    return visited;
}

GetPosPlugin::Places GetPosPlugin::BFS(const Places& cells, Vec2 posA, Vec2 posB) {
    const auto visited = VisitCells(cells, posA, [&](Vec2 cell) { return cell == posB; });
    Places way;
    // The search stops as soon as it adds the goal, so a goal that was found is the last entry.
    if (visited.empty() || Vec2(cells[size_t(visited.back().first)]) != posB) return way;
    // Follows the links back to -1. With entries (4,-1), (7,0), (2,0), (5,1) it collects cells 5,
    // 7, 4, which reversed give the way 4, 7, 5.
    for (int i = int(visited.size()) - 1; i >= 0; i = visited[size_t(i)].second) way.push_back(cells[size_t(visited[size_t(i)].first)]);
    std::reverse(way.begin(), way.end());
    return way;
}

// The goal test never succeeds, so the search runs until nothing new is reached; cells fewer steps
// away come first.
GetPosPlugin::Places GetPosPlugin::BFS(const Places& cells, Vec2 posA) {
    Places reached;
    for (const auto& [cell, before] : VisitCells(cells, posA, [](Vec2) { return false; })) reached.push_back(cells[size_t(cell)]);
    return reached;
}

}  // namespace orbitfall
