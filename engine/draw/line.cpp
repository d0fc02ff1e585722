#include "engine/draw/line.h"

#include <algorithm>

#include "engine/time/time.h"

namespace orbitfall {

Vec2 Strip::SideAt(size_t knot) const {
    const bool isClosed = knots.size() > 3 && knots.front().at == knots.back().at;
    const size_t last = knots.size() - 1;
    const auto way = [&](size_t from) { return Normalized(knots[from + 1].at - knots[from].at); };
    const Vec2 out = knot < last ? way(knot) : isClosed ? way(0) : way(last - 1);
    const Vec2 in = knot > 0 ? way(knot - 1) : isClosed ? way(last - 1) : way(0);
    const Vec2 sum = in + out;
    const Vec2 along = Length(sum) > 0.01f ? Normalized(sum) : out;
    // Wider where it turns, so that both stretches keep their width; a sharp turn is cut short.
    return Vec2{along.y, -along.x} * (knots[knot].width / std::max(Dot(along, out), 0.5f));
}

void Strip::Paint(Painter& painter, const PackedPicture& picture, const Look& look) {
    const auto same = [](const Knot& a, const Knot& b) { return Distance(a.at, b.at) < 1e-4f; };
    knots.erase(std::unique(knots.begin(), knots.end(), same), knots.end());
    if (knots.size() < 2) return;
    float length = 0;
    for (size_t i = 1; i < knots.size(); ++i) length += Distance(knots[i - 1].at, knots[i].at);
    const float tile = repeat > 0 ? std::max(repeat, 0.05f) : length * 1.0001f;

    Quad quad(picture);
    const Box whole = quad.area;
    quad.look = look;
    float from = repeat > 0 ? -shift / tile : 0;  // counted in pictures
    Vec2 side = SideAt(0);
    for (size_t i = 0; i + 1 < knots.size(); ++i) {
        const Vec2 nextSide = SideAt(i + 1);
        const float to = from + Distance(knots[i].at, knots[i + 1].at) / tile;
        quad.corner = knots[i].at - side * 0.5f;
        quad.xSide = side;
        quad.ySide = knots[i + 1].at - nextSide * 0.5f - quad.corner;
        quad.bend = nextSide - side;
        quad.look.tint = look.tint.Faded((knots[i].opacity + knots[i + 1].opacity) / 2);
        for (float at = from; at < to;) {
            const float picked = std::floor(at), next = std::min(picked + 1, to);
            quad.part = {{0, (at - from) / (to - from)}, {1, (next - from) / (to - from)}};
            quad.area.min.y = Mix(whole.min.y, whole.max.y, at - picked);
            quad.area.max.y = Mix(whole.min.y, whole.max.y, next - picked);
            painter.Add(quad);
            at = next;
        }
        from = to;
        side = nextSide;
    }
}

void Line::Paint(Painter& painter) {
    if (!picture || widthFactor <= 0) return;
    painter.SetOrder(order);
    const float thick = width * widthFactor * (isInWorld ? 1 : std::fabs(node.Scale().x));
    strip.knots.clear();
    for (Vec2 point : points) strip.knots.push_back({isInWorld ? point : node.ToWorld(point), thick});
    strip.repeat = repeat;
    strip.shift = shift;
    strip.Paint(painter, *picture, look);
}

void Trail::Late() {
    std::erase_if(places, [&](const Place& place) { return place.time < Time::Now() - seconds; });
    const Vec2 now = node.Position();
    if (places.empty() || Distance(places.back().at, now) > 0.05f) places.push_back({now, Time::Now()});
}

void Trail::Paint(Painter& painter) {
    if (!picture || seconds <= 0) return;
    painter.SetOrder(order);
    strip.knots.clear();
    for (const Place& place : places) {
        const float fresh = std::clamp(1 - float(Time::Now() - place.time) / seconds, 0.f, 1.f);
        strip.knots.push_back({place.at, width * fresh, fresh});
    }
    strip.knots.push_back({node.Position(), width});
    strip.Paint(painter, *picture, look);
}

}  // namespace orbitfall
