#pragma once

#include <array>

#include "game/bosses/director.h"
#include "game/bullets/bullets.h"

namespace orbitfall {

// A war elephant: the trunk sprays, guns beside the ears aim, the tusks burn, and there is a battery on its back. Trunk and guns
// keep their own time.
class MB15_Director : public Director {
public:
    Ref<Node> pointAttack1;                               // the trunk
    std::vector<Ref<Enemy_LookAtPlayer>> allGunRotate;
    std::vector<Ref<Node>> handGunAuto, handBigGun;       // muzzles
    std::vector<Ref<Node>> laserGuns;
    Ref<Node> mixGunPoint1;                               // its children are muzzles, like those of the next
    std::array<Ref<Node>, 2> allMixGunPoint2;
    std::array<int, 2> bltMixGun2{80217, 80218};
    int bltAttack1 = EnemyBullet::Orb, bltGunAuto = 80212, bltBigGun = 80213;
    float damageBltAttack1 = 350, damageBltGunAuto = 600, damageBltBigGun = 800, damageBltMix2 = 450;

    void Appear(const Call<>& appeared) override;

protected:
    void HasAppeared() override { attackRoutine = Start(BossAttack()); }
    void TurnEnded(int turn) override;

private:
    Routine BossAttack();
    Routine IEAttack1();
    Routine IEControlHandGun();
    Routine IEGunAutoAttack();
    Routine IEBigGunAttack();
    Routine IEMixGun();
    Routine IEMixGunAttack1();
    Routine IEMixGunAttack2();
    void Shoot(int bullet, const Node& muzzle, float spread, float speed, float damage) const;
};

}  // namespace orbitfall
