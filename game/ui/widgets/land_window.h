#pragma once

#include <vector>

#include "engine/draw/painter.h"
#include "engine/draw/picture.h"
#include "engine/scene/component.h"

namespace orbitfall {

// Grounds of the map beside each other, seen through a window with cut corners. Boards show with it where battles lead.
class LandWindow : public Component {
public:
    LandWindow(Vec2 size, std::vector<std::string_view> lands);

    Vec2 size;
    std::vector<const PackedPicture*> lands;
    float lean = 0;    // how far the lines between them go to the left on their way down
    float drift = 0;   // how far neighbours have slid against each other
    float foot = 0;    // height of the dark in which a text can stand
    float veil = 0;    // the night over all of it
    Colour night = Ink;
    float dawn = 0;    // the part from the left that the night has left
    Colour edge = Gold;

    void Paint(Painter& painter) override;

private:
    float LineAt(size_t land, float height) const;  // between it and the one before
    void PaintLands(Painter& painter, float low, float high) const;
    void PaintNight(Painter& painter, float low, float high) const;
    void PaintPiece(Painter& painter, const PackedPicture& picture, const Box& place, const Box& part, Colour tint) const;
    void PaintLine(Painter& painter, std::initializer_list<Vec2> points, Colour colour, float width) const;
    float Inset(float height) const;                // of the cut corners
};

}  // namespace orbitfall
