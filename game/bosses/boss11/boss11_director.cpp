#include "game/bosses/boss11/boss11_director.h"

#include <algorithm>

#include "engine/draw/line.h"
#include "engine/time/random.h"
#include "game/battle/field/gp_datas.h"
#include "game/bullets/bullet.h"
#include "game/bullets/bullets.h"
#include "game/data/enemies/enemy_get_datas.h"
#include "game/enemies/enemy_look_at_player.h"
#include "game/framework/audio_manager.h"
#include "game/ui/screen/camera_scaler.h"

namespace orbitfall {

void Tentacle_Destroy1::Shown() {
    delayDestroy->dieEventDelayStart = {*this, &Tentacle_Destroy1::OnDestroyed};
    animator->Play("Appear");
}

void Boss11_Director::Appear(const Call<>& appeared) {
    tentacles.assign(allPointsTentacle.size(), {});
    Director::Appear(appeared);
    heart->Hide();  // behind the husk
}

Routine Boss11_Director::Attack1() {
    co_await animatorParent->Played("Appear");
    OpenTurn(0);
    Begin("roots", SpawnTentacle());
    constexpr std::string_view attacks[] = {"Attack1", "Attack2", "Attack3"};
    for (;;) {
        co_await animatorParent->Played(Random::Pick(attacks));
        for (int idle = Random::Int(1, 3); idle-- > 0;) co_await animatorParent->Played("Idle");
    }
}

Routine Boss11_Director::Attack2() {
    co_await animatorParent->Played("Die1");
    OpenTurn(1);
    Begin("roots", SpawnTentacle2());
    constexpr std::string_view attacks[] = {"Attack1", "Attack2", "Attack3", "Attack5"};
    for (;;) {
        co_await animatorParent->Played("Idle");
        for (int i = 0; i < 2; ++i) co_await animatorParent->Played(Random::Pick(attacks));
    }
}

Routine Boss11_Director::Attack3() {
    co_await animatorParent->Played("Die2");
    OpenTurn(2);
    std::string_view open[] = {"Attack4.1", "Attack4.2"}, others[] = {"Attack5", "Attack6", "Attack7"};
    for (;;) {
        co_await animatorParent->Played("Attack4.0");
        Random::Shuffle(open);
        for (const std::string_view clip : open)
            for (int times = clip == "Attack4.1" ? Random::Int(3, 5) : 1; times-- > 0;) co_await animatorParent->Played(clip);
        co_await animatorParent->Played("Attack4.MixToIdle");
        Random::Shuffle(others);
        for (const std::string_view clip : others) co_await animatorParent->Played(clip);
        co_await animatorParent->Played("Idle");
    }
}

void Boss11_Director::TurnEnded(int turn) {
    if (turn == 0) {
        for (const Live<Node>& root : tentacles)
            if (root) Hurt(root.Get(), 1e7f);
        attackRoutine = Start(Attack2());
    } else if (turn == 1) {
        attackRoutine = Start(Attack3());
    } else {
        StopRoutines();
        Start(BreakUp({.shakes = 50, .sound = AllClipName::Sfx_Destroy12, .lastShakes = 50}));
    }
}

// --- roots

Routine Boss11_Director::SpawnTentacle() {
    constexpr int most = 3;
    for (;;) {
        if (std::ranges::count_if(tentacles, [](const Live<Node>& root) { return bool(root); }) < most) {
            size_t point = size_t(Random::Int(0, int(tentacles.size())));
            while (tentacles[point]) point = (point + 1) % tentacles.size();
            if (Node* root = Summon(Root, {allPointsTentacle[point], node.Position().z - 1})) tentacles[point] = *root;
            co_await Seconds(3);
        }
        co_await Seconds(0.2f);
    }
}

// They shoot down where the ship is.
Routine Boss11_Director::SpawnTentacle2() {
    for (;;) {
        const GP_Datas* battle = GP_Datas::Instance();
        const float x = battle && battle->player ? battle->player->Position().x : 0, apart = Random::Int(0, 2) ? 2.f : 0.f;
        for (const float side : {-1.f, 1.f})
            if (apart > 0 || side > 0) Summon(Strike, {x + side * apart, 1.5f, node.Position().z - 1});
        co_await Seconds(4);
    }
}

// --- attacks

void Boss11_Director::Attack12(bool isRight) {
    AudioManager::PlayOneShot(AllClipName::Sfx_EnemyShoot16);
    const Vec2 from = barrels[isRight]->Position();
    for (int i = 0; i < 12; ++i)  // the first one right at the ship
        Fire({.bullet = EnemyBullet::Fang, .from = from, .angle = i ? (isRight ? 150.f : -150.f) + 5 * float(Random::Int(-8, 9)) : WayToShip(from),
              .speed = Random::Float(6, 8.5f), .damage = Enemy_Get_Datas::GetDamage(350), .lifetime = 8});
}

void Boss11_Director::CallAttack3() {
    AudioManager::PlayOneShot(AllClipName::Sfx_EnemyShoot9);
    for (const Ref<Node> trap : {Ref<Node>(barrels[0]), Ref<Node>(barrels[1])})
        for (int i = -2; i <= 2; ++i)
            for (const float speed : {5.6f, 6.4f})
                Fire({.bullet = EnemyBullet::Needle, .from = Vec2(trap->Position()) + Vec2(0.35f * float(i), 0), .speed = speed,
                      .damage = Enemy_Get_Datas::GetDamage(350)});
}

void Boss11_Director::Spit() {
    AudioManager::PlayOneShot(AllClipName::Sfx_EnemyShoot12);
    for (const float lean : {-11.f, 0.f, 11.f})
        Fire({.bullet = EnemyBullet::OrbLarge, .from = mouth->Position(), .angle = mouth->Angle() + lean, .speed = 7,
              .damage = Enemy_Get_Datas::GetDamage(350), .lifetime = 5});
}

// What it breathes in comes up from below, and hurts whom it meets.
Routine Boss11_Director::Attack4Loot() {
    for (;;) {
        const Vec2 from{Random::Float(-6, 6), BattleView().min.y - Random::Float(0.9f, 1.9f)}, way = Vec2(mouth->Position()) - from;
        const float speed = Random::Float(4, 5);
        Fire({.bullet = Random::Int(0, 2) ? Hulk : Crate, .from = from, .angle = AngleOf(way) - 90, .speed = speed,
              .damage = Enemy_Get_Datas::GetDamage(350),
              .lifetime = Length(way) / speed});
        co_await Seconds(0.3f);
    }
}

Routine Boss11_Director::Attack41() {
    for (;;) {
        AudioManager::PlayOneShot(AllClipName::Sfx_EnemyShoot3);
        for (int i = 0; i < 3; ++i)
            Fire({.bullet = i ? EnemyBullet::Orb : EnemyBullet::Star, .from = mouth->Position(), .angle = mouth->Angle()
                  + float(Random::Int(-45, 45)),
                  .speed = float(Random::Int(6, 8)), .damage = Enemy_Get_Datas::GetDamage(350), .lifetime = 5});
        co_await Seconds(0.25f);
    }
}

Routine Boss11_Director::Attack6() {
    for (;;) {
        AudioManager::PlayOneShot(AllClipName::Sfx_EnemyShoot5);
        const Vec2 from = barrels[0]->Position(), way = Vec2(barrels[1]->Position()) - from;
        for (int i = 0; i < 10; ++i)
            if (Random::Int(0, 2))
                Fire({.bullet = EnemyBullet::Orb, .from = from + way * (float(i) / 9), .speed = float(Random::Int(4, 6)),
                      .damage = Enemy_Get_Datas::GetDamage(350), .lifetime = 5});
        co_await Seconds(0.5f);
    }
}

// The nearer to its tip, the steeper: right below the tongue nothing falls.
Routine Boss11_Director::Attack7() {
    constexpr float length = 3;
    for (;;) {
        AudioManager::PlayOneShot(AllClipName::Sfx_EnemyShoot5);
        const Vec2 root = tongue->Position(), way = Turned({0, -length}, tongue->Angle());
        for (int i = 0; i < 10; ++i)
            Fire({.bullet = i % 3 ? EnemyBullet::Orb : EnemyBullet::Star, .from = root + way * (float(i) / 9),
                  .angle = tongue->Angle() + (Random::Int(0, 2) ? 1.f : -1.f) * (110 + 6 * float(i)), .speed = float(Random::Int(4, 6)),
                  .damage = Enemy_Get_Datas::GetDamage(350), .lifetime = 5});
        co_await Seconds(0.5f);
    }
}

}  // namespace orbitfall
