#pragma once

#include "game/bosses/director.h"

namespace orbitfall {

// A corkscrew on its round: it throws up its arms, turns its point to the ship and lets the corks fly.
class MB3_Director : public Director {
public:
    static constexpr int Cork = 80061;
    std::array<Ref<Node>, 2> necks, spoons;  // muzzles, left and right

    // --- set off by the clips
    void Pop();
    void Fling();
    void Twist(int step);

protected:
    void HasAppeared() override { attackRoutine = Start(BossAttack1()); }
    void TurnEnded(int) override;

private:
    Routine BossAttack1();
    bool HasArm(size_t side) const { return allHpParents[side].IsOpen(); }
};

}  // namespace orbitfall
