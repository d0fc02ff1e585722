#pragma once

#include "game/bosses/director.h"
#include "game/bullets/bullets.h"

namespace orbitfall {

// A wading bird that strides from place to place. Its clips switch its weapons on and off; the beak's laser is theirs alone.
class MB16_Director : public Director {
public:
    static constexpr int Slash = 80230;

    Ref<Node> laser;
    std::vector<Ref<Node>> allAutoGunPoints, allRocketBarrels;
    Ref<Node> pointBigShoot;
    int idBulletAutoGun = EnemyBullet::Needle, idBulletRocket = 80091, idBulletbigShoot = Slash;
    float dmgBulletAuto = 300, dmgBulletRocket = 400, dmgBulletBig = 500;

    void Appear(const Call<>& appeared) override;

    // --- moments of its clips
    void OnStartAutoGun() { Begin("AutoGun", IEAutoGunAttack()); }
    void OnStopAutoGun() { EndAttack("AutoGun"); }
    void OnStartRocketAttack() { Begin("Rocket", IEAutoRocketAttack()); }
    void OnStopRocketAttack() { EndAttack("Rocket"); }
    void OnAttackBigShoot();

protected:
    void HasAppeared() override { attackRoutine = Start(IEAttack()); }
    void TurnEnded(int turn) override;

private:
    Routine IEAttack();
    Routine StrideTo(Vec2 place, float speed);
    Routine IEAutoGunAttack();
    Routine IEAutoRocketAttack();
};

}  // namespace orbitfall
