#pragma once

#include "engine/draw/painter.h"
#include "engine/draw/picture.h"
#include "engine/scene/component.h"

namespace orbitfall {

class Sprite : public Component {
public:
    enum Fit { Stretch, Tile, Crop };  // what a size other than the picture's own does; borders never stretch

    Sprite() = default;
    explicit Sprite(std::string_view pictureName, Vec2 size = {}) : picture(&Pictures::Get(pictureName)), size(size) {}

    const PackedPicture* picture = nullptr;  // none: nothing is drawn
    Vec2 size{};                       // in units, apart from the node's scale; 0: the picture's own
    Fit fit = Stretch;                 // Crop keeps the lower left part, in its place
    Look look;
    int order = 0;                     // among things of the same depth
    Vec2 shift{};                      // how far the picture has slid inside its frame, in units, with Tile
    bool isFlipped = false;            // upside down
    Vec2 anchor{-1, -1};               // where the node is, as a share of the size from the lower left; -1: the picture's pivot

    Vec2 Size() const { return size == Vec2{} && picture ? picture->size : size; }
    Box Bounds() const;                // around the node, in its units
    void Paint(Painter& painter) override;

private:
    void PaintNine(Painter& painter, Quad& quad) const;
    void PaintTiles(Painter& painter, Quad& quad) const;
};

// Shows what hangs below its node only inside, or outside, a rectangle around the node.
class ClipArea : public Component {
public:
    explicit ClipArea(Vec2 size = {}, Vec2 offset = {}) : size(size), offset(offset) {}
    Vec2 size, offset;
    bool isOutside = false;
    Box Area() const;  // in the world
    void Paint(Painter& painter) override { painter.ClipBelow(Area(), isOutside); }
};

}  // namespace orbitfall
