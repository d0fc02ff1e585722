#pragma once

#include "game/bosses/boss_attack_types.h"
#include "game/bosses/director.h"

namespace orbitfall {

// A boss of three rounds that are lists of clips; the clips call its attacks by name.
class Boss_AttackPhases : public Director {
public:
    struct Round {
        std::string_view mix;                  // what it begins with
        std::vector<std::string_view> clips;
        bool isRandom = false;                 // any of them next, also the same again; but it rests only once
        std::vector<std::string_view> ends;    // one of these after the last
    };
    Own<Boss_AttackTypes> attackTypes;
    std::array<Round, 3> rounds;
    float damage = 350;                        // of all its bullets

    void Appear(const Call<>& appeared) override;
    void Hidden() override;

protected:
    void HasAppeared() override { attackRoutine = Start(IEAttackRound(0)); }
    void TurnEnded(int turn) override;

private:
    Routine IEAttackRound(int round);
};

}  // namespace orbitfall
