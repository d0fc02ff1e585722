#include "game/weapons/ship1/player_attack_1.h"

#include <algorithm>

#include "engine/time/random.h"
#include "engine/time/time.h"
#include "game/battle/field/gp_datas.h"
#include "game/bullets/aim.h"
#include "game/data/game_mode.h"
#include "game/data/ships/player_get_datas.h"
#include "game/data/tech/item_rules.h"
#include "game/framework/audio_manager.h"
#include "game/framework/base/layers.h"
#include "game/weapons/player_ingame.h"

namespace orbitfall {

float Player_Attack_1::GetWingCannonDamage() const {
    return Player_Get_Datas::GetWingCannonDamage(0) * (dmgTechItem0() + 1 + 0.0286f * float(Player_Ingame::Level())) *
           (1 + Player_Get_Datas::abi11AddWingCannonDmg * float(GP_Datas::GetNumberAbility(11))) * xDmgByRank();
}

void Player_Attack_1::ReadDatas() {
    startShotRate = std::max(Player_Get_Datas::p1_startShotRate * (1 - addRateByDevice), 0.06f);
    startBltSpeed = std::min(Player_Get_Datas::p1_startBltSpeed * (1 + addSpeedByDevice), 50.f);
    superPowerUpShotRate = std::max(Player_Get_Datas::p1_superPowerUpShotRate * (1 - addRateByDevice), 0.03f);
    superPowerUpBltSpeed = std::min(Player_Get_Datas::p1_superPowerUpBltSpeed * (1 + addSpeedByDevice), 50.f);
    timeRateMainCannon = demo ? 3 : Player_Get_Datas::GetMainCannonRate(0);
    throughShield = ItemRules::GetStatPoints(2, 4) >= 1;
}

void Player_Attack_1::Shown() {
    Player_Attack::Shown();
    if (IsSuperPower()) SetSuperRates();
}

void Player_Attack_1::StartAttack(bool isStart) {
    Player_Ingame* ingame = playerIngameScript();
    if (IsVictory || !ingame || ingame->IsBusy) return;
    StartMainCannon(isStart);
    if (isStart) timeToShot = Time::Now() + 0.168;
    if (ingame->skillActived) return;
    ingame->SetIsAttacking(true);
    stopAttack = false;
    ResumeAttack();
}

void Player_Attack_1::SetLevelDatas() {
    static constexpr int allNumberBullets[] = {3, 4, 5, 6, 7, 8, 9, 12, 13, 14};
    const int level = Player_Ingame::Level();
    bCount = 0;
    numberNormal = allNumberBullets[std::clamp(level < 3 ? level : (level - 2) / 2 + 2, 0, 9)];
    if (IsSuperPower()) return;
    angleDelta = float(std::min(5 + 3 * (level / 10), 15));
    shotRate = startShotRate - 0.0035f * float(level);
    btlSpeed = std::min(startBltSpeed + 1.1f * float(level), 42.f);
}

void Player_Attack_1::LevelUp() {
    Player_Attack::LevelUp();
    SetLevelDatas();
}

void Player_Attack_1::SuperPowerUp() {
    SetSuperRates();
    Player_Attack::SuperPowerUp();
}

void Player_Attack_1::Frame() {
    if (!MayFire()) return;
    if (IsSalvoDue()) FireMainCannon();
    if (IsSuperPower()) {
        FireVolley(20, Player_Get_Datas::p1_idBltPowerUp);
        CheckResetSuperPowerUp();
    } else if (numberNormal > 0) {
        FireVolley(numberNormal, Player_Get_Datas::p1_idBltNormal);
    }
}

void Player_Attack_1::FireVolley(int shots, int idBullet) {
    const double now = Time::Now();
    if (now < timeToShot || now < timeToBarrelShot) return;
    timeToBarrelShot = now + (shotRate - 0.01f) * 0.3f / 10;
    if (++bCount >= shots) bCount = 0, timeToShot = now + shotRate;
    const bool isSuper = IsSuperPower();
    if (!demo && now > timeToPlaySound) {
        AudioManager::PlayOneShot(AllClipName::Sfx_Shot1, isSuper ? 1 : 0.6f);
        timeToPlaySound = now + (isSuper ? 0.04 : 0.08);
    }
    const float widest = isSuper ? 15 : angleDelta;
    for (int i = 0; i < (isSuper ? 3 : 2); ++i) {
        const float spread = Random::Float(-widest, widest);
        Vec2 from = node.Position();
        if (isSuper) from.x += Random::Float(0, 0.2f) * (spread > 0 ? 1.f : -1.f);
        else from.y += 0.5f;
        Fire({.bullet = idBullet, .from = from, .angle = spread + HeadingAngle(), .speed = btlSpeed, .lifetime = 2, .force = BulletForceType::Ally,
              .onCollision = {*this, &Player_Attack_1::OnBulletNormalCollided}, .throughShield = isSuper && throughShield});
    }
}

void Player_Attack_1::FireMainCannon() {
    constexpr Barrel barrel{{0, 1, 0}, 0};
    Fire({.bullet = 80003, .from = MuzzlePosition(barrel), .angle = barrel.angle + HeadingAngle(),
          .speed = Player_Get_Datas::p1_speedMainCannonBlt, .lifetime = 2, .force = BulletForceType::Ally, .onCollision = {*this, &Player_Attack_1::OnBulletMainCannonCollided}});
    const size_t missiles = rank < 3 ? 0 : rank == 3 ? 2 : 4;
    const Ref<Node> target = missiles ? NearestTarget() : Ref<Node>();
    for (size_t i = 0; i < missiles; ++i)
        Fire({.bullet = 88004, .from = node.Position(), .angle = mainCannonPoints[i]->Angle(), .speed = 24, .lifetime = 6,
              .force = BulletForceType::Ally, .target = target, .onCollision = {*this, &Player_Attack_1::OnMissileCollided},
              .throughShield = IsSuperPower() && throughShield});
}

Ref<Node> Player_Attack_1::NearestTarget() const {
    return Nearest(Contacts::InBox({0, 0}, {10.8f, 24}, 0, targetLayer), node.Position(), 1e9f, IsWorthAMissile);
}

}  // namespace orbitfall
