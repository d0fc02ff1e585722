#pragma once

#include "engine/draw/sprite.h"

namespace orbitfall {

// The dress of a ship: skins 1 to 5 come with its ranks.
class ShipSkin : public Component {
public:
    std::string name;  // of its pictures
    Own<Sprite> body;
    void Wear(int skin);
};

// Longer while the ship rises.
class ShipFlame : public Component {
public:
    void Frame() override;

private:
    float lastY = 0, length = 1;
};

}  // namespace orbitfall
