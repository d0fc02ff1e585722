#include "game/bosses/mini_boss13/mb13_director.h"

#include "engine/motion/glide.h"
#include "engine/time/random.h"
#include "engine/time/time.h"
#include "game/battle/field/gp_datas.h"
#include "game/bullets/bullet.h"
#include "game/data/enemies/enemy_get_datas.h"
#include "game/framework/audio_manager.h"

namespace orbitfall {

void MB13_Director::Appear(const Call<>& appeared) {
    ShowAll(allGunAttacks, false);
    Director::Appear(appeared);
}

Routine MB13_Director::BossAttack() {
    co_await animatorParent->Played("Appear");
    OpenTurn(0);
    co_await TakePath(30);
    ShowAll(allGunAttacks);
    Start(IEAttack1());
    Start(IEAttackBoomerangRandom());
    animatorParent->Play("Twinkle");
}

Routine MB13_Director::IEAttack1() {
    for (;;) {
        animatorParent->Play("Spit", 2);
        co_await Seconds(0.5f);
        for (int pass = 0; pass < 3; ++pass) {
            for (const Ref<Node>& muzzle : pointAttack1) {
                ShootFan(*muzzle);
                co_await Seconds(0.2f);
            }
        }
        Start(IEAttack2());
        co_await Seconds(4);
        for (size_t i = 0; i < allPathBoomerang.size(); ++i) {
            animatorParent->Play("Toss", 2);
            co_await Seconds(0.55f);
            if (Node* boomerang = Summon(Boomerang, pointAttack1Fast[i % 2]->Position()))
                Start(IEMoveBoomerang(allPathBoomerang[i], *boomerang));
            co_await Seconds(1.45f);
        }
        co_await Seconds(4);
        Start(IEAttack2());
        co_await Seconds(3);
    }
}

void MB13_Director::ShootFan(const Node& muzzle) {
    AudioManager::PlayOneShot(AllClipName::Sfx_EnemyShoot12);
    const float damage = Enemy_Get_Datas::GetDamage(damageBltAttack);
    for (int i = 0; i < 6; ++i)
        Fire({.bullet = bltAttack1, .from = muzzle.Position() + Vec3{0.1f * float(i) - 0.3f, 0, 0}, .angle = 150 + 10 * float(i),
              .speed = 10, .damage = damage, .lifetime = 5});
}

Routine MB13_Director::IEAttack2() {
    animatorParent->Play("Spit", 2);
    co_await Seconds(0.5f);
    const float damage = Enemy_Get_Datas::GetDamage(damageBltAttack2);
    for (int pass = 0; pass < 5; ++pass) {
        AudioManager::PlayOneShot(AllClipName::Sfx_EnemyShoot16);
        for (const Ref<Node>& muzzle : pointAttack2) {
            for (int i = 0; i < 6; ++i)
                Fire({.bullet = bltAttack2, .from = muzzle->Position() + Vec3{0.1f * float(i) - 0.3f, 0, 0}, .angle = 96 + 28 * float(i)
                      + float(Random::Int(-14, 14)),
                      .speed = float(Random::Int(3, 6)), .damage = damage, .lifetime = 5});
            co_await Seconds(0.03f);
        }
        co_await Seconds(0.05f);
    }
}

Routine MB13_Director::IEMoveBoomerang(FlightPath pathMove, Ref<Node> boomerang) {
    constexpr float speed = 8;
    co_await MoveTo(*boomerang, pathMove.At(0), speed);
    for (float travelled = 0; travelled < pathMove.Length(); travelled += speed * Time::Delta()) {
        boomerang->SetPosition(pathMove.At(travelled));
        co_await NextFrame();
    }
    PoolingManager::PoolObject(boomerang.Get());
}

Routine MB13_Director::IEAttackBoomerangRandom() {
    co_await Seconds(12);
    for (;;) {
        const bool isColumn = Random::Int(0, 10) < 5;
        ShowHazard(isColumn);
        if (Random::Int(0, 10) <= 2) ShowHazard(!isColumn);
        co_await Seconds(float(Random::Int(4, 6)));
    }
}

void MB13_Director::ShowHazard(bool isColumn) {
    const Vec2 ship = GP_Datas::Instance()->player->Position();
    const Vec3 at = isColumn ? Vec3{ship.x, 11.5f, 5} : Vec3{0, ship.y, 5};
    Summon(isColumn ? Column : Row, at);
}

void MB13_Director::TurnEnded(int) {
    StopRoutines();
    ShowAll(allGunAttacks, false);
    Start(BreakUp({}));
}

}  // namespace orbitfall
