#pragma once

#include "engine/draw/sprite.h"

namespace orbitfall {

// The dress of a ship: skins 1 to 5 come with its ranks.
class ShipSkin : public Component {
public:
    std::string name;  // of its pictures
    Own<Sprite> body;
    Ref<Sprite> ring;  // of the one ship that has one
    void Wear(int skin);
    void WearAs(const ShipSkin& other) { body->picture = other.body->picture; }  // a copy of that ship
    Colour Core() const;  // of its light
};

// Where a ship's flames burn: beside its middle, and below it.
Vec2 NozzleOf(int ship);

// Longer while the ship rises.
class ShipFlame : public Component {
public:
    void Shown() override { lastY = node.Position().y, length = 1; }
    void Frame() override;

private:
    float lastY = 0, length = 1;
};

// Hull, flames and the clips by which a ship steers, comes and goes.
Node& BuildHull(Node& node, int ship);

}  // namespace orbitfall
