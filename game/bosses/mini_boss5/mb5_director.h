#pragma once

#include "game/bosses/director.h"
#include "game/bosses/mini_boss5/boss_plasma_beam.h"

namespace orbitfall {

// A merry-go-round. Its horses and lamps ride out on two rings; when they are back it whirls through the field with its poles alight.
class MB5_Director : public Director {
public:
    struct Child {
        size_t part;            // its life
        Ref<Node> seat, shield;
        Vec2 point;             // on its ring, before that turns
        float out = 0;          // 0 under the roof, 1 at its point
        bool isCalled = false, isLost = false;
    };
    std::vector<Child> class1Childs;  // horses: they fire
    std::vector<Child> class2Childs;  // lamps: they hold shields
    std::vector<Ref<Node>> circle1, circle2;
    Own<Node> bodyRotate;             // the roof
    Own<Node> class0Gun1;
    std::vector<Ref<Boss_PlasmaBeam>> allPlasmaBeams;

    void Appear(const Call<>& appeared) override;
    void Frame() override;

protected:
    void HasAppeared() override { attackRoutine = Start(MainAttackThread()); }
    void PartLost(BossPart& part) override;
    void TurnEnded(int turn) override;

private:
    Routine MainAttackThread();
    Routine SpinDown();
    Routine OpenCircles();
    Routine ShowChilds();
    Routine HideChilds();
    Routine MoveAttackLasers();
    void ActivePlasmaBeams(bool active);
    void Ride(Child& child);
    void SendIn(Child& child);
    void TurnCircle(const std::vector<Ref<Node>>& circle, float& size, float speed) const;
    template <class F>
    void ForEachChild(F f);

    float speedRotate = 0, turned = 0;
    float circle1Size = 0, circle2Size = 0;
    bool areCirclesOpen = false;
    bool isBroken = false;            // all fly off
};

}  // namespace orbitfall
