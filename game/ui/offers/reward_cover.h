#pragma once

#include "game/data/grant.h"
#include "engine/scene/signal.h"

namespace orbitfall {

// What the player has just got, over the board of that node. It is booked already: this only shows it. A press closes it, and a new VIP
// level is told then:
//   ShowRewards(node, Grant(pack), {*this, &Board_Mine::Refresh});
struct RewardStage {
    float middle = 0.6f;  // of the tiles
    float dusk = 0.86f;   // over the board
    bool hasTitle = true;
};
void ShowRewards(Node& from, const Granted& granted, const Call<>& onClose = {}, const RewardStage& stage = {});

}  // namespace orbitfall
