#pragma once

#include "game/bosses/director.h"

namespace orbitfall {

// An umbrella that brings its own storm. It only flies and turns: the guns on its ribs do the rest.
class MB10_Director : public Director {
public:
    std::vector<Ref<Node>> allGunAttacks;

    void Appear(const Call<>& appeared) override;

protected:
    void HasAppeared() override { attackRoutine = Start(BossAttack()); }
    void TurnEnded(int turn) override;

private:
    Routine BossAttack();
};

}  // namespace orbitfall
