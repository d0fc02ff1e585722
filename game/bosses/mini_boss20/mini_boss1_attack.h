#pragma once

#include "game/bosses/turn_director.h"

namespace orbitfall {

// A frog king on a lily pad. Its buds blow bubbles; without them it blows up its cheeks.
class MiniBoss1_Attack : public TurnDirector {
public:
    std::array<Own<Node>, 4> buds;
    std::array<Own<Node>, 2> cheeks;

    // --- set off by the clips
    void Bubbles(int bud);
    void Splash();  // it has landed: a ring runs over the water
    void Blow(bool isRight) { Start(Stream(isRight)); }

private:
    Routine Stream(bool isRight);
};

}  // namespace orbitfall
