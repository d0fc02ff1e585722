#pragma once

#include "game/bosses/director.h"

namespace orbitfall {

// A gunship that is taken apart from the outside: the guns on its wings, the shields before its bow, the cannon.
class Boss1_Director : public Director {
public:
    // Guns fire while they are shown.
    std::vector<Ref<Node>> gun1Static, gun1Rotate, brl1Rotate;  // brl1Rotate: the two pivots that swing
    Own<Node> gun1Head;
    std::vector<Ref<Node>> gun2Slots, gun3Slots, gun3Static;

    void Appear(const Call<>& appeared) override;
    void OnStop();  // a moment of its last clip: some guns begin anew

protected:
    void HasAppeared() override { attackRoutine = Start(Attack1()); }
    void TurnEnded(int turn) override;

private:
    Routine Attack1();
    Routine Attack2();
    Routine Attack3();
    Routine Die();
    Routine RotateObject(int barrel);
    Routine OffGun1Static(float duration);
    Routine OffGun1Head(float duration);
    Routine OnGun1Static();

    int sweepsDone = 0;
};

}  // namespace orbitfall
