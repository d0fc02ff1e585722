#pragma once

#include "engine/scene/node.h"

namespace orbitfall {

class Player_Ability;

// The root of the player's ship with all its parts but the two ships themselves.
Node& BuildPlayerShip(Node& under);

Player_Ability& BuildSkillDemo(Node& under);  // a place from which the skills of drones can be shown outside a battle

void AddPlayerEffects();  // what the ship takes from the pool

}  // namespace orbitfall
