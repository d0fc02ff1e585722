// From a text with tags to glyphs in their places.
#pragma once

#include <string_view>
#include <vector>

#include "engine/colour.h"
#include "engine/vectors.h"

namespace orbitfall {

struct PackedPicture;

struct PlacedGlyph {
    int letter = 0;                       // its place in the text without tags
    int face = 0, glyph = 0;
    Vec2 pen;                             // on the line, in units
    float size = 0;                       // font size in units
    bool hasColour = false, isLeaning = false;
    Colour colour;
    const PackedPicture* icon = nullptr;  // in place of a letter
    bool isRightToLeft = false;
};

struct TextStyle {
    float size = 0.38f;
    float smallest = 0;                   // above 0: all letters shrink alike, until the text fits or the size is down to this
    Vec2 box{};                           // its width ends lines, its height limits them; 0: no limit
    int side = 0;                         // -1 left, 0 centred, 1 right; of the box, or from the middle if it has no width
    bool isHeadline = true, isLeaning = false;
    bool operator==(const TextStyle&) const = default;
};

// Centred at (0, 0) from top to bottom.
struct TextLayout {
    std::vector<PlacedGlyph> glyphs;
    std::vector<Box> strikes;             // through what no longer holds, at most one a line
    Box bounds;
    int letters = 0, lines = 0;
    bool isOverflowing = false;

    int LetterBehind(float x) const;      // the first one that a line of text would push on, if something came in there

    static constexpr float CapitalHeight = 0.72f, IconHeight = 1.15f;  // in font sizes
    static TextLayout Of(std::string_view text, const TextStyle& style);
};

}  // namespace orbitfall
