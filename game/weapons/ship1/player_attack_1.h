#pragma once

#include "game/weapons/player_attack.h"

namespace orbitfall {

// Dense volleys straight ahead, and a cannon that sends missiles after the nearest enemies from rank S on.
class Player_Attack_1 : public Player_Attack {
public:
    std::array<Own<Node>, 4> mainCannonPoints;  // the ways that missiles leave

    float GetWingCannonDamage() const override;
    float GetWingCannonMaxPowerDamage() const override { return GetWingCannonDamage() * 0.9f; }
    void StartAttack(bool isStart) override;
    void ResumeAttack() override { SetLevelDatas(); }
    void LevelUp() override;
    void SuperPowerUp() override;
    void OnResetSuperPowerUp() override { SetLevelDatas(); }
    void Shown() override;
    void Frame() override;

protected:
    void ReadDatas() override;

private:
    void SetLevelDatas();
    void SetSuperRates() { shotRate = superPowerUpShotRate, btlSpeed = superPowerUpBltSpeed; }
    void FireVolley(int shots, int idBullet);
    void FireMainCannon();
    Ref<Node> NearestTarget() const;
    void OnBulletNormalCollided(Ref<Node> struck, Vec3) { WingHit(struck.Get()); }
    void OnBulletMainCannonCollided(Ref<Node> struck, Vec3) { MainHit(struck.Get()); }
    void OnMissileCollided(Ref<Node> struck, Vec3) { MainHit(struck.Get(), 5); }

    float startShotRate = 0, startBltSpeed = 0, superPowerUpShotRate = 0, superPowerUpBltSpeed = 0;
    float shotRate = 0, btlSpeed = 0, angleDelta = 0;
    int numberNormal = 0, bCount = 0;
    bool throughShield = false;
    double timeToShot = 0, timeToBarrelShot = 0, timeToPlaySound = 0;
};

}  // namespace orbitfall
