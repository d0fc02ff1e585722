#include "game/enemies/lands/trench.h"

#include <cmath>

#include "engine/time/random.h"
#include "engine/time/time.h"

namespace orbitfall {

Routine Sprat::Rush() {
    constexpr double beat = 1.5;  // of the whole swarm
    co_await Until([this] { return IsIn(); });
    co_await Seconds(0.4f);
    const double moment = std::ceil(Time::Now() / beat) * beat;
    const auto isTime = [moment] { return Time::Now() >= moment; };
    co_await Until(isTime);
    if (node.Position().y < 1) co_return;
    Movement().StopMove();
    const float angle = AngleOf(WayToShip());
    body->SetAngle(angle + 90);
    co_await Tremble(body, 0.5f);
    Movement().FlyOff(angle, 8);
}

void Nautilus::Jerk() { thrownAt = Time::Now(); }

void Nautilus::Frame() {
    const double since = Time::Now() - thrownAt;
    Movement().pace = since < 0.4 ? 2.6f : since < 1.5 ? 0.35f : 1;
}

// --- eel

constexpr float eelStep = 0.06f, eelLink = 0.36f;

void Eel::Shown() {
    way.clear();
    left = Random::Int(fewest, most + 1);
    for (int i = 0; i < most; ++i) {
        links[size_t(i)]->onBroken.AddOnce(*this, &Eel::LoseLink);
        links[size_t(i)]->node.Show(i < left);
    }
}

void Eel::LoseLink() {
    if (--left == 0) Start(Charge());
    Movement().pace += 0.15f;
}

Routine Eel::Charge() {
    Movement().StopMove();
    const float angle = AngleOf(WayToShip());
    body->SetAngle(angle + 90);
    co_await Tremble(body, 0.6f);
    Movement().pace = 1;
    Movement().FlyOff(angle, 7);
}

void Eel::Late() {
    const Vec2 head = node.Position();
    while (way.empty() || Distance(way.front(), head) > eelStep) way.push_front(way.empty() ? head : Toward(way.front(), head, eelStep));
    way.resize(std::min(way.size(), size_t((most + 2) * eelLink / eelStep)));
    float distance = 0;
    for (const Ref<Enemy_Piece>& link : links)
        if (link->node.IsShown()) Follow(link->node, distance += eelLink);
    Follow(*tail, distance + eelLink * 0.9f);
}

void Eel::Follow(Node& part, float distance) const {
    const size_t step = std::min(size_t(distance / eelStep), way.size() - 1);
    const Vec2 before = way[step > 3 ? step - 3 : 0], at = way[step];
    part.SetPosition(at);
    if (before != at) part.SetAngle(AngleOf(before - at) + 90);
}

}  // namespace orbitfall
