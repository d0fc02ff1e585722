#pragma once

#include "engine/draw/particles.h"
#include "game/bosses/director.h"

namespace orbitfall {

// The cobra's young one, still in its egg. Without the shell it leaps at the ship and breathes venom.
class Boss4_DirectorLite : public Director {
public:
    Own<Node> mouth, lane;       // where it is going to leap
    Own<Particles> venom;

    void Appear(const Call<>& appeared) override;

    // --- set off by the clips
    void Spit();
    void Breathe(bool on) { on ? venom->Play() : venom->Stop(); }

protected:
    void HasAppeared() override { attackRoutine = Start(Attack1()); }
    void TurnEnded(int turn) override;

private:
    Routine Attack1();
    Routine Attack2();
    Routine Leap();
};

}  // namespace orbitfall
