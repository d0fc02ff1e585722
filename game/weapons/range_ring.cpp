#include "game/weapons/range_ring.h"

#include <algorithm>
#include <cmath>

#include "engine/time/time.h"

namespace orbitfall {

void RangeRing::Late() {
    constexpr int corners = 48;
    shown += (range - shown) * std::clamp(8 * Time::Delta(), 0.f, 1.f);
    line->points.resize(corners + 1);
    const Vec2 centre = node.Position();
    // Its pictures point outwards.
    for (int i = 0; i <= corners; ++i) line->points[size_t(i)] = centre + Turned({0, shown}, -360.f * float(i) / corners);
    line->repeat = 2 * Pi * shown / std::max(1.f,
                                             std::round(2 * Pi * shown / (line->picture->size.y * line->width / line->picture->size.x)));
    line->shift = std::fmod(line->shift + speed * Time::Delta(), 100 * line->repeat + 1);
}

RangeRing& AddRangeRing(Node& ship, std::string_view picture, float width, float speed) {
    Node& node = ship.AddChild("range", {0, 0, 0.5});
    RangeRing& ring = node.Add<RangeRing>();
    Line& line = node.Add<Line>(picture, width);
    line.look.isLight = true;
    line.look.tint.a = 0.7f;
    ring.line = line;
    ring.speed = speed;
    return ring;
}

}  // namespace orbitfall
