#include "engine/draw/line.h"

#include <algorithm>

#include "engine/time/time.h"

namespace orbitfall {

// One stretch between two places, with the part of the picture from `low` to `high` (shares of its height).
static void PaintStretch(Painter& painter, Vec2 from, Vec2 to, float width, const PackedPicture& picture, float low, float high, const Look& look) {
    const Vec2 way = to - from, side = Normalized({way.y, -way.x}) * width;
    Quad quad;
    quad.corner = from - side * 0.5f;
    quad.xSide = side;
    quad.ySide = way;
    quad.page = picture.page;
    const Box& a = picture.area;
    quad.area = {{a.min.x, Mix(a.max.y, a.min.y, low)}, {a.max.x, Mix(a.max.y, a.min.y, high)}};
    quad.look = look;
    painter.Add(quad);
}

void Line::Paint(Painter& painter) {
    if (!picture || widthFactor <= 0) return;
    painter.SetOrder(order);
    const auto place = [&](size_t i) { return isInWorld ? points[i] : node.ToWorld(points[i]); };
    const float thick = width * widthFactor * (isInWorld ? 1 : std::fabs(node.Scale().x));
    float gone = -shift;
    for (size_t i = 0; i + 1 < points.size(); ++i) {
        const Vec2 from = place(i), to = place(i + 1);
        const float length = Distance(from, to);
        if (length <= 0) continue;
        if (repeat <= 0) {
            PaintStretch(painter, from, to, thick, *picture, 0, 1, look);
            continue;
        }
        for (float at = 0; at < length - 1e-4f;) {
            const float start = (gone + at) / repeat, low = start - std::floor(start);
            const float step = std::min(length - at, (1 - low) * repeat);
            PaintStretch(painter, Mix(from, to, at / length), Mix(from, to, (at + step) / length), thick, *picture, low, low + step / repeat, look);
            at += std::max(step, 1e-3f);
        }
        gone += length;
    }
}

void Trail::Late() {
    std::erase_if(places, [&](const Place& place) { return place.time < Time::Now() - seconds; });
    const Vec2 now = node.Position();
    if (places.empty() || Distance(places.back().at, now) > 0.05f) places.push_back({now, Time::Now()});
}

void Trail::Paint(Painter& painter) {
    if (!picture) return;
    painter.SetOrder(order);
    const auto fresh = [&](const Place& place) { return std::clamp(1 - float(Time::Now() - place.time) / seconds, 0.f, 1.f); };
    for (size_t i = 0; i + 1 < places.size(); ++i) {
        Look faded = look;
        faded.tint.a *= fresh(places[i]);
        PaintStretch(painter, places[i].at, places[i + 1].at, width * (0.3f + 0.7f * fresh(places[i])), *picture, 0.45f, 0.55f, faded);
    }
}

}  // namespace orbitfall
