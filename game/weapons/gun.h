// Ships whose wing guns fire bullets. How many, how fast and how often stands in a table in the .cpp; a ship says where they leave.
#pragma once

#include <span>

#include "engine/motion/clips.h"
#include "game/weapons/player_attack.h"

namespace orbitfall {

class Player_Gun : public Player_Attack {
public:
    Ref<Clips> muzzle;

protected:
    virtual void Volley(int count) = 0;  // what the table says for this power level
    void ReadDatas() override;
    void Tune() override;
    void FireWings() override;

    bool PassesShields() const { return IsSuperPower() && throughShield; }
    void PlayShot() const;               // not too often
    int BulletNow() const;
    // One bullet of the wing guns.
    Bullet_Object* FireBullet(Vec2 from, float angle, float lifetime = 2, int bullet = 0);
    void FireBarrels(std::span<const Barrel> barrels);

    float shotRate = 0, btlSpeed = 0;
    bool throughShield = false;          // a start item's upgrade

private:
    struct Row;
    const Row& OwnRow() const;
    float startShotRate = 0, startBltSpeed = 0, superPowerUpShotRate = 0, superPowerUpBltSpeed = 0;
    int bCount = 0;                      // shots of the burst that have left
};

}  // namespace orbitfall
