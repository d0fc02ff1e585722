#pragma once

#include <vector>

#include "engine/draw/particles.h"
#include "engine/draw/sprite.h"

namespace orbitfall {

// One of our ships goes: a bright moment, then it breaks along its plates, burns, and its parts tumble away.
class ShipWreck : public Component {
public:
    std::vector<Ref<Sprite>> lights;      // in the colour of its core
    std::vector<Ref<Particles>> sparks;
    Own<Node> fire;
    Own<Node> shade;                      // over the field: nothing else counts now

    // What is drawn there breaks.
    static void Show(const Node& ship, Colour core, bool isShaded);

    void Shown() override;
    void Frame() override;
    void Hidden() override { parts.clear(); }
    void Paint(Painter& painter) override;

private:
    struct Part {
        const PackedPicture* picture;
        Box cut;                          // shares of the picture, from its lower left corner
        Vec2 size, at, way;               // from the middle of the ship
        float angle, spin;
    };
    void Take(const Node& ship, Colour core);
    void Cut(const Sprite& sprite, Vec2 middle);
    Vec2 PlaceOf(const Part& part) const;
    Routine Burn();

    std::vector<Part> parts;
    float time = 0;
};

}  // namespace orbitfall
