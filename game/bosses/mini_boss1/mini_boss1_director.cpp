#include "game/bosses/mini_boss1/mini_boss1_director.h"

#include "engine/time/random.h"
#include "game/battle/field/gp_datas.h"
#include "game/bullets/bullets.h"
#include "game/data/enemies/enemy_get_datas.h"

namespace orbitfall {

void MiniBoss1_Director::Appear(const Call<>& appeared) {
    LasersOff();
    Director::Appear(appeared);
}

void MiniBoss1_Director::LasersOff() {
    for (const BossLaserGun& laser : laserGuns) {
        laser.gun->Hide();
        laser.aim->opacity = 0;
    }
}

// --- the lamps

void MiniBoss1_Director::Arm(int turn) {
    OpenTurn(turn);
    for (const BossPart& part : allHpParents)
        if (part.IsOpen()) ShowAll(part.guns);
}

Routine MiniBoss1_Director::BossAttackTurn1() {
    co_await animatorParent->Played("Appear");
    Arm(0);
    animatorParent->Play("Attack1");
}

void MiniBoss1_Director::PartLost(BossPart& lost) {
    if (countTurn || !countGunCanHit) return;
    LasersOff();
    animatorParent->Play("Attack1.2");
    animatorParent->Play(&lost - allHpParents.data() < 2 ? "WhipLeft" : "WhipRight", 2);
}

void MiniBoss1_Director::TurnEnded(int turn) {
    if (turn == 0) {
        LasersOff();
        attackRoutine = Start(BossAttackTurn2());
    } else {
        StopRoutines();
        Start(BreakUp({.sound = AllClipName::Sfx_Destroy12, .lastShakes = 0, .hides = true, .rest = 1}));
    }
}

// --- the hands

Routine MiniBoss1_Director::BossAttackTurn2() {
    co_await animatorParent->Played("Attack2");
    Arm(1);
    for (bool isPair = false;;) {  // a clip of one hand, or of both after the right one
        const bool isLucky = Random::Float(0, 100) > 60;
        const std::string_view next = isPair ? (isLucky ? "Attack2.2" : "Attack2.3") : isLucky ? "Attack2.1" : "Attack2.0";
        co_await animatorParent->Played(next);
        isPair = next == "Attack2.1" || next == "Attack2.3";
    }
}

bool MiniBoss1_Director::HasHand(bool isRight) const { return allHpParents[isRight ? 5 : 4].IsOpen(); }

// The hand snaps down: what leaves it first flies fastest.
void MiniBoss1_Director::Lash(bool isRight) {
    if (!HasHand(isRight)) return Spit();
    AudioManager::PlayOneShot(AllClipName::Sfx_EnemyShoot12);
    const float side = isRight ? 1.f : -1.f, damage = Enemy_Get_Datas::GetDamage(350);
    for (int i = 0; i < 9; ++i)
        Fire({.bullet = i ? EnemyBullet::Orb : EnemyBullet::OrbLarge, .from = tongs[isRight]->Position(), .angle = 180
              + side * (30 - 9 * float(i)),
              .speed = 8 - 0.5f * float(i), .damage = damage});
}

void MiniBoss1_Director::Cross(bool isRight) {
    if (!HasHand(isRight)) return Spit();
    AudioManager::PlayOneShot(AllClipName::Sfx_EnemyShoot9);
    const float damage = Enemy_Get_Datas::GetDamage(400);
    for (int i = 0; i < 4; ++i)
        Fire({.bullet = EnemyBullet::OrbLarge, .from = tongs[isRight]->Position(), .angle = tongs[isRight]->Angle(), .speed = 5 + float(i),
              .damage = damage});
}

void MiniBoss1_Director::Spit() {
    AudioManager::PlayOneShot(AllClipName::Sfx_EnemyShoot16);
    const float way = WayToShip(grin->Position());
    for (int i = -2; i <= 2; ++i)
        Fire({.bullet = EnemyBullet::Fang, .from = grin->Position(), .angle = way + 16 * float(i), .speed = 6.5f,
              .damage = Enemy_Get_Datas::GetDamage(350)});
}

}  // namespace orbitfall
