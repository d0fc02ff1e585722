#pragma once

#include "engine/scene/node.h"

namespace orbitfall {

void BuildTitle(Node& under, At at);                    // the game's name in its orbit
void BuildVista(Node& under, float depth = 30);         // the sky, the planet and its light, behind boards

}  // namespace orbitfall
