#include "game/weapons/player_attack.h"

#include <algorithm>

#include "engine/store/store.h"
#include "engine/time/random.h"
#include "engine/time/time.h"
#include "game/battle/field/gp_datas.h"
#include "game/battle/field/gp_states.h"
#include "game/data/devices/device.h"
#include "game/data/devices/player_device_saved_datas.h"
#include "game/data/game_mode.h"
#include "game/data/ships/player_get_datas.h"
#include "game/data/ships/player_saved_datas.h"
#include "game/data/tech/item_rules.h"
#include "game/data/tech/tech_datas.h"
#include "game/enemies/enemy_datas.h"
#include "game/framework/base/layers.h"
#include "game/weapons/player_ingame.h"
#include "game/weapons/talent_objects.h"

namespace orbitfall {

Player_Attack::Player_Attack() : targetLayer(MaskOf(EnemyLayer)) {}

float Player_Attack::GetMainCannonDamage() const { return Player_Get_Datas::GetMainCannonDamage(id - 10001); }
int Player_Attack::maxLv() { return Player_Get_Datas::GetMaxPowerUpPoints(); }

Player_Ingame* Player_Attack::playerIngameScript() const {
    if (!playerIngame) playerIngame = node.GetAbove<Player_Ingame>();
    return playerIngame.Get();
}

void Player_Attack::Created() {
    if (GameMode::IsTryingShip()) rank = 2;
    else rank = std::max(2, Player_Saved_Datas::IsPlayerUnlocked(id) ? Player_Saved_Datas::GetPlayerRank(id) : Store::Get(Key("TRIAL_RANK_", id), 0));
    maincannonActived = Tech_Datas::GetTechStatPoints(1) > 0;
    GetDeviceAddPowerPercent();
    ReadDatas();
}

void Player_Attack::Shown() {
    if (demo) Player_Ingame::SetLevel(1);
}

void Player_Attack::Hidden() { ResetInvisible(); }

void Player_Attack::SetPlayerRank(int newRank) {
    rank = newRank;
    timeToShotMainCannon = Time::Now() + 0.25;
    GetDeviceAddPowerPercent();
    ReadDatas();
}

// --- firing

bool Player_Attack::MayFire() {
    if (IsVictory) {
        if (!stopAttack) StopAttack();
        return false;
    }
    if (demo) {
        if (timeDemo < Time::Now()) timeDemo = Time::Now() + 5, SuperPowerUp();
        return true;
    }
    const Player_Ingame* ingame = playerIngameScript();
    return (!ingame || ingame->IsAttacking()) && GP_States::IsPlaying() && !stopAttack;
}

void Player_Attack::StartMainCannon(bool atOnce) { timeToShotMainCannon = atOnce ? 0 : Time::Now() + timeRateMainCannon; }

void Player_Attack::StopAttack() {
    stopAttack = true;
    if (Player_Ingame* ingame = playerIngameScript()) ingame->SetIsAttacking(false);
}

void Player_Attack::SkillOn(bool touchAbility) {
    if (Player_Ingame* ingame = playerIngameScript(); ingame && touchAbility) ingame->IsBusy = true;
    StopAttack();
}

void Player_Attack::SkillOff(bool touchAbility) {
    if (Player_Ingame* ingame = playerIngameScript(); ingame && touchAbility) ingame->IsBusy = false;
    StartAttack(false);
}

bool Player_Attack::IsSalvoDue() {
    const double now = Time::Now();
    if (!maincannonActived || now < timeToShotMainCannon) return false;
    const int more = demo ? 0 : GP_Datas::GetNumberAbility(4);
    if (more < 1) return timeToShotMainCannon = now + timeRateMainCannon, true;
    if (now < timeToShotMainCannonDelay) return false;
    constexpr float rateAddMainCannon = 0.2f;
    timeToShotMainCannonDelay = now + rateAddMainCannon;
    if (++turnMainCannonCount > more) turnMainCannonCount = 0, timeToShotMainCannon = now + timeRateMainCannon;
    return true;
}

Vec3 Player_Attack::MuzzlePosition(const Barrel& barrel) const { return node.Position() + barrel.position * node.Scale().x; }

// --- power

void Player_Attack::LevelUp() {
    const int level = Player_Ingame::Level();
    if (demo) Player_Ingame::SetLevel(level + 4 > maxLv() ? 0 : level + 4);
    else if (level < maxLv()) Player_Ingame::SetLevel(level + 1);
}

void Player_Attack::KillEnemy() {
    if (GP_Datas::GetNumberAbility(17) > 0) addPowerPerKill = std::min(addPowerPerKill + Player_Get_Datas::abi17AddPowerPerKill, 2.5f);
}

bool Player_Attack::IsSuperPower() const {
    const Player_Ingame* ingame = playerIngameScript();
    return ingame && ingame->IsPowerUp();
}

void Player_Attack::SuperPowerUp() {
    Player_Ingame* ingame = playerIngameScript();
    if (!ingame) return;
    double& end = ingame->timeToResetSuperPowerUp;
    if (demo) end = Time::Now() + 3;
    else end = std::max(end, Time::Now()) + ingame->timeSuperPowerUp();
    ingame->SetIsPowerUp(true);
    Post<EventID::OnSupperUpStart>();
}

void Player_Attack::CheckResetSuperPowerUp() {
    Player_Ingame* ingame = playerIngameScript();
    if (!ingame || ingame->timeToResetSuperPowerUp >= Time::Now()) return;
    ingame->SetIsPowerUp(false);
    Post<EventID::OnSupperUpEnded>();
    OnResetSuperPowerUp();
}

float Player_Attack::dmgTechItem0() {
    if (ItemRules::GetStatPoints(1, 4) > 0 && Player_Ingame::Level() == maxLv()) return 0.3f;
    return ItemRules::GetStatValue(1, ItemRules::GetStatPoints(1, 3) > 0 ? 3 : 0) / 100;
}

void Player_Attack::GetDeviceAddPowerPercent() {
    addPowerByDevice = addRangeByDevice = addSpeedByDevice = addRateByDevice = addCritByDevice = addPowerPerKill = 0;
    for (int instance : Player_Device_Saved_Datas::GetPlayerDevices(id)) {
        const gear::Device* device = Device_Saved_Data::GetDevice(instance);
        if (!device) continue;
        const float first = Device_Get_Data::GetStatValue1(*device) / 100, second = Device_Get_Data::GetStatValue2(*device) / 100;
        switch (device->Type()) {
            case 2: addPowerByDevice += first, addCritByDevice += second; break;
            case 3: addRangeByDevice += first; break;
            case 4: addRateByDevice += first, addSpeedByDevice += second; break;
        }
    }
}

// --- hits

void Player_Attack::WingHit(const Node* struck, float share) const {
    Obj_Collider* hit = struck ? Obj_Collider::Of(*struck) : nullptr;
    IDamageable* target = hit ? hit->GetIDamageable() : nullptr;
    if (!target) return;
    float damage = IsSuperPower() ? GetWingCannonMaxPowerDamage() : GetWingCannonDamage() * (IsHpBelow30 ? 1 + Player_Get_Datas::AddPowerPercentWhenHpBelow30() : 1);
    damage *= share * (1 + addPowerByDevice + addPowerPerKill);
    if (Random::Float(0, 1) <= addCritByDevice) damage *= 2;
    const IHealth* health = hit->GetIHealth();
    if (health && !Enemy_Datas::IsBosses(hit->GetId()) && health->GetCurrentHealth() < health->GetStartHealth() * 0.3f &&
        Random::Float(0, 1) <= Player_Get_Datas::KillPercentWhenEnemyHpBelow30())
        damage = health->GetStartHealth() - health->GetCurrentHealth();
    target->TakeDamage({damage, {}}, false);
}

float Player_Attack::MainDamage() const {
    return GetMainCannonDamage() * (Random::Float(0, 1) <= Player_Get_Datas::GetMainCannonCritPercent() ? 2.f : 1.f);
}

// --- invisibility

bool Player_Attack::IsInvisible() const { return rank >= 5 && Time::Now() <= timeInvisible; }

bool Player_Attack::SetInvisible() {
    if (rank < 5 || (timeCanInvisible >= 0 && Time::Now() < timeCanInvisible + Player_Get_Datas::TimeCanActiveInvincible)) return false;
    timeCanInvisible = Time::Now();
    timeInvisible = Time::Now() + 2;
    if (Player_Ingame* ingame = playerIngameScript()) {
        ingame->ActiveInvisibleShield();
        invisibleCoroutine.Stop();
        invisibleCoroutine = Start(IEInvisible());
    }
    return true;
}

Routine Player_Attack::IEInvisible() {
    co_await Until([this] { return Time::Now() > timeInvisible; });
    ResetInvisible();
    if (rank == 6) Energy_Shockwave::Release(node.Position() - Vec3{0, 0, 0.5f}, 0);
}

void Player_Attack::ResetInvisible() {
    timeInvisible = -1;
    if (Player_Ingame* ingame = playerIngameScript()) ingame->DeactiveInvisibleShield();
}

}  // namespace orbitfall
