#include "game/bosses/mini_boss11/mb11_director.h"

#include "engine/time/random.h"
#include "game/bosses/boss_weapons.h"
#include "game/bullets/bullet.h"
#include "game/data/enemies/enemy_get_datas.h"
#include "game/framework/audio_manager.h"

namespace orbitfall {

Routine MB11_Director::BossAttack() {
    co_await animatorParent->Played("Appear");
    OpenTurn(0);
    co_await TakePath(2.5f);
    for (;;) {
        Begin("ruff", CallAttack0());
        Begin("clubs", CallAttack2());
        co_await Seconds(15);
        EndAttack("ruff");
        EndAttack("clubs");
        animatorParent->Play("Transform1");
        co_await Seconds(2.5f);
        Begin("balls", CallAttack3());
        Begin("rockets", CallAttack1());
        co_await Seconds(10);
        EndAttack("balls");
        EndAttack("rockets");
        animatorParent->Play("Transform2");
        co_await Seconds(1.5f);
    }
}

Routine MB11_Director::CallAttack0() {
    for (;;) {
        animatorParent->Play("Aim", 2);
        co_await Seconds(0.5f);
        const float damage = Enemy_Get_Datas::GetDamage(bltAutoGunDmg);
        for (int pass = 0; pass < 4; ++pass) {
            AudioManager::PlayOneShot(AllClipName::Sfx_EnemyShoot5);
            for (size_t i = 0; i < allAutoGunPoints.size(); ++i) {
                animatorParent->Play("Action" + std::to_string(i), 3 + int(i));
                Fire({.bullet = bltIdAutoGun, .from = allAutoGunPoints[i]->Position(), .angle = allAutoGunPoints[i]->Angle(), .speed = 24,
                      .damage = damage, .lifetime = 5});
                co_await Seconds(0.05f);
            }
            co_await Seconds(0.05f);
        }
    }
}

Routine MB11_Director::CallAttack1() {
    for (;;) {
        for (int pass = 0; pass < 8; ++pass) {
            animatorParent->Play("Nod", 3);
            for (const Ref<Node>& point : allRocketPoints) {
                AudioManager::PlayOneShot(AllClipName::Sfx_EnemyShoot10, 0.6f);
                Fire({.bullet = idBltAttackRocket, .from = point->Position(), .angle = point->Angle(), .speed = 10,
                      .damage = Enemy_Get_Datas::GetDamage(bltAttackRocketDmg)});
                co_await Seconds(0.1f);
            }
            co_await Seconds(0.1f);
        }
        co_await Seconds(3);
    }
}

Routine MB11_Director::CallAttack2() {
    for (;;) {
        AudioManager::PlayOneShot(AllClipName::Sfx_Whoosh1);
        for (const Ref<Node>& point : allWingPoints)
            Fire({.bullet = Club, .from = point->Position(), .angle = point->Angle(), .speed = 10});
        co_await Seconds(6);
    }
}

Routine MB11_Director::CallAttack3() {
    for (;;) {
        for (int volley = 0; volley < 2; ++volley) {
            animatorParent->Play("Throw", 2);
            co_await Seconds(0.1f);
            AudioManager::PlayOneShot(AllClipName::Sfx_Whoosh2);
            for (const Ref<Node>& point : allHandPoints) {
                Shot ball{.bullet = Ball, .from = point->Position(), .angle = point->Angle(), .speed = 6,
                          .lifetime = Random::Float(1, 1.5f)};
                ball.onDestroy = {*this, &MB11_Director::OnBulletNormalDestroyed};
                Fire(ball);
            }
            co_await Seconds(0.1f);
        }
        co_await Seconds(2);
    }
}

void MB11_Director::OnBulletNormalDestroyed(Ref<Node>, Vec3 at) { BurstIntoEight(idBltFragment, at, bltFragmentDmg); }

void MB11_Director::TurnEnded(int) {
    StopRoutines();
    Start(BreakUp({}));
}

}  // namespace orbitfall
