// From a text with tags to glyphs in their places.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/colour.h"
#include "engine/vectors.h"

namespace orbitfall {

struct PackedPicture;

struct PlacedGlyph {
    int face = 0, glyph = 0;
    Vec2 pen;                         // in units, from the text's centre
    float size = 0;                   // letter height in units
    bool hasColour = false, isLeaning = false;
    Colour colour;
    const PackedPicture* icon = nullptr;    // in place of a letter
};

struct TextStyle {
    float size = 0.38f;
    float width = 0;                  // lines end there; 0: only where the text says so
    float side = 0;                   // -1 left, 0 centred, 1 right
    bool isHeadline = true;
    bool operator==(const TextStyle&) const = default;
};

struct TextLayout {
    std::vector<PlacedGlyph> glyphs;
    Box bounds;
    int lines = 0;
    static TextLayout Of(std::string_view text, const TextStyle& style);
};

// The pictures that texts call by <sprite=3> or <sprite name="Time">.
class TextIcons {
public:
    static void Set(int number, std::string_view picture);
    static void Set(std::string_view name, std::string_view picture);
    static const PackedPicture* Find(std::string_view numberOrName);
};

std::u32string Decoded(std::string_view utf8);  // what is no letter becomes U+FFFD
std::string Encoded(const std::u32string& text);
std::string UpperCase(std::string_view utf8);   // leaves tags and placeholders as they are

}  // namespace orbitfall
