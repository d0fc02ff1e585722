#include "game/bosses/mini_boss7/mb7_director.h"

#include "game/bosses/boss_weapons.h"
#include "game/bullets/bullets.h"

namespace orbitfall {

void MB7_Director::Appear(const Call<>& appeared) {
    ShowAll(allGunAttacks1, false);
    Director::Appear(appeared);
}

Routine MB7_Director::Opening() {
    co_await animatorParent->Played("Appear");
    OpenTurn(0);
    animatorParent->Play("Idle");
    co_await TakePath();
    co_await Seconds(1);
}

Routine MB7_Director::BossAttack1() {
    co_await Opening();
    for (;;) {
        ShowAll(allGunAttacks1);
        co_await animatorParent->Played("Attack1");
        co_await animatorParent->Played("Attack1");
        ShowAll(allGunAttacks1, false);
        co_await animatorParent->Played("Attack2");
    }
}

void MB7_Director::Bite() {
    animatorParent->Play("Fire", 2);
    gunBigCenter->ShootOnBarrel(gunBigCenter->node.Child(0));
}

void MB7_Director::Burst(Vec3 at) { BurstIntoEight(EnemyBullet::Piece, at, burst); }

void MB7_Director::TurnEnded(int) {
    StopRoutines();
    ShowAll(allGunAttacks1, false);
    Start(BreakUp({}));
}

}  // namespace orbitfall
