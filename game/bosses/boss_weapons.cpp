#include "game/bosses/boss_weapons.h"

#include <algorithm>

#include "engine/contact/contacts.h"
#include "engine/time/random.h"
#include "engine/time/time.h"
#include "game/battle/field/effects.h"
#include "game/battle/field/gp_datas.h"
#include "game/bosses/director.h"
#include "game/data/enemies/enemy_get_datas.h"
#include "game/framework/audio_manager.h"
#include "game/ui/screen/camera_scaler.h"

namespace orbitfall {

// --- the plasma turret

void Boss1_PlasmaAttack::Created() { skeletonAnimation->onEvent.AddOnce(*this, &Boss1_PlasmaAttack::OnClipEvent); }

void Boss1_PlasmaAttack::Shown() {
    rotate = false;
    rotation = parentRotate->Angle();
    Start(Attack());
}

void Boss1_PlasmaAttack::Hidden() {
    if (skeletonAnimation) skeletonAnimation->Stop(1);
}

Routine Boss1_PlasmaAttack::Attack() {
    co_await Seconds(delay);
    rotate = true;
    while (IsEnabled()) {
        skeletonAnimation->Play("Attack4", 1);
        co_await Seconds(rate);
    }
}

void Boss1_PlasmaAttack::OnClipEvent(std::string_view event) {
    if (event != "Banplasma" || !IsOn()) return;
    if (chargeEffect) chargeEffect->Hide();
    Fire({.bullet = bltId, .from = barrel->Child(0).Position(), .angle = barrel->Angle() - 90, .speed = 20,
          .damage = Enemy_Get_Datas::GetDamage(dmgBlt), .lifetime = 5});
}

void Boss1_PlasmaAttack::Frame() {
    const GP_Datas* battle = GP_Datas::Instance();
    float goal = defaultAngle;
    if (rotate && battle && battle->player) goal = AngleOf(battle->player->Position() - barrel->Position()) + offsetAngle;
    rotation += TurnBetween(rotation, goal) * std::clamp(lerpAngle * Time::Delta(), 0.f, 1.f);
    parentRotate->SetAngle(rotation - (parentOffset ? parentOffset->Angle() : 0));
}

// --- the strike on a rope

void Wukong_Shoot::SetTarget(Ref<Node> point, Ref<Node> target, float newDamage) {
    shoot = false;
    damage = Enemy_Get_Datas::GetDamage(newDamage);
    Start(Chase(point, target));
}

Routine Wukong_Shoot::Chase(Ref<Node> point, Ref<Node> target) {
    if (target) node.SetPosition(Vec2(target->Position()));
    while (!shoot && point && target) {
        node.SetPosition(Mix(Vec2(node.Position()), Vec2(target->Position()), std::min(1.f, 2 * Time::Delta())));
        pointRoot->SetPosition(point->Position() - Vec3{0, 0, 0.1f});
        line->points = {Vec2(point->Position()), Vec2(node.Position())};
        co_await NextFrame();
    }
    co_await Seconds(0.25f);
    Blast();
    PoolingManager::PoolObject(&node);
}

void Wukong_Shoot::Blast() {
    for (Shape& near : Contacts::InCircle(node.Position(), radiusAttack, clearMaskTarget)) {
        Obj_Collider* hit = Obj_Collider::Of(near.node);
        if (hit && hit->GetIHealth()) Hurt(&near.node, damage, true);
    }
    AudioManager::PlayOneShot(AllClipName::Sfx_Destroy6);
    if (Node* blast = PoolingManager::GetObject(Effect::MiddleBlast, node.Position())) blast->Show();
}

// --- bombs that drop bombs

Routine AutoDropBullets::Drop() {
    while (true) {
        if (!BattleView().Holds(node.Position())) {
            co_await NextFrame();
            continue;
        }
        Shot shot{.bullet = bltId, .from = node.Position(), .angle = 0, .speed = 1, .lifetime = 2};
        shot.onDestroy = {*this, &AutoDropBullets::OnBulletNormalDestroyed};
        Fire(shot);
        co_await Seconds(0.45f);
    }
}

void AutoDropBullets::OnBulletNormalDestroyed(Ref<Node>, Vec3 at) { BurstIntoEight(bltIdChild, at, damage); }

void BurstIntoEight(int bullet, Vec3 at, float damage) {
    if (!BattleView().Holds(at)) return;
    FireRing({.bullet = bullet, .from = at, .angle = float(Random::Int(0, 50)), .speed = 3,
              .damage = Enemy_Get_Datas::GetDamage(damage)}, 8);
}

// --- fragments

Shot Fragments::Fragment(Vec2 from, float angle) const {
    return {.bullet = idFragment, .from = from, .angle = angle, .speed = bltChildSpeed, .damage = Enemy_Get_Datas::GetDamage(bltDamage),
            .lifetime = bltChildLifetime};
}

void Drop_Bullet::Shown() { next = Time::Now(); }

void Drop_Bullet::Frame() {
    if (Time::Now() < next) return;
    next = Time::Now() + rate;
    for (int i = 0; i < parentPoints->ChildCount(); ++i) Fire(Fragment(parentPoints->Child(i).Position(), parentPoints->Child(i).Angle()));
}

void Drop_AttackBulletCircle::Shown() {
    last = node.Position();
    top = last.y;
    next = 0;
}

void Drop_AttackBulletCircle::Frame() {
    const Vec2 at = node.Position();
    if (at.y > top - 1 || (Distance(at, last) < dist && Time::Now() < next)) return;
    last = at;
    next = Time::Now() + rate;
    AudioManager::PlayOneShot(AllClipName::Sfx_EnemyShoot9, 0.6f);
    const float first = float(Random::Int(-10, 10)), step = 360 / float(numberFragment);
    for (int i = 0; i < numberFragment; ++i) Fire(Fragment(at + Turned({0, radius}, first + step * float(i)), first + step * float(i)));
}

void Collider_Bomb::Frame() {
    const Vec2 at = node.Position();
    if (attack || std::fabs(at.x) <= 5.4f) return;
    attack = true;
    AudioManager::PlayOneShot(AllClipName::Sfx_Destroy4, 0.7f);
    if (Node* blast = PoolingManager::GetObject(Effect::MiddleBlast, node.Position())) blast->Show();
    for (int i = 0; i < 5; ++i) Fire(Fragment(at, (at.x > 0 ? 90.f : 180.f) + 20 * float(i)));
}

// --- rockets

Routine Boss_Rocket::AttackRocket() {
    co_await Seconds(startTime);
    for (;;) {
        co_await animator->Played("Launch");
        const GP_Datas* battle = GP_Datas::Instance();
        if (!battle || !battle->player) co_return;
        node.GetAbove<Director>()->Summon(Target, {Random::Float(-4, 4), Random::Float(-6, 6), battle->player->Position().z});
        co_await Seconds(loopTime);
    }
}

// --- the bridge

Routine BridgeSpawnBullets::DropAll() {
    for (int turn = 0; turn < turnCount; ++turn) {
        for (int i = 0; i < ropeBridge->ChildCount(); i += 3) Start(DropOne(Random::Float(0.1f, 0.8f), ropeBridge->Child(i).Position()));
        co_await Seconds(3);
    }
    node.Hide();
}

Routine BridgeSpawnBullets::DropOne(float delay, Vec2 from) {
    co_await Seconds(delay);
    Fire({.bullet = idBullet, .from = from, .speed = speed, .damage = dmg, .lifetime = lifetime});
}

}  // namespace orbitfall
