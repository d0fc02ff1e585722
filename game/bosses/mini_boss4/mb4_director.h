#pragma once

#include "game/bosses/director.h"

namespace orbitfall {

// The rat king: it claws, and its tails come out of the walls.
class MB4_Director : public Director {
public:
    struct Tail {
        Ref<Node> node, hit, lane;  // lane: shows where it is going to lie
        bool isOut = false;
    };
    struct LaunchPoint {
        Vec2 end;                   // where it comes to rest, in the field
        float angle;
    };
    std::vector<Tail> allTails;
    std::vector<std::vector<LaunchPoint>> parentPoints;  // sets, one point for each tail
    std::array<Ref<Node>, 2> paws;
    Own<Node> mouth;

    void Appear(const Call<>& appeared) override;

    // --- set off by the clips
    void Claw(bool isRight);
    void OnStartTails();
    void OnEndTails();

protected:
    void HasAppeared() override { attackRoutine = Start(Fight()); }
    void TurnEnded(int) override;

private:
    Routine Fight();
    Routine StartTails();
    Routine MoveObject(size_t tail);
    Routine DrawBack(size_t tail);
    void PullIn(size_t tail);
    void TailDie(Ref<Node> hit);
    Vec2 StartOf(size_t tail) const;

    size_t crtIndex = 0;            // the set of this attack
    int countTailDie = 0;
};

}  // namespace orbitfall
