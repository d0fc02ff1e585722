#pragma once

#include "engine/draw/line.h"
#include "game/bosses/director.h"
#include "game/bosses/mini_boss6/mb6_units.h"

namespace orbitfall {

// An iron hen. First it hatches a hole in the sky, which two nurses feed and two eggs guard; then its chicks dive at the ship.
class MB6_Director : public Director {
public:
    struct Helper {
        Ref<Node> node;
        Vec2 point;                                // in the field
        Ref<Line> line = nullptr;                  // of a nurse: feeds the hole
    };
    Own<Node> parentAlls;                          // holds what does not fly with the hen
    std::vector<Helper> allChildBuff, allChildAttack;
    Own<Node> blackHole;
    std::vector<Ref<Node>> allClass1Guns;          // fire while the hole is there
    Own<MB6_GunBurst> eggs;
    Own<Node> gunSine;
    Own<Node> parentChildDfPoints;                 // the ring, which turns
    std::vector<Ref<MB6_ChildDirector>> allChildDirector;

    void Appear(const Call<>& appeared) override;
    void Frame() override;

protected:
    void HasAppeared() override { attackRoutine = Start(CallChilds()); }
    void PartLost(BossPart& part) override;
    void TurnEnded(int turn) override;

private:
    Routine CallChilds();
    Routine CallOut(std::vector<Helper> helpers);
    Routine LeaveHole();
    Routine CallChild2();
    Routine ControlChildAttack(int index);
    int PickChild() const;                         // none: -1
    std::array<int, 2> listIndexOld{};             // whom each of the two has sent last
};

}  // namespace orbitfall
