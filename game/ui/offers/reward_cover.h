#pragma once

#include "game/data/grant.h"
#include "engine/scene/signal.h"

namespace orbitfall {

// What the player has just got, over the board of that node. It is booked already: this only shows it. A press closes it, and a new VIP
// level is told then:
//   ShowRewards(node, Grant(pack), {*this, &Board_Mine::Refresh});
void ShowRewards(Node& from, const Granted& granted, const Call<>& onClose = {});

}  // namespace orbitfall
