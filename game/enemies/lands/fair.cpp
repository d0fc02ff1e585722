/*
 * Drives the fairground enemies, some by a step each frame, others by a routine that starts when
 * they are shown. Several follow the way that Movement gives them first and move themselves
 * afterwards. Those that call Cue do so at a moment set by a hit or by their own moving parts.
 * Shown puts counters and flags back, since the same object can appear again.
 */
#include "game/enemies/lands/fair.h"

#include <algorithm>
#include <cmath>

#include "engine/contact/contacts.h"
#include "engine/motion/glide.h"
#include "engine/time/random.h"
#include "engine/time/time.h"
#include "game/battle/field/effects.h"
#include "game/data/enemies/enemy_ids.h"
#include "game/enemies/enemy_sub.h"
#include "game/framework/base/layers.h"

namespace orbitfall {

constexpr float fairEdge = 4.8f;  // where the field ends for those that turn there

// --- duck

void Duck::Shown() {
    lastX = node.Position().x;
    // It heads for the far side: one that starts on the right swims left.
    side = lastX > 0 ? -1 : 1;
    rowsLeft = 4;
    row = 0;
    // Only a draw of zero gives it a gun that fires.
    Gun().gun->gunType = Random::Int(0, 3) ? Gun_Attack::GunType::None : Gun_Attack::GunType::Sync;
}

void Duck::Frame() {
    if (Movement().IsMoving() && !Movement().HasWay()) Swim();
    const float way = node.Position().x - std::exchange(lastX, node.Position().x);
    // Steps too small to count keep the last picture, so it does not flicker between the two.
    if (std::fabs(way) > 0.005f) picture->picture = &Pictures::Get(way > 0 ? "enemy_fair_duck_r" : "enemy_fair_duck_l");
}

void Duck::Swim() {
    constexpr float top = 7.4f, rowHeight = 1.3f, sinking = 3, falling = 5;
    Vec2 at = node.Position();
    const float speed = Movement().listSpeeds.back() * Time::Delta();
    if (at.y > top) return node.Translate({0, -sinking * Time::Delta()});
    // Zero means that no row is chosen yet; the first one is the height at which it arrives.
    if (row == 0) row = at.y;
    at = {at.x + side * speed, Toward(at.y, row, falling * Time::Delta())};
    // Turning flips side, so the test fails at once and one edge costs one row. From 7.4 the rows
    // are 6.1, 4.8, 3.5 and 2.2; then it swims on and is done beyond 6.3.
    if (side * at.x > fairEdge && rowsLeft > 0) --rowsLeft, side = -side, row -= rowHeight;
    node.SetPosition(at);
    if (side * at.x > fairEdge + 1.5f) node.Get<Enemy_Controller>()->OnMoveCompleted();
}

// --- whirl

void Whirl::OnHit() {
    if (std::exchange(isWhole, false)) Cue();
}

// --- bumper

void Bumper::Shown() { speed = since = 0; }

void Bumper::Frame() {
    constexpr float staysOnWay = 0.9f, push = 6, fastest = 4.5f;
    if (!IsIn() || !Movement().IsMoving()) return;
    since += Time::Delta();
    if (since < staysOnWay) return;
    if (Movement().HasWay()) Movement().LeaveWay();
    // It gains speed instead of following the ship directly: from 4.5 it needs 0.75 seconds to
    // stop, and so overshoots the column.
    speed = std::clamp(speed + (WayToShip().x > 0 ? push : -push) * Time::Delta(), -fastest, fastest);
    node.Translate({speed * Time::Delta(), 0});
    const Vec2 at = node.Position();
    if (std::fabs(at.x) > fairEdge) return Bounce(at.x > 0 ? -1 : 1);
    for (Shape& near : Contacts::InCircle(at, 0.5f, MaskOf(EnemyLayer)))
        if (near.node.Get<Bumper>() && &near.node != &node) return Bounce(at.x > near.node.Position().x ? 1 : -1);
}

void Bumper::Bounce(float away) {
    // Already on its way out, or standing. Without this it would turn back and flash again in each
    // frame that it still touches.
    if (speed * away >= 0) return;
    speed = away * std::max(2.f, std::fabs(speed));
    Burst(Effect::Hit);
}

// --- bigtop

Routine Bigtop::Perform() {
    constexpr float places[] = {-3.4f, 3.4f, -1.4f, 1.4f};
    constexpr float lingering = 0.4f;
    eye->node.opacity = 0;
    co_await Until([this] { return IsIn(); });
    co_await Seconds(1);
    Movement().pace = lingering;
    // Acts 0 and 2 send out whirls, act 1 ducks, four at a time. No new act begins once the tent
    // is down at 1 or lower.
    for (int act = 0; act < 3 && node.Position().y > 1; ++act) {
        co_await CountTo(eye->node.opacity, 1, 0.8f);
        for (const float x : places) {
            // Read anew for each one, because the tent may move on between them.
            const Vec2 from = node.Position();
            if (act % 2) LetOut(Enemy::Duck, from);
            else LetOut(Enemy::Whirl, from, Vec2{x, from.y - 1});
            co_await Seconds(0.3f);
        }
        co_await CountTo(eye->node.opacity, 0, 0.4f);
        co_await Seconds(2.4f);
    }
    Movement().pace = 1;
}

// --- ferris

void Ferris::Late() {
    constexpr float apart = 360.f / 6;
    const float turned = wheel->LocalAngle();
    // Only the places follow the wheel's angle, 60 degrees apart; the cabins themselves are not
    // turned.
    for (size_t i = 0; i < cabins.size(); ++i) cabins[i]->SetLocalPosition(Turned({0, 0.6f}, turned + apart * float(i)) - Vec2{0, 0.1f});
    const float untilLowest = std::fmod(Wrapped(-turned), apart) / speed;
    // The glow takes its time, so the cue comes that much earlier and the shot leaves at the
    // lowest point. Ten degrees before it, 0.25 seconds remain, which is within a glow of 0.45.
    if (untilLowest <= Gun().seconds) Cue();
}

// --- striker

Routine Striker::Strike() {
    constexpr float low = -0.35f, high = 0.5f, climbing = 1.7f;
    float height = low;
    const auto place = [this](float y) { puck->SetLocalPosition(Vec2{0, y}); };
    while (true) {
        place(height = low);
        co_await Seconds(1.5f);
        // Forgets hits from the pause. Outside the field it counts as hit, so the puck stays down
        // and no cue is given.
        isHit = !IsIn();
        // The climb of 0.85 takes half a second, the time in which a hit can stop it.
        while (!isHit && height < high) {
            place(height = Toward(height, high, climbing * Time::Delta()));
            co_await NextFrame();
        }
        if (!isHit) {
            Cue();
            co_await Seconds(0.5f);
        }
        while (height > low) {
            place(height = Toward(height, low, 4 * Time::Delta()));
            co_await NextFrame();
        }
    }
}

// --- balloons

void Balloons::Shown() {
    Enemy_Aside::Shown();
    left = int(balloons.size());
    for (const Ref<Enemy_Piece>& balloon : balloons) {
        balloon->onBroken.AddOnce(*this, &Balloons::LoseBalloon);
        balloon->node.Show();
    }
}

void Balloons::LoseBalloon() {
    constexpr float falling = 9;
    if (--left == 0) Movement().FlyOff(-90, falling);
}

void Balloons::Frame() {
    constexpr float lower = 0.45f, sinking = 1.2f, floor = 0.4f;
    if (!Movement().IsMoving()) return;
    // The depth depends on the balloons lost: with one gone it sinks towards -0.45, with two
    // towards -0.9.
    if (left > 0) return MoveAside({0, Toward(aside.y, -lower * float(int(balloons.size()) - left), sinking * Time::Delta())});
    const float y = node.Position().y;
    // A band instead of one height, because it falls in steps: at 9 a second it crosses 0.5 in
    // about 0.056 seconds, some three frames at 60 a second.
    if (y < floor && y > floor - 0.5f) node.Get<Enemy_DestroyAttack>()->Attack();
}

}  // namespace orbitfall
