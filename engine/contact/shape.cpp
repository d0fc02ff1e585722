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
    pieces = {4};
    Change();
    return *this;
}

Shape& Shape::SetPolygon(std::vector<Vec2> newOutline) {
    radius = 0;
    boxSize = offset = {};
    outline = ConvexPieces(std::move(newOutline), pieces);
    Change();
    return *this;
}

void Shape::Measure() {
    const Node::Place& at = node.World();
    if (outline.empty()) {
        centre = node.ToWorld(offset);
        reach = radius * std::max(std::fabs(at.scale.x), std::fabs(at.scale.y));
        return;
    }
    corners.resize(outline.size());
    for (size_t i = 0; i < outline.size(); ++i) corners[i] = Vec2(at.position) + at.xAxis * outline[i].x + at.yAxis * outline[i].y;
}

void Shape::Update() const {
    if (layer < 0) const_cast<Shape*>(this)->Measure();
    else if (queued >= 0) Contacts::Settle();
}

Box Shape::Bounds() const {
    Update();
    if (corners.empty()) return {centre - Vec2(reach), centre + Vec2(reach)};
    Box box{corners[0], corners[0]};
    for (Vec2 c : corners) box = {glm::vec2(std::min(box.min.x, c.x), std::min(box.min.y, c.y)), {std::max(box.max.x, c.x), std::max(box.max.y, c.y)}};
    return box;
}

// Calls `test` for each convex piece until one says yes.
template <class Test>
static bool AnyPiece(const std::vector<unsigned char>& pieces, const std::vector<Vec2>& corners, Test test) {
    const Vec2* first = corners.data();
    for (int count : pieces) {
        if (test(first, count)) return true;
        first += count;
    }
    return false;
}

bool Shape::Holds(Vec2 point) const {
    Update();
    if (corners.empty()) return Distance(point, centre) <= reach;
    return AnyPiece(pieces, corners, [&](const Vec2* piece, int count) { return DistanceToPiece(point, piece, count) == 0; });
}

bool Shape::Meets(const Shape& other) const {
    Update();
    other.Update();
    if (corners.empty() && other.corners.empty()) return Distance(centre, other.centre) <= reach + other.reach;
    if (corners.empty()) return other.Meets(*this);
    return AnyPiece(pieces, corners, [&](const Vec2* piece, int count) {
        if (other.corners.empty()) return DistanceToPiece(other.centre, piece, count) <= other.reach;
        return AnyPiece(other.pieces, other.corners,
                        [&](const Vec2* otherPiece, int otherCount) { return PiecesMeet(piece, count, otherPiece, otherCount); });
    });
}

float Shape::MeetsLine(Vec2 from, Vec2 to) const {
    Update();
    if (corners.empty()) return LineMeetsCircle(from, to, centre, reach);
    float nearest = std::numeric_limits<float>::infinity();
    AnyPiece(pieces, corners, [&](const Vec2* piece, int count) {
        nearest = std::min(nearest, LineMeetsPiece(from, to, piece, count));
        return false;
    });
    return nearest;
}

}  // namespace orbitfall
