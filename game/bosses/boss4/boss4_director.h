#pragma once

#include "game/bosses/boss4/boss4_weapons.h"
#include "game/bosses/director.h"

namespace orbitfall {

// A king cobra between two small snakes. He loses his guns, his crown and his voice; then his hood falls, and the small ones fight.
class Boss4_Director : public Director {
public:
    Own<Node> turretAttackScript;                 // sweeps the small ones while it is shown
    Own<Boss4_BigLaser> bigLaser;
    std::array<std::string_view, 2> objShield;    // the hood

    void Appear(const Call<>& appeared) override;
    void Hidden() override;

    // --- set off by the clips
    void OnBigPlasma();
    void OffBigPlasma();

protected:
    void HasAppeared() override { attackRoutine = Start(Attack(0)); }
    void PartLost(BossPart& part) override;
    void TurnEnded(int turn) override;

private:
    Routine Attack(int turn);
    Ref<AudioSource> sfxLaser;
};

}  // namespace orbitfall
