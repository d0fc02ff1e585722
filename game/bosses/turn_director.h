#pragma once

#include <array>

#include "game/bosses/director.h"

namespace orbitfall {

// A fight told by clips: "Appear", "PreAttack2", "PreAttack3" lead into the turns, "Attack1", "Attack2", "Attack3" loop while they last.
class TurnDirector : public Director {
public:
    int bossLevel = 1;                               // 0: it flees after its first turn, with "RunAway"
    std::array<std::vector<Ref<Node>>, 3> turnGuns;  // stay until their turn is over, whatever part is lost

    void Appear(const Call<>& appeared) override;

protected:
    void HasAppeared() override { attackRoutine = Start(Fight(0)); }
    void TurnEnded(int turn) override;
    virtual void TurnBegins(int) {}
    virtual Routine Fall();

private:
    Routine Fight(int turn);
    Routine RunAway();
};

}  // namespace orbitfall
