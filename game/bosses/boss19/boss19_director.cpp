#include "game/bosses/boss19/boss19_director.h"

#include "engine/time/random.h"
#include "game/battle/field/gp_datas.h"
#include "game/bosses/boss_weapons.h"
#include "game/bullets/bullet_winding.h"
#include "game/bullets/bullets.h"
#include "game/data/enemies/enemy_get_datas.h"
#include "game/framework/audio_manager.h"
#include "game/framework/base/events.h"
#include "game/framework/my_physics_2d.h"

namespace orbitfall {

void Boss19_Director::Hidden() {
    ResumeTime();
    Boss_AttackPhases::Hidden();
}

void Boss19_Director::TurnEnded(int turn) {
    ResumeTime();
    Boss_AttackPhases::TurnEnded(turn);
}

Routine Boss19_Director::IEAutoSpawnBomb() {
    for (int i = 0; i < 3; ++i) {
        const Vec3 at{float(Random::Int(-4, 4)), float(Random::Int(-7, 1)), 5};
        Summon(Mark, at);
        co_await Seconds(0.5f);
    }
}

Routine Boss19_Director::IEAutoSpawnBullets() {
    for (;;) {
        const Vec2 from{Random::Float(-4.8f, 4.8f), node.Position().y + Random::Float(-1.5f, 2.5f)};
        Fire({.bullet = EnemyBullet::Needle, .from = from, .speed = Random::Int(0, 2) ? 8.f : 10.f,
              .damage = Enemy_Get_Datas::GetDamage(damage), .lifetime = 5});
        co_await Seconds(0.15f);
    }
}

// While the ship cannot fire, swords gather round it. They fly when time goes on.
Routine Boss19_Director::IEStopTimeAndAttack() {
    const GP_Datas* battle = GP_Datas::Instance();
    if (!battle || !battle->player) co_return;
    isTimeStopped = true;
    Post<EventID::TimeStop>();
    AudioManager::PlayOneShot(AllClipName::Sfx_Alarm1, 0.5f);
    for (int i = 0; i < numberSwords; ++i) {
        const float angle = 360 / float(numberSwords) * float(i);
        const Vec2 at = Vec2(battle->player->Position()) + MyPhysics2D::GetMultipleVector2(angle + 90, radius);
        Hang(Sword, at, angle + 180, damageSwords, false);
        co_await Seconds(0.2f);
    }
    co_await Seconds(1);
    co_await Launch();
    ResumeTime();
}

void Boss19_Director::ResumeTime() {
    if (std::exchange(isTimeStopped, false)) Post<EventID::TimeResume>();
}

void Boss19_Director::Fence() { attackTypes->animationEvents->OnStartAttack(Random::Int(0, 2) ? "FenceLeft" : "FenceRight"); }

void Boss19_Director::DropBombs() {
    AudioManager::PlayOneShot(AllClipName::Sfx_EnemyShoot10);
    for (const size_t side : {0u, 1u}) {  // a lost one leaves it to the other, which drops two in a row
        const bool hangs = allHpParents[1 + side].IsOpen();
        Fire({.bullet = BossShell::Bell, .from = bells[hangs ? side : 1 - side]->Position(), .speed = hangs ? 4.f : 2.8f,
              .damage = Enemy_Get_Datas::GetDamage(500)});
    }
}

}  // namespace orbitfall
