// Faces of letters, shaped and drawn glyph by glyph; which ones serve a text depends on the language.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/vectors.h"

namespace orbitfall {

enum class Script : unsigned char { Latin, Vietnamese, Arabic, Thai, Japanese, Korean, Chinese };  // of a language

struct ShapedGlyph {
    int glyph;
    int cluster;   // the character it belongs to
    Vec2 advance;  // in shares of the letter height
    Vec2 offset;
};

// A glyph's picture on a text page, drawn for one size.
struct GlyphPicture {
    int page = -1;  // -1: nothing to see, such as a space
    Box area;       // in texels
    Vec2 low;       // lower left corner from the pen, in texels
};

class Fonts {
public:
    static void SetScript(Script script);  // those of the current language come first
    static Script CurrentScript();
    static int Version();                  // changes with the script: texts are laid out anew

    // The first face that has all of these letters; -1 if none has.
    static int FaceFor(std::u32string_view letters, bool isHeadline);
    static void Shape(int face, const std::u32string& text, int first, int count, bool isRightToLeft, std::vector<ShapedGlyph>& out);

    // `pixels` is the letter height, `rim` the width of a line around the shape.
    static const GlyphPicture& Draw(int face, int glyph, float pixels, float rim);
    static void BeginPicture();  // makes room on the pages, never in the middle of a picture
    static int DrawnGlyphs();
};

}  // namespace orbitfall
