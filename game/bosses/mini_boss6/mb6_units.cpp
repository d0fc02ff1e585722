#include "game/bosses/mini_boss6/mb6_units.h"

#include "engine/motion/glide.h"
#include "engine/time/random.h"
#include "engine/time/time.h"
#include "game/battle/field/gp_datas.h"
#include "game/data/enemies/enemy_get_datas.h"

namespace orbitfall {

constexpr float outSpeed = 18, backSpeed = 26;

void MB6_ChildDirector::StartAttackPlayer() {
    attackCoroutine.Stop();
    if (node.IsActive()) attackCoroutine = Start(ChildAttackPlayer());
}

void MB6_ChildDirector::StopAttackPlayer() {
    isHome = false;
    attackCoroutine.Stop();
    attackCoroutine = Start(GoHome(outSpeed));
}

void MB6_ChildDirector::Flee() {
    isHome = false;
    attackCoroutine.Stop();
    if (node.IsActive()) attackCoroutine = Start(RunAway());
}

void MB6_ChildDirector::Late() {
    if (isHome) node.SetPosition(Vec2(parentDF->Position()));
}

// It looks at the ship for a while; whoever moves on then is missed.
Routine MB6_ChildDirector::ChildAttackPlayer() {
    constexpr float aims = 0.75f, rests = 0.15f;
    for (float left = aims; left > 0; left -= Time::Delta()) {
        TurnTo(GP_Datas::Instance()->player->Position());
        node.SetLocalScale(1 + 0.25f * std::sin(Pi * left / aims));
        co_await NextFrame();
    }
    isHome = false;
    co_await MoveTo(node, Vec2(GP_Datas::Instance()->player->Position()), outSpeed);
    co_await Seconds(rests);
    co_await GoHome(backSpeed);
}

Routine MB6_ChildDirector::GoHome(float speed) {
    while (Distance(node.Position(), parentDF->Position()) > 0.01f) {
        node.SetPosition(Toward(Vec2(node.Position()), Vec2(parentDF->Position()), speed * Time::Delta()));
        co_await NextFrame();
    }
    node.SetAngle(0);
    isHome = true;
}

Routine MB6_ChildDirector::RunAway() {
    constexpr float far = 16, speed = 9;
    const Vec2 way = Turned({0, -far}, Random::Float(-80, 80));
    TurnTo(Vec2(node.Position()) + way);
    co_await MoveTo(node, Vec2(node.Position()) + way, speed);
}

void MB6_ChildDirector::TurnTo(Vec2 place) { node.SetAngle(AngleOf(place - Vec2(node.Position())) + 90); }

void MB6_GunBurst::OnEggEnded(Vec3 at) {
    if (!gunEvent->node.IsActive()) return;
    if (gunType == 0) return gunAction->StartSyncAttack(false);
    FireRing({.bullet = idFragment, .from = at, .angle = float(Random::Int(0, 90)), .speed = bltSpeed,
              .damage = Enemy_Get_Datas::GetDamage(damage), .lifetime = bulletLifetime},
             numberFragment);
}

}  // namespace orbitfall
