#pragma once

#include "game/bosses/director.h"

namespace orbitfall {

// A jester whose ruff is made of guns. Now they and the bombs of its cape have their turn, now its hands and the rockets in its bells.
class MB11_Director : public Director {
public:
    static constexpr int Ball = 80168, Club = 80170;
    std::vector<Ref<Node>> allAutoGunPoints, allHandPoints, allWingPoints, allRocketPoints;
    int bltIdAutoGun = 80173, idBltFragment = 80169, idBltAttackRocket = 80172;
    float bltAutoGunDmg = 350, bltFragmentDmg = 350, bltAttackRocketDmg = 400;

protected:
    void HasAppeared() override { attackRoutine = Start(BossAttack()); }
    void TurnEnded(int turn) override;

private:
    Routine BossAttack();
    Routine CallAttack0();  // the ruff
    Routine CallAttack1();  // rockets
    Routine CallAttack2();  // clubs that drop bombs
    Routine CallAttack3();  // balls
    void OnBulletNormalDestroyed(Ref<Node> ball, Vec3 at);
};

}  // namespace orbitfall
