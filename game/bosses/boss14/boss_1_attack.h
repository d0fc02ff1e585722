#pragma once

#include "game/bosses/turn_director.h"

namespace orbitfall {

// A jousting beetle. All that it throws are lances: small ones from its wings, walls of shields, and at last itself.
class Boss_1_Attack : public TurnDirector {
public:
    std::array<Own<Node>, 2> shields;   // where their walls begin, left and right
    Own<Node> tip;                      // of the lance

    // --- set off by the clips
    void Flap() { animatorParent->Play("Beat", 1); }
    void Tilt(int gun);                 // a lance from the wing
    void Wall(bool isRight);
    void Thrust();
    void TakeAim() { Start(Ride()); }

protected:
    void PartLost(BossPart& part) override;

private:
    Routine Ride();
    void Lance(Vec2 from, float way, int rows, float speed) const;
};

}  // namespace orbitfall
