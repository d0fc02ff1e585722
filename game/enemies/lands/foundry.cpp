#include "game/enemies/lands/foundry.h"

#include <cmath>

#include "engine/contact/contacts.h"
#include "engine/motion/glide.h"
#include "engine/time/time.h"
#include "game/bullets/bullets.h"
#include "game/enemies/enemy_behaviours.h"
#include "game/framework/base/layers.h"

namespace orbitfall {

Routine Rivet::Drive() {
    constexpr float hanging = 0.1f, first = 0.8f, later = 0.2f, driving = 11;
    co_await Until([this] { return IsIn(); });
    co_await Seconds(0.4f);
    Movement().pace = hanging;
    co_await Seconds(first + later * (node.Position().x + 5.4f));
    co_await Tremble(art, 0.5f);
    Movement().pace = 1;
    Movement().FlyOff(-90, driving);
}

// --- sledge

Routine Sledge::Strike() {
    constexpr float lift = 0.5f, fall = 4, lowest = 0.5f;
    Enemy_Drift& drift = *node.Get<Enemy_Drift>();
    drift.followSpeed = 0;
    drift.sinkSpeed = 1.5f;
    co_await Until([this] { return IsIn(); });
    co_await Seconds(0.8f);
    Movement().LeaveWay();
    for (int blow = 0; blow < 3 && node.Position().y > lowest + fall - 1; ++blow) {
        node.Get<Enemy_Drift>()->followSpeed = Movement().listSpeeds.back();
        node.Get<Enemy_Drift>()->sinkSpeed = 0;
        co_await Seconds(1.3f);
        node.Get<Enemy_Drift>()->followSpeed = 0;
        const float top = node.Position().y;
        co_await Fly(top + lift, 1);
        Cue();
        co_await Seconds(0.25f);
        co_await Fly(std::max(lowest, top - fall), 18);
        co_await Seconds(0.6f);
        co_await Fly(top - 0.4f, 3.5f);
    }
    node.Get<Enemy_Drift>()->sinkSpeed = 3;
}

Routine Sledge::Fly(float toY, float speed) {
    while (node.Position().y != toY) {
        const Vec2 at = node.Position();
        node.SetPosition(Vec2{at.x, Toward(at.y, toY, speed * Time::Delta())});
        co_await NextFrame();
    }
}

// --- crucible

Routine Crucible::Pour() {
    constexpr float tilt = 35;
    art->SetLocalAngle(0);
    for (float side = 1;; side = -side) {
        co_await Seconds(0.5f);
        Cue();
        co_await TurnTo(*art, side * tilt, Gun().seconds);
        co_await Seconds(1);
        co_await TurnTo(*art, 0, 0.5f);
    }
}

// --- anvil

void Anvil::Shown() {
    Enemy_Aside::Shown();
    pressed = 0;
}

void Anvil::OnHit() {
    constexpr float press = 0.02f, deepest = 2.5f;
    pressed = std::min(pressed + press, deepest);
    lastHit = Time::Now();
}

void Anvil::Frame() {
    constexpr float rising = 0.8f;
    if (!Movement().IsMoving()) return;
    if (Time::Now() > lastHit + 0.5) pressed = Toward(pressed, 0, rising * Time::Delta());
    MoveAside({0, -pressed});
}

// --- kiln

Routine Kiln::Leave() {
    const Node& barrel = Gun().gun->parentBarrels->Child(0);
    const Vec2 from = barrel.Position(), way = barrel.Up() * Gun().gun->bltSpeed;
    const float angle = barrel.Angle();
    const float damage = Enemy_Get_Datas::GetDamage(500);
    constexpr float apart = 0.4f;
    for (int i = 1; i <= 3; ++i) {
        co_await Seconds(apart);
        const Vec2 at = from + way * (apart * float(i));
        if (at.y > 0) Fire({.bullet = EnemyBullet::Slow, .from = Vec3(at, 0), .angle = angle, .speed = 0.5f, .damage = damage});
    }
}

// --- magnet

void Magnet::Step() {
    constexpr float reach = 2, strength = 5, mouth = 0.42f, swallows = 0.75f;  // beside the mouth stand the poles
    if (!IsIn()) return;
    const Vec2 at = node.Position();
    for (Shape& shot : Contacts::InCircle(at, reach, MaskOf(PlayerBulletLayer))) {
        const Vec2 way = at - Vec2(shot.node.Position());
        Bullet_Object* bullet = shot.node.Get<Bullet_Object>();
        if (!bullet || way.y < 0 || std::fabs(way.x) > mouth) continue;
        if (way.y < swallows) bullet->Revoke();
        else shot.node.Translate({Toward(0, way.x, strength * Time::StepLength), 0});
    }
}

}  // namespace orbitfall
