#include "game/bosses/boss5/boss5_director.h"

#include "engine/time/random.h"
#include "game/bullets/bullets.h"
#include "game/data/enemies/enemy_get_datas.h"

namespace orbitfall {

void Boss5_RocketBurst::OnBulletNormalDestroyed(Ref<Node>, Vec3 at) {
    FireRing({.bullet = idFragment, .from = at, .angle = 30, .speed = bltChildSpeed, .damage = bltDamager.damage,
              .lifetime = bltChildLifetime}, numberFragment);
}

void Gun_BurstWhenDestroy::Shoot(Ref<Node> barrel) {
    if (!barrel) return;
    int bullet = bltId;
    for (size_t i = 0; i < listBltIds.size(); ++i)
        if (&parentBarrels->Child(int(i)) == barrel) bullet = listBltIds[i];
    FireFrom(*barrel, bullet, barrel->Angle() + Random::Float(leftAngle, rightAngle), {});
}

void Boss5_Director::Appear(const Call<>& appeared) {
    ShowAll(hideGunTurn2, false);
    turned = 0;
    Director::Appear(appeared);
}

// --- the fight

Routine Boss5_Director::Attack1() {
    co_await animatorParent->Played("Appear");
    OpenTurn(0);
    constexpr std::string_view clips[] = {"Attack1", "Attack2", "Attack3", "Attack2", "Attack4"};
    for (size_t i = 1;; i = (i + 1) % std::size(clips)) {
        const size_t chosen = i == 2 && !HasCrank(0) ? 4 : i == 4 && !HasCrank(1) ? 2 : i;
        co_await animatorParent->Played(clips[chosen]);
    }
}

Routine Boss5_Director::Attack2() {
    co_await animatorParent->Played("Anger");
    animatorParent->Play("Attack5");
    ShowAll(hideGunTurn2);
    OpenTurn(1);
}

Routine Boss5_Director::Attack3() {
    co_await animatorParent->Played("Attack6");
    OpenTurn(2);
    animatorParent->Play("Bite");
    co_await TakePath();
}

void Boss5_Director::PartLost(BossPart& part) {
    if (part.turn != 1 || !countGunCanHit) return;
    Start(FallOff(part.pieces.front()));
    animatorParent->Play(&part == &allHpParents[2] ? "Attack5R" : "Attack5L");
}

void Boss5_Director::TurnEnded(int turn) {
    if (turn == 0) {
        attackRoutine = Start(Attack2());
    } else if (turn == 1) {
        ShowAll(hideGunTurn2, false);
        for (const std::string_view piece : allHandTurn2) {
            Wreck({piece});
            Start(FallOff(piece));
        }
        attackRoutine = Start(Attack3());
    } else {
        StopRoutines();
        Start(BreakUp({.sound = AllClipName::Sfx_Destroy12}));
    }
}

// --- attacks

void Boss5_Director::Shoot(int bullet, const Node& muzzle, float angle, float speed) const {
    Fire({.bullet = bullet, .from = muzzle.Position(), .angle = angle, .speed = speed, .damage = Enemy_Get_Datas::GetDamage(350),
          .lifetime = 6});
}

void Boss5_Director::Spit() {
    const float way = WayToShip(mouth->Position());
    AudioManager::PlayOneShot(AllClipName::Sfx_EnemyShoot16);
    for (int i = -2; i <= 2; ++i) Shoot(i ? EnemyBullet::Fang : EnemyBullet::OrbLarge, *mouth, way + 14 * float(i), i ? 6.5f : 5);
}

// A ring with two gaps, which are elsewhere the next time.
void Boss5_Director::Bloom() {
    AudioManager::PlayOneShot(AllClipName::Sfx_EnemyShoot9);
    for (const Ref<Node>& muzzle : collar)
        for (const float aside : {-9.f, 9.f}) Shoot(EnemyBullet::Star, *muzzle, muzzle->Angle() + aside + turned, 4);
    turned += 11;
}

void Boss5_Director::Wind(bool isRight) {
    if (!HasCrank(isRight)) isRight = !isRight;  // the other one takes over
    AudioManager::PlayOneShot(AllClipName::Sfx_EnemyShoot3, 0.7f);
    for (const Ref<Node>& muzzle : cranks[isRight]) Shoot(EnemyBullet::Orb, *muzzle, muzzle->Angle(), 5.5f);
}

void Boss5_Director::Punch(bool isRight) {
    AudioManager::PlayOneShot(AllClipName::Sfx_EnemyShoot12);
    const float way = WayToShip(fists[isRight]->Position());
    for (int i = -3; i <= 3; ++i) Shoot(EnemyBullet::Crescent, *fists[isRight], way + 13 * float(i), 6);
}

}  // namespace orbitfall
