#include "engine/draw/particles.h"

#include <algorithm>

#include "engine/contact/contacts.h"
#include "engine/time/time.h"

namespace orbitfall {

// Chance of its own: what can only be seen must not change how a battle goes.
static uint32_t sprayChance = 1;
static float SprayChance(float from, float to) {
    sprayChance = sprayChance * 1664525u + 1013904223u;
    return from + (to - from) * (float(sprayChance >> 8) / float(0xffffff));
}
void Particles::RestartChance() { sprayChance = 1; }

float Range::Pick() const { return from == to ? from : SprayChance(from, to); }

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
        const float way = angle + SprayChance(-spray.spread, spray.spread);
        const Vec2 place = spray.radius > 0 ? Turned({spray.radius * scale * std::sqrt(SprayChance(0, 1)), 0}, SprayChance(0, 360)) : Vec2(0);
        dots.push_back({origin + place, Turned({spray.speed.Pick() * scale, 0}, way), 0, std::max(0.01f, spray.life.Pick()),
                        spray.size.Pick() * scale, spray.turn.Pick(), spray.spin.Pick(), false});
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
    const float scale = spray.staysWithNode ? std::fabs(node.Scale().x) : 1;
    const float reach = std::min(picture->size.x, picture->size.y) * scale * 0.4f;  // pictures of light are faint at their rims
    for (size_t i = 0; i < dots.size(); ++i) {
        if (dots[i].hasHit) continue;
        const Vec2 at = spray.staysWithNode ? node.ToWorld(dots[i].at) : dots[i].at;
        for (Shape& shape : Contacts::InCircle(at, dots[i].Extent(spray) * reach, spray.hits)) {
            dots[i].hasHit = true;
            onHit(shape, at);  // may clear them all
            break;
        }
    }
}

void Particles::Paint(Painter& painter) {
    painter.SetOrder(spray.order);
    const Node::Place& place = node.World();
    for (const Dot& dot : dots) {
        Quad quad(*picture, dot.at, dot.Extent(spray), spray.isAlong ? AngleOf(dot.way) - 90 : dot.turn);
        if (spray.staysWithNode) {
            const auto inWorld = [&](Vec2 v) { return place.xAxis * v.x + place.yAxis * v.y; };
            quad.corner = Vec2(place.position) + inWorld(quad.corner);
            quad.xSide = inWorld(quad.xSide);
            quad.ySide = inWorld(quad.ySide);
        }
        quad.look.tint = spray.colour.At(dot.age / dot.life);
        quad.look.isLight = spray.isLight;
        painter.Add(quad);
    }
}

}  // namespace orbitfall
