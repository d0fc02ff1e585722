#pragma once

#include "game/bosses/boss_parts.h"

namespace orbitfall {

// A turnip lantern: its eyes burn the ship while four lamps hang from its leaves; then it throws plasma with both hands.
class MiniBoss1_Director : public Director {
public:
    std::vector<BossLaserGun> laserGuns;
    std::array<Ref<Node>, 2> tongs;  // muzzles, left and right
    Own<Node> grin;

    void Appear(const Call<>& appeared) override;

    // --- set off by the clips
    void Lash(bool isRight);         // a hand that is gone leaves it to the grin
    void Cross(bool isRight);

protected:
    void HasAppeared() override { attackRoutine = Start(BossAttackTurn1()); }
    void PartLost(BossPart& lamp) override;
    void TurnEnded(int turn) override;

private:
    Routine BossAttackTurn1();
    Routine BossAttackTurn2();
    void Arm(int turn);
    void LasersOff();
    bool HasHand(bool isRight) const;
    void Spit();
};

}  // namespace orbitfall
