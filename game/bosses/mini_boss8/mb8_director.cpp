#include "game/bosses/mini_boss8/mb8_director.h"

#include "engine/time/random.h"
#include "game/battle/field/gp_datas.h"
#include "game/bosses/bosses.h"
#include "game/bullets/bullet.h"
#include "game/data/enemies/enemy_get_datas.h"
#include "game/enemies/enemy_look_at_player.h"
#include "game/enemies/gun_attack.h"
#include "game/framework/audio_manager.h"
#include "game/ui/screen/vibrate_camera.h"

namespace orbitfall {

void MB8_Director::HasAppeared() {
    attackRoutine = Start(BossAttack1());
    Start(BossAttack2());
}

Routine MB8_Director::BossAttack1() {
    ResetAim();
    co_await Opening();
    for (;;) {
        ShowAll(allGunAttacks1);
        co_await Seconds(4);
        ShowAll(allGunAttacks1, false);
        gunBigCenter->node.Get<Enemy_LookAtPlayer>()->StartTarget();
        co_await Seconds(0.5f);
        for (int shot = 0; shot < 5; ++shot) {
            Bite();
            co_await Seconds(0.5f);
        }
        ResetAim();
        co_await Seconds(1.5f);
        for (int fan = 0; fan < 3; ++fan) {
            ShootFan();
            co_await Seconds(0.5f);
        }
        co_await Seconds(1.5f);
    }
}

void MB8_Director::ResetAim() {
    Enemy_LookAtPlayer& aim = *gunBigCenter->node.Get<Enemy_LookAtPlayer>();
    aim.StopTarget();
    aim.LerpToDefault(true, 120, {});
}

void MB8_Director::ShootFan() {
    AudioManager::PlayOneShot(AllClipName::Sfx_EnemyShoot16);
    const float damage = Enemy_Get_Datas::GetDamage(350);
    for (int i = 0; i < 20; ++i) {
        const float angle = 5 * float(Random::Int(-10, 11)) - 180;
        Fire({.bullet = bltIdFan, .from = gunRandomBigCenter->Position(), .angle = angle, .speed = Random::Float(12, 14), .damage = damage,
              .lifetime = 5});
    }
}

Routine MB8_Director::BossAttack2() {
    co_await Seconds(5);
    for (;;) {
        Start(AttackCall());
        for (int volley = 0; volley < 3; ++volley) {
            for (const Ref<Node>& point : bltPoints)
                Fire({.bullet = bltIdSteam, .from = point->Position(), .angle = point->Angle(), .speed = 10, .lifetime = 1});
            co_await Seconds(0.35f);
        }
        co_await Seconds(10);
    }
}

Routine MB8_Director::AttackCall() {
    co_await Seconds(1);
    for (int strike = 0; strike < 3; ++strike) {
        Summon(BossEffect::Strike, {0, GP_Datas::Instance()->player->Position().y, node.Position().z});
        co_await Seconds(1.5f);
    }
}

}  // namespace orbitfall
