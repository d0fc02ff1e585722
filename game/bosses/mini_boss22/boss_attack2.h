#pragma once

#include "game/bosses/turn_director.h"

namespace orbitfall {

class Particles;

// A furnace bull. Bells ring on its yoke, first on one side, then on the other; without them it stamps and breathes fire.
class Boss_Attack2 : public TurnDirector {
public:
    std::array<Own<Particles>, 2> fireParticles;  // in the nostrils
    std::array<Own<Node>, 2> horns;               // their tips

    // --- set off by the clips
    void Chime(int bell);
    void Gore() { Begin("horns", Horns()); }
    void Stamp(bool isRight);
    void Blow(int nostrils);                      // a bit for each
    void Quench();
    void CallSoundDie();
    void BossDefeatEffect();

protected:
    void TurnBegins(int turn) override;
    void TurnEnded(int turn) override;
    Routine Fall() override;

private:
    Routine Horns();
    Routine FireAttack();
};

}  // namespace orbitfall
