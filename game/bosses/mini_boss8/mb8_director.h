#pragma once

#include "game/bosses/mini_boss7/mb7_director.h"

namespace orbitfall {

// Its jaw aims, and beams cross the field where the ship is.
class MB8_Director : public MB7_Director {
public:
    Own<Node> gunRandomBigCenter;           // the muzzle of the fans
    std::vector<Ref<Node>> bltPoints;
    int bltIdFan = 80112, bltIdSteam = 80113;

protected:
    void HasAppeared() override;

private:
    Routine BossAttack1();
    Routine BossAttack2();
    Routine AttackCall();
    void ResetAim();
    void ShootFan();
};

}  // namespace orbitfall
