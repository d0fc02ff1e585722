#include "engine/contact/shape.h"

#include <algorithm>

#include "engine/contact/contacts.h"

namespace orbitfall {

Shape& Shape::SetCircle(float newRadius, Vec2 newOffset) {
    isBox = false;
    radius = newRadius;
    offset = newOffset;
    boxSize = {};
    Change();
    return *this;
}

Shape& Shape::SetBox(Vec2 size, Vec2 newOffset) {
    isBox = true;
    radius = 0;
    offset = newOffset;
    boxSize = size;
    Change();
    return *this;
}

void Shape::Measure() {
    const Node::Place& at = node.World();
    const auto inWorld = [&](Vec2 local) { return Vec2(at.position) + at.xAxis * local.x + at.yAxis * local.y; };
    if (!isBox) {
        centre = inWorld(offset);
        reach = radius * std::sqrt(std::max(Dot(at.xAxis, at.xAxis), Dot(at.yAxis, at.yAxis)));
        bounds = {centre - Vec2(reach), centre + Vec2(reach)};
        return;
    }
    const Vec2 low = offset - boxSize * 0.5f, high = offset + boxSize * 0.5f;
    corners = {inWorld(low), inWorld({high.x, low.y}), inWorld(high), inWorld({low.x, high.y})};
    bounds = {corners[0], corners[0]};
    for (const Vec2 c : corners) {
        bounds.min = {std::min(bounds.min.x, c.x), std::min(bounds.min.y, c.y)};
        bounds.max = {std::max(bounds.max.x, c.x), std::max(bounds.max.y, c.y)};
    }
}

void Shape::Update() const {
    if (layer < 0) const_cast<Shape*>(this)->Measure();
    else if (queued >= 0) Contacts::Settle();
}

bool Shape::MeetsCircle(Vec2 middle, float size) const {
    if (isBox) return DistanceToBox(middle, corners) <= size;
    const Vec2 way = middle - centre;
    return Dot(way, way) <= (reach + size) * (reach + size);
}

bool Shape::MeetsBox(const Corners& box) const { return isBox ? BoxesMeet(corners, box) : DistanceToBox(centre, box) <= reach; }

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
    return other.isBox ? MeetsBox(other.corners) : MeetsCircle(other.centre, other.reach);
}

float Shape::MeetsLine(Vec2 from, Vec2 to) const {
    Update();
    return isBox ? LineMeetsBox(from, to, corners) : LineMeetsCircle(from, to, centre, reach);
}

}  // namespace orbitfall
