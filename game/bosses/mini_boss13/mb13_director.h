#pragma once

#include "game/bosses/director.h"

namespace orbitfall {

// The waning moon in its nightcap. It spits, throws slivers of itself that fly their rounds, and stars cross the ship's way.
class MB13_Director : public Director {
public:
    static constexpr int Boomerang = 90063, Column = 90064, Row = 90065;
    std::vector<Ref<Node>> allGunAttacks;         // fire while they are shown
    std::vector<Ref<Node>> pointAttack1, pointAttack2;
    std::array<Ref<Node>, 2> pointAttack1Fast;    // where slivers leave, in turn
    std::vector<FlightPath> allPathBoomerang;
    int bltAttack1 = 80206, bltAttack2 = 80205;
    float damageBltAttack = 400, damageBltAttack2 = 350;

    void Appear(const Call<>& appeared) override;

protected:
    void HasAppeared() override { attackRoutine = Start(BossAttack()); }
    void TurnEnded(int turn) override;

private:
    Routine BossAttack();
    Routine IEAttack1();
    Routine IEAttack2();
    Routine IEMoveBoomerang(FlightPath pathMove, Ref<Node> boomerang);
    Routine IEAttackBoomerangRandom();
    void ShootFan(const Node& muzzle);
    void ShowHazard(bool isColumn);
};

}  // namespace orbitfall
