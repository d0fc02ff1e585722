#include "game/weapons/ship2/player_attack_2.h"

#include <algorithm>

#include "engine/time/random.h"
#include "engine/time/time.h"
#include "game/battle/field/gp_datas.h"
#include "game/bullets/aim.h"
#include "game/data/enemies/enemy_data_balance.h"
#include "game/data/ships/player_get_datas.h"
#include "game/framework/audio_manager.h"
#include "game/weapons/flame_particles.h"
#include "game/weapons/player_ingame.h"

namespace orbitfall {

float Player_Attack_2::GetWingCannonDamage() const {
    using Datas = Player_Get_Datas;
    const auto picks = [](int ability) { return float(GP_Datas::GetNumberAbility(ability)); };
    return Datas::GetWingCannonDamage(1) * (dmgTechItem0() + 1 + 0.01f * float(Player_Ingame::Level())) *
           (1 + Datas::abi26AddDmgMelee * picks(26) + Datas::abi27AddDmgMelee * picks(27) + Datas::abi11AddWingCannonDmg * picks(11)) * xDmgByRank();
}

void Player_Attack_2::Created() {
    FlameParticles& flame = *flameParticles->node.Get<FlameParticles>();
    flame.collisionCallback.Add(*this, &Player_Attack_2::OnParticleCollision);
    flame.collisionCallback2.Add(*this, &Player_Attack_2::OnParticleCollision2);
    Player_Attack::Created();
    Listen<EventID::OnPlayerDie>(*this, &Player_Attack_2::StopSound);
    Listen<EventID::OnVictory>(*this, &Player_Attack_2::StopSound);
}

void Player_Attack_2::ReadDatas() {
    radiusCheck = Player_Get_Datas::p1_radiusCheck * (1 + addRangeByDevice);
    timeRateMainCannon = demo ? 3 : Player_Get_Datas::GetMainCannonRate(1);
    SetFlame();
}

void Player_Attack_2::Shown() {
    Player_Attack::Shown();
    parentRotate->SetAngle(0);
    if (demo) flameParticles->Play();
}

// The flame is longer, and during a super power-up hotter, than its level says.
void Player_Attack_2::SetFlame() {
    const float level = float(Player_Ingame::Level()), longer = 1 + addRangeByDevice;
    const bool isSuper = IsSuperPower();
    checkRange = isSuper ? 12 : radiusCheck + 0.3f * level;
    Spray& spray = flameParticles->spray;
    spray.life = isSuper ? 0.97f * longer : (0.802f + 0.015f * level) * longer;
    spray.size = (1.5f + 0.08f * level) * longer;
    spray.colour = isSuper ? Gradient{Colour(0x49b4ffu, 0.34f), Colour(0x1c9cf5u, 0.28f), Colour(0x4b2a8eu, 0)}
                           : Gradient{Colour(0x2fd8b0u, 0.34f), Colour(0x14b894u, 0.28f), Colour(0x0d6b7au, 0)};
}

void Player_Attack_2::StartAttack(bool isStart) {
    Player_Ingame* ingame = playerIngameScript();
    if (IsVictory || !ingame || ingame->IsBusy) return;
    StartMainCannon(isStart);
    if (isStart) timeToShot = Time::Now() + 0.168;
    stopAttack = false;
    ingame->SetIsAttacking(true);
    if (!sfxFire && !demo) sfxFire = AudioManager::GetAudioSource(node, AllClipName::Sfx_Flamethrower);
    ResumeAttack();
}

void Player_Attack_2::StopSound() {
    if (sfxFire) sfxFire->Stop();
}

void Player_Attack_2::StopAttack() {
    Player_Attack::StopAttack();
    StopSound();
    flameParticles->Stop();
}

void Player_Attack_2::SkillOn(bool touchAbility) {
    if (touchAbility) Player_Attack::SkillOn(true);
}
void Player_Attack_2::SkillOff(bool touchAbility) {
    if (touchAbility) Player_Attack::SkillOff(true);
}

void Player_Attack_2::ResumeAttack() {
    if (IsVictory) return;
    const Player_Ingame* ingame = playerIngameScript();
    if (ingame && ingame->IsAttacking()) {
        flameParticles->Play();
        if (sfxFire) sfxFire->Play();
    } else {
        flameParticles->Stop();
    }
    SetFlame();
}

void Player_Attack_2::LevelUp() {
    Player_Attack::LevelUp();
    SetFlame();
}

void Player_Attack_2::SuperPowerUp() {
    Player_Attack::SuperPowerUp();
    SetFlame();
}

void Player_Attack_2::Frame() {
    if (!MayFire()) return;
    if (IsSalvoDue()) {
        constexpr Barrel barrel{{0, 0.4f, 0}, 0};
        Fire({.bullet = rank < 3 ? 80010 : rank == 3 ? 88002 : 88003, .from = MuzzlePosition(barrel), .angle = HeadingAngle(),
              .speed = Player_Get_Datas::p2_speedMainCannonBlt, .lifetime = 6, .force = BulletForceType::Ally, .onCollision = {*this, &Player_Attack_2::OnBulletMainCannonCollided}});
    }
    if (IsSuperPower()) CheckResetSuperPowerUp();
    if (Time::Now() > timeToShot) Aim();
}

void Player_Attack_2::Aim() {
    const Vec2 nozzle = parentRotate->Position();
    const Ref<Node> target = Nearest(Contacts::InCircle(node.Position(), checkRange, targetLayer), nozzle, checkRange, [](const Node& found) {
        Obj_Collider* hit = Obj_Collider::Of(found);
        return hit && hit->GetIAlive() && hit->GetIAlive()->IsAlive() && hit->GetId() != 30039 && !Enemy_Data_Balance::IsStaticEnemy(hit->GetId());
    });
    const float now = parentRotate->Angle(), aim = target ? AngleOf(Vec2(target->Position()) - nozzle) - 90 : 0;  // 0 is straight ahead
    parentRotate->SetAngle(now + TurnBetween(now, aim) * std::clamp(lerpAngle * Time::Delta(), 0.f, 1.f));
}

// --- hits

void Player_Attack_2::Burn(const Node* struck, float damage) const {
    Obj_Collider* hit = struck ? Obj_Collider::Of(*struck) : nullptr;
    if (IBurn* burning = hit ? hit->GetIBurn() : nullptr) burning->Burn({damage, {}}, 0.4f, 5);
}

void Player_Attack_2::BurnAndHit(const Ref<Node>& struck, float share) const {
    Burn(struck.Get(), share * (IsSuperPower() ? GetWingCannonMaxPowerDamage() : GetWingCannonDamage()));
    WingHit(struck.Get(), share);
}

void Player_Attack_2::OnBulletMainCannonCollided(Ref<Node> struck, Vec3) {
    const float damage = MainDamage();
    Burn(struck.Get(), damage);
    Hurt(struck.Get(), damage);
}

}  // namespace orbitfall
