#pragma once

#include "game/bosses/director.h"

namespace orbitfall {

class Gun_Attack;

// A crab on a path of its own: claws that fire, a jaw that aims, and beams across the field where the ship is.
class MB8_Director : public Director {
public:
    std::vector<Ref<Node>> allGunAttacks1;  // fire while they are shown
    Own<Gun_Attack> gunBigCenter;           // its first child is the muzzle
    Own<Node> gunRandomBigCenter;           // the muzzle of the fans
    std::vector<Ref<Node>> bltPoints;
    int bltIdFan = 80112, bltIdSteam = 80113;

    void Appear(const Call<>& appeared) override;

protected:
    void HasAppeared() override;
    void TurnEnded(int turn) override;

private:
    Routine BossAttack1();
    Routine BossAttack2();
    Routine AttackCall();
    void Bite();
    void ResetAim();
    void ShootFan();
};

}  // namespace orbitfall
