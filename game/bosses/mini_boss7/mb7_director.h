#pragma once

#include "game/bosses/boss_parts.h"

namespace orbitfall {

// A crab on a path of its own: claws that fire, and a jaw that bites whenever a clip says so.
class MB7_Director : public Director {
public:
    std::vector<Ref<Node>> allGunAttacks1;  // fire while they are shown
    Own<Gun_Attack> gunBigCenter;           // its first child is the muzzle
    float burst = 0;                        // damage of the pieces in which its shot ends

    void Appear(const Call<>& appeared) override;
    void Bite();
    void Burst(Vec3 at);

protected:
    void HasAppeared() override { attackRoutine = Start(BossAttack1()); }
    void TurnEnded(int turn) override;
    Routine Opening();                      // it can be hurt from now on, and takes its path

private:
    Routine BossAttack1();
};

// All of a crab but its attacks.
struct Crab {
    std::string_view figure;
    std::span<const Vec2> path;
    std::initializer_list<float> clawShots;  // their angles
    BossGun claw, jaw;
    float health = 950000;
};
Skeleton& BuildCrab(MB7_Director& boss, const Crab& crab);

}  // namespace orbitfall
