#pragma once

#include "engine/draw/sprite.h"

namespace orbitfall {

void BuildTitle(Node& under, At at);                    // the game's name in its orbit
void BuildVista(Node& under, float depth = 30);         // the sky, the planet and its light, behind boards
Sprite& VistaSky(Node& under, float depth);             // another sky for the same place

}  // namespace orbitfall
