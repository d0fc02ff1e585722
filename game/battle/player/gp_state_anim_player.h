#pragma once

#include "game/battle/field/player_interfaces.h"

namespace orbitfall {

// Passes poses on to the ship, except while it turns into the other one.
class GP_StateAnimPlayer {
public:
    void Init(Node& player) { ship = player; }
    void SetStateAnimationPlayer(StateAnimationPlayer state, float timescale) const;

private:
    Ref<Node> ship;
};

}  // namespace orbitfall
