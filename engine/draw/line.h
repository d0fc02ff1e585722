#pragma once

#include <vector>

#include "engine/draw/painter.h"
#include "engine/draw/picture.h"
#include "engine/scene/component.h"

namespace orbitfall {

// A strip through any number of places, closed at its bends. Its picture points up, from the first place to the last.
class Strip {
public:
    struct Knot {
        Vec2 at;
        float width = 0, opacity = 1;
    };
    std::vector<Knot> knots;
    float repeat = 0;                  // length of one picture, in units; 0: one for the whole strip
    float shift = 0;                   // how far the pictures have slid along it, in units
    void Paint(Painter& painter, const PackedPicture& picture, const Look& look);

private:
    Vec2 SideAt(size_t knot) const;    // across the strip, as long as it is wide there
};

// A beam, a bolt or a rope.
class Line : public Component {
public:
    Line() = default;
    explicit Line(std::string_view pictureName, float width) : picture(&Pictures::Get(pictureName)), width(width) {}

    std::vector<Vec2> points;          // fewer than two: nothing to see
    bool isInWorld = true;             // else they belong to the node
    const PackedPicture* picture = nullptr;
    float width = 0.1f;                // in units
    float widthFactor = 1;             // what clips and rules change
    float repeat = 0, shift = 0;       // as those of a strip
    Look look;
    int order = 0;

    void Paint(Painter& painter) override;

private:
    Strip strip;
};

// The way its node came, fading and thinning towards the end.
class Trail : public Component {
public:
    Trail() = default;
    explicit Trail(std::string_view pictureName, float width, float seconds)
        : picture(&Pictures::Get(pictureName)), width(width), seconds(seconds) {}

    const PackedPicture* picture = nullptr;
    float width = 0.1f;
    float seconds = 0.3f;              // how long a place stays visible
    Look look;
    int order = 0;
    void Clear() { places.clear(); }

    void Shown() override { Clear(); }
    void Late() override;
    void Paint(Painter& painter) override;

private:
    struct Place {
        Vec2 at;
        double time;
    };
    std::vector<Place> places;
    Strip strip;
};

}  // namespace orbitfall
