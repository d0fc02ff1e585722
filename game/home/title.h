#pragma once

#include "engine/scene/node.h"

namespace orbitfall {

void BuildTitle(Node& under, At at);                    // the game's name in its orbit
void BuildVista(Node& under);                           // the sky, the planet and its light, behind boards
void BuildBigShip(Node& under, std::string_view ship, At at, float scale, Vec2 nozzle);  // as in the hangar

}  // namespace orbitfall
