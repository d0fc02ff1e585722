#pragma once

#include "game/bosses/turn_director.h"

namespace orbitfall {

// A windmill that does not wait for wind. Its sails fire as they turn; without them it rolls out its wheels and grinds.
class MiniBoss2_Attack : public TurnDirector {
public:
    Own<Node> mill;  // between its stones
    void Grind();    // set off by the clips: what it has ground
};

}  // namespace orbitfall
