#include "game/bosses/mini_boss9/mb9_director.h"

#include <algorithm>

#include "engine/time/time.h"
#include "game/battle/field/effects.h"

namespace orbitfall {

void MB9_Director::Appear(const Call<>& appeared) {
    travelled = 0;
    isRunning = false;
    rails->Hide();
    ShowAll(goGun, false);
    for (const Ref<Particles>& flame : flameParticles) flame->Play();
    Director::Appear(appeared);
}

Routine MB9_Director::Depart() {
    rails->Show();  // a while before it comes
    co_await animatorParent->Played("Appear");
    isRunning = true;
    OpenTurn(0);
}

// --- the way

void MB9_Director::Frame() {
    Director::Frame();
    if (isRunning) Run();
}

void MB9_Director::Run() {
    constexpr size_t switchesOn = 1, switchesOff = 4;
    const float before = travelled;
    travelled += speed * Time::Delta();
    float behind = 0;
    for (size_t i = 0; i < listChilds.size(); behind += listDst[i++]) {
        PlaceChild(i, travelled - behind);
        if (i == switchesOn && Passes(dstPointStartEvents, before - behind, travelled - behind)) SetGuns(true);
        if (i == switchesOff && Passes(dstPointEndedEvents, before - behind, travelled - behind)) SetGuns(false);
    }
    for (const Turret& turret : turrets) turret.bone->SetPosition(Vec2(turret.truck->Position()));
}

void MB9_Director::PlaceChild(size_t index, float distance) {
    const float entry = pathCreatorAppear.Length();
    const auto at = [&](float way) {
        return way < entry ? pathCreatorAppear.At(std::max(0.f, way)) : pathCreator.At(way - entry, FlightPath::End::Loop);
    };
    const Vec2 place = at(distance);
    Node& child = *listChilds[index];
    const Vec2 way = at(distance + 0.1f) - place;
    if (index == 0) node.SetPosition(place);  // where it bursts in the end
    if (Dot(way, way) >= 1e-10f) child.SetAngle(AngleOf(way) + 90);
    child.SetPosition(place);
}

bool MB9_Director::Passes(const std::vector<float>& places, float before, float now) const {
    const float entry = pathCreatorAppear.Length(), lap = pathCreator.Length();
    if (now < entry) return false;
    const auto laps = [&](float distance, float place) { return std::floor((distance - entry - place) / lap); };
    return std::ranges::any_of(places, [&](float place) { return laps(now, place) > laps(before, place); });
}

void MB9_Director::SetGuns(bool on) {
    ShowAll(goGun, on);
    animatorParent->Play(on ? "Rise" : "Sink", 2);
}

// --- the end

void MB9_Director::TurnEnded(int) {
    StopRoutines();
    isRunning = false;
    rails->Hide();
    ShowAll(goGun, false);
    for (const Ref<Particles>& flame : flameParticles) flame->Stop();
    Start(Derail());
    Start(BreakUp({.middle = listChilds[0]}));
}

// From the engine backwards.
Routine MB9_Director::Derail() {
    float side = 20;
    for (const Ref<Node>& child : listChilds) {
        if (Node* blast = PoolingManager::GetObject(Effect::LargeBlast, child->Position() - Vec3{0, 0, 0.5f})) blast->Show();
        child->SetAngle(child->Angle() + side);
        side = -side;
        co_await Seconds(0.08f);
    }
}

}  // namespace orbitfall
