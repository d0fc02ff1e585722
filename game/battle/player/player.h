#pragma once

#include "engine/scene/node.h"

namespace orbitfall {

// The root of the player's ship with all its parts but the two ships themselves.
Node& BuildPlayerShip(Node& under);

void AddPlayerEffects();  // what the ship takes from the pool

}  // namespace orbitfall
