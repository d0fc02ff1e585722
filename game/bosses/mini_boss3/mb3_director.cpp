/*
 * Runs the corkscrew boss's fight as one routine: it enters, takes up its path, opens turn 0 and
 * then repeats its attack clips. Those clips call Pop, Fling and Twist, which fire from the
 * muzzles. When the turn ends, the routine is stopped and the break-up starts.
 */
#include "game/bosses/mini_boss3/mb3_director.h"

#include <cmath>

#include "game/bullets/bullet.h"
#include "game/bullets/bullets.h"
#include "game/data/enemies/enemy_get_datas.h"
#include "game/framework/audio_manager.h"

namespace orbitfall {

Routine MB3_Director::BossAttack1() {
    co_await animatorParent->Played("Appear");
    co_await TakePath();
    OpenTurn(0);
    for (;;) {
        co_await animatorParent->Played("Attack1");
        // With an arm left, Attack1 runs twice in a round. Once both are gone, Attack2 comes round
        // every 7.4 seconds instead of every 10.4.
        if (HasArm(0) || HasArm(1)) co_await animatorParent->Played("Attack1");
        co_await animatorParent->Played("Attack2");
    }
}

void MB3_Director::TurnEnded(int) {
    // Stopping has to come first, or the break-up would be among the routines to be stopped.
    StopRoutines();
    Start(BreakUp({}));
}

// --- attacks

void MB3_Director::Pop() {
    AudioManager::PlayOneShot(AllClipName::Sfx_EnemyShoot8);
    const float damage = Enemy_Get_Datas::GetDamage(450);
    for (size_t side = 0; side < 2; ++side)
        for (int i = 0; i < 3; ++i)
            Fire({.bullet = Cork, .from = necks[side]->Position(), .angle = necks[side]->Angle()
                  + (side ? 1.f : -1.f) * (4 + 17 * float(i)), .speed = 8 - float(i), .damage = damage});
}

// What lay in the spoons; an arm that is gone throws nothing.
void MB3_Director::Fling() {
    const float damage = Enemy_Get_Datas::GetDamage(350);
    for (size_t side = 0; side < 2; ++side)
        for (int i = 0; HasArm(side) && i < 6; ++i)
            Fire({.bullet = EnemyBullet::Orb, .from = spoons[side]->Position(), .angle = 180 + (side ? -1.f : 1.f) * (50 - 14 * float(i)),
                  .speed = 4 + 0.5f * float(i), .damage = damage});
}

// Two threads that wind round each other.
void MB3_Director::Twist(int step) {
    if (step % 4 == 0) AudioManager::PlayOneShot(AllClipName::Sfx_EnemyShoot5, 0.7f);
    // The sine repeats about every 11.4 steps and swings up to 32 degrees. The sides take opposite
    // signs, so the two threads run alike whenever it passes zero and are furthest apart near step
    // 3.
    const float swing = 32 * std::sin(0.55f * float(step)), damage = Enemy_Get_Datas::GetDamage(350);
    for (size_t side = 0; side < 2; ++side)
        Fire({.bullet = EnemyBullet::Needle, .from = necks[side]->Position(), .angle = necks[side]->Angle() + (side ? swing : -swing),
              .speed = 6.5f, .damage = damage});
}

}  // namespace orbitfall
