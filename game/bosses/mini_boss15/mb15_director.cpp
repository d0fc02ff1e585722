#include "game/bosses/mini_boss15/mb15_director.h"

#include "engine/time/random.h"
#include "engine/time/time.h"
#include "game/bullets/bullet.h"
#include "game/data/enemies/enemy_get_datas.h"
#include "game/enemies/enemy_look_at_player.h"
#include "game/framework/audio_manager.h"

namespace orbitfall {

void MB15_Director::Appear(const Call<>& appeared) {
    ShowAll(laserGuns, false);
    for (const Ref<Enemy_LookAtPlayer>& mount : allGunRotate) mount->StopTarget();
    Director::Appear(appeared);
}

Routine MB15_Director::BossAttack() {
    co_await animatorParent->Played("Appear");
    OpenTurn(0);
    co_await TakePath(30);
    Start(IEAttack1());
    Start(IEControlHandGun());
}

void MB15_Director::Shoot(int bullet, const Node& muzzle, float spread, float speed, float damage) const {
    Fire({.bullet = bullet, .from = muzzle.Position(), .angle = muzzle.Angle() + Random::Float(-spread, spread), .speed = speed,
          .damage = Enemy_Get_Datas::GetDamage(damage), .lifetime = 8});
}

// --- the trunk, and the battery after it, but not twice in a row

Routine MB15_Director::IEAttack1() {
    constexpr float warning = 0.7f;
    for (int cycle = 1;; ++cycle) {
        animatorParent->Play("Spray", 2);
        co_await Seconds(warning);
        AudioManager::PlayOneShot(AllClipName::Sfx_EnemyShoot12);
        for (const double end = Time::Now() + 6; Time::Now() < end; co_await Seconds(0.035f)) {
            const Vec2 from = Vec2(pointAttack1->Position()) + Vec2{Random::Float(-0.3f, 0.3f), Random::Float(-0.3f, 0.3f)};
            Fire({.bullet = bltAttack1, .from = from, .angle = 180 + float(Random::Int(-60, 60)), .speed = Random::Float(2.8f, 6),
                  .damage = Enemy_Get_Datas::GetDamage(damageBltAttack1), .lifetime = 8});
        }
        const bool hasBattery = cycle % 2 == 1;
        if (hasBattery) Start(IEMixGun());
        const float rest = hasBattery ? 12 : 4;
        co_await Seconds(rest - warning);
    }
}

Routine MB15_Director::IEMixGun() {
    animatorParent->Play("Battery", 4);
    co_await Seconds(1);
    for (int volley = 0; volley < 4; ++volley) {
        Start(IEMixGunAttack1());
        Start(IEMixGunAttack2());
        co_await Seconds(1.5f);
    }
}

Routine MB15_Director::IEMixGunAttack1() {
    AudioManager::PlayOneShot(AllClipName::Sfx_EnemyShoot5);
    for (const double end = Time::Now() + 0.5; Time::Now() < end; co_await Seconds(0.04f))
        for (int i = 0; i < mixGunPoint1->ChildCount(); ++i) Shoot(bltGunAuto, mixGunPoint1->Child(i), 2, 8, damageBltGunAuto);
}

Routine MB15_Director::IEMixGunAttack2() {
    co_await Seconds(1);
    AudioManager::PlayOneShot(AllClipName::Sfx_EnemyShoot9);
    for (int volley = 0; volley < 6; ++volley) {
        for (size_t side = 0; side < 2; ++side)
            for (int i = 0; i < allMixGunPoint2[side]->ChildCount(); ++i)
                Shoot(bltMixGun2[side], allMixGunPoint2[side]->Child(i), 0, 8, damageBltMix2);
        co_await Seconds(0.1f);
    }
}

// --- guns and tusks

Routine MB15_Director::IEControlHandGun() {
    constexpr float warning = 0.7f;
    co_await Seconds(3);
    for (;;) {
        for (int phase = 0; phase < 2; ++phase) {
            for (const Ref<Enemy_LookAtPlayer>& mount : allGunRotate) mount->StartTarget();
            animatorParent->Play("Aim", 3);
            co_await Seconds(warning);
            Start(IEGunAutoAttack());
            Start(IEBigGunAttack());
            co_await Seconds(5 - warning);
        }
        for (const Ref<Enemy_LookAtPlayer>& mount : allGunRotate) mount->StopTarget(), mount->LerpToDefault();
        lookatPlayer->StopTarget();
        lookatPlayer->LerpToDefault();
        animatorParent->Play("Attack", 3);  // the tusks burn from its first second to its seventh
        co_await Seconds(7);
        lookatPlayer->StartTarget();
        co_await Seconds(3);
    }
}

Routine MB15_Director::IEGunAutoAttack() {
    AudioManager::PlayOneShot(AllClipName::Sfx_EnemyShoot2);
    for (const double end = Time::Now() + 0.8; Time::Now() < end; co_await Seconds(0.06f))
        for (const Ref<Node>& muzzle : handGunAuto) Shoot(bltGunAuto, *muzzle, 2, 8, damageBltGunAuto);
}

Routine MB15_Director::IEBigGunAttack() {
    for (int pass = 0; pass < 2; ++pass)
        for (const Ref<Node>& muzzle : handBigGun) {
            AudioManager::PlayOneShot(AllClipName::Sfx_EnemyShoot16);
            Shoot(bltBigGun, *muzzle, 0, 22, damageBltBigGun);
            co_await Seconds(0.2f);
        }
}

void MB15_Director::TurnEnded(int) {
    StopRoutines();
    ShowAll(laserGuns, false);
    Start(BreakUp({}));
}

}  // namespace orbitfall
