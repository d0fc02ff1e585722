#include "engine/contact/shape.h"

#include <algorithm>
#include <limits>

#include "engine/contact/contacts.h"
#include "engine/contact/outline.h"

namespace orbitfall {

Shape& Shape::SetCircle(float newRadius, Vec2 newOffset) {
    radius = newRadius;
    offset = newOffset;
    boxSize = {};
    outline.clear();
    pieces.clear();
    Change();
    return *this;
}

Shape& Shape::SetBox(Vec2 size, Vec2 newOffset) {
    radius = 0;
    offset = newOffset;
    boxSize = size;
    const Vec2 half = size * 0.5f;
    outline = {offset - half, {offset.x + half.x, offset.y - half.y}, offset + half, {offset.x - half.x, offset.y + half.y}};
    parts = outline;
    pieces = {4};
    Change();
    return *this;
}

Shape& Shape::SetPolygon(std::vector<Vec2> newOutline) {
    radius = 0;
    boxSize = offset = {};
    outline = std::move(newOutline);
    parts = ConvexPieces(outline, pieces);
    Change();
    return *this;
}

void Shape::Measure() {
    const Node::Place& at = node.World();
    auto inWorld = [&](Vec2 local) { return Vec2(at.position) + at.xAxis * local.x + at.yAxis * local.y; };
    if (pieces.empty()) {
        centre = inWorld(offset);
        reach = radius * std::sqrt(std::max(Dot(at.xAxis, at.xAxis), Dot(at.yAxis, at.yAxis)));
        bounds = {centre - Vec2(reach), centre + Vec2(reach)};
        return;
    }
    corners.resize(parts.size());
    bounds.min = bounds.max = inWorld(parts[0]);
    for (size_t i = 0; i < parts.size(); ++i) {
        const Vec2 c = corners[i] = inWorld(parts[i]);
        bounds.min = {std::min(bounds.min.x, c.x), std::min(bounds.min.y, c.y)};
        bounds.max = {std::max(bounds.max.x, c.x), std::max(bounds.max.y, c.y)};
    }
}

void Shape::Update() const {
    if (layer < 0) const_cast<Shape*>(this)->Measure();
    else if (queued >= 0) Contacts::Settle();
}

// Asks `test` about each convex piece until it says yes.
template <class Test>
bool Shape::AnyPiece(Test test) const {
    const Vec2* first = corners.data();
    for (int count : pieces) {
        if (test(first, count)) return true;
        first += count;
    }
    return false;
}

bool Shape::MeetsCircle(Vec2 middle, float size) const {
    if (pieces.empty()) {
        const Vec2 way = middle - centre;
        return Dot(way, way) <= (reach + size) * (reach + size);
    }
    return AnyPiece([&](const Vec2* piece, int count) { return DistanceToPiece(middle, piece, count) <= size; });
}

bool Shape::MeetsPiece(const Vec2* piece, int count) const {
    if (pieces.empty()) return DistanceToPiece(centre, piece, count) <= reach;
    return AnyPiece([&](const Vec2* own, int ownCount) { return PiecesMeet(own, ownCount, piece, count); });
}

Box Shape::Bounds() const {
    Update();
    return bounds;
}

bool Shape::Holds(Vec2 point) const {
    Update();
    return MeetsCircle(point, 0);
}

bool Shape::Meets(const Shape& other) const {
    Update();
    other.Update();
    if (!bounds.Meets(other.bounds)) return false;
    if (other.pieces.empty()) return MeetsCircle(other.centre, other.reach);
    return other.AnyPiece([&](const Vec2* piece, int count) { return MeetsPiece(piece, count); });
}

float Shape::MeetsLine(Vec2 from, Vec2 to) const {
    Update();
    if (pieces.empty()) return LineMeetsCircle(from, to, centre, reach);
    float nearest = std::numeric_limits<float>::infinity();
    AnyPiece([&](const Vec2* piece, int count) {
        nearest = std::min(nearest, LineMeetsPiece(from, to, piece, count));
        return false;
    });
    return nearest;
}

}  // namespace orbitfall
