#include "engine/draw/particles.h"

#include <algorithm>

#include "engine/contact/contacts.h"
#include "engine/time/random.h"
#include "engine/time/time.h"

namespace orbitfall {

float Range::Pick() const { return from == to ? from : Random::Float(from, to); }

void Particles::Shown() {
    if (playsWhenShown) Play();
}

void Particles::Play() {
    isSpraying = true;
    time = due = 0;
    Throw(spray.burst);
}

void Particles::Throw(int count) {
    const Vec2 origin = spray.staysWithNode ? Vec2(0) : Vec2(node.Position());
    const float angle = spray.angle + (spray.staysWithNode ? 0 : node.Angle()), scale = spray.staysWithNode ? 1 : std::fabs(node.Scale().x);
    for (int i = 0; i < count; ++i) {
        const float way = angle + Random::Float(-spray.spread, spray.spread);
        const Vec2 place = spray.radius > 0 ? Turned({spray.radius * scale * std::sqrt(Random::Float(0, 1)), 0}, Random::Float(0, 360)) : Vec2(0);
        dots.push_back({origin + place, Turned({spray.speed.Pick() * scale, 0}, way), 0, std::max(0.01f, spray.life.Pick()),
                        spray.size.Pick() * scale, spray.isAlong ? way - 90 : spray.turn.Pick(), spray.spin.Pick(), false});
    }
}

void Particles::Drift() {
    const float passed = isRealTime ? Time::FrameLength : Time::Delta();
    if (passed <= 0) return;
    if (isSpraying) {
        time += passed;
        due += spray.rate * passed;
        Throw(int(due));
        due -= std::floor(due);
        if (spray.rate <= 0 || (spray.duration > 0 && time >= spray.duration)) isSpraying = false;
    }
    const float kept = std::max(0.f, 1 - spray.drag * passed);
    for (Dot& dot : dots) {
        dot.age += passed;
        dot.way = dot.way * kept - Vec2{0, spray.gravity * passed};
        dot.at += dot.way * passed;
        dot.turn += dot.spin * passed;
    }
    std::erase_if(dots, [](const Dot& dot) { return dot.age >= dot.life; });
    if (spray.hits) Strike();
}

void Particles::Strike() {
    const Ref<Particles> self = *this;
    for (size_t i = 0; i < dots.size(); ++i) {
        if (dots[i].hasHit) continue;
        const Vec2 at = spray.staysWithNode ? node.ToWorld(dots[i].at) : dots[i].at;
        for (Shape& shape : Contacts::InCircle(at, dots[i].size * 0.3f, spray.hits)) {
            dots[i].hasHit = true;
            onHit(shape, at);
            if (!self || !IsOn() || i >= dots.size()) return;
            break;
        }
    }
}

void Particles::Paint(Painter& painter) {
    painter.SetOrder(spray.order);
    for (const Dot& dot : dots) {
        const float t = dot.age / dot.life, size = dot.size * Mix(1.f, spray.endSize, t);
        Quad quad;
        Vec2 x = Turned({picture->size.x * size, 0}, dot.turn), y = Turned({0, picture->size.y * size}, dot.turn), at = dot.at;
        if (spray.staysWithNode) {
            const Node::Place& place = node.World();
            at = node.ToWorld(at);
            x = place.xAxis * x.x + place.yAxis * x.y;
            y = place.xAxis * y.x + place.yAxis * y.y;
        }
        quad.corner = at - x * 0.5f - y * 0.5f;
        quad.xSide = x;
        quad.ySide = y;
        quad.page = picture->page;
        quad.area = {{picture->area.min.x, picture->area.max.y}, {picture->area.max.x, picture->area.min.y}};
        quad.look.tint = Mix(spray.colour, spray.endColour, t);
        quad.look.isLight = spray.isLight;
        painter.Add(quad);
    }
}

}  // namespace orbitfall
