// Text in the world, in any of the 19 languages.
//   <color=gold>..</color>  <color=#ff2d78>  <size=4.8>  <i>  <sprite=1>  <sprite name="Time">
// Sizes in tags are tenths of a unit. Tags may stay open or be closed in crossed order.
#pragma once

#include <string>
#include <string_view>

#include "engine/draw/painter.h"
#include "engine/draw/text_layout.h"
#include "engine/scene/component.h"

namespace orbitfall {

class Label : public Component {
public:
    enum class Side { Left = -1, Centre = 0, Right = 1 };

    Label() = default;
    explicit Label(std::string_view text, float size = 0.38f) : size(size), text(text) {}

    void SetText(std::string_view newText) { text = newText; }
    const std::string& Text() const { return text; }

    float size = 0.38f;       // letter height in units; 0.26 is the smallest that can be read
    float smallest = 0;       // above 0: shrinks down to this to fit the box
    Vec2 box{};               // width ends lines, height limits them; 0: as large as the text
    Side side = Side::Centre;       // within the box's width, or from the node where there is no box
    bool isHeadline = true;   // titles, buttons and numbers; false: long texts
    bool isLeaning = false;   // titles; only in scripts that lean
    Look look;
    Colour rimColour = Ink;
    float rim = 0.2f;         // the rim, as a share of the size; 0 on panels
    Colour iconTint;
    int order = 0;            // among things of the same depth

    Box Bounds() const;       // of the text, around the node, in units
    bool IsOverflowing() const;  // the box
    void Paint(Painter& painter) override;

private:
    const TextLayout& Layout() const;
    bool IsTooLarge() const;
    void PaintGlyphs(Painter& painter, float pixels, float rimWidth) const;

    std::string text;
    struct Request {  // all that a layout depends on
        std::string text;
        TextStyle style;
        float height = 0, smallest = 0;
        int fonts = 0;
        bool operator==(const Request&) const = default;
    };
    mutable TextLayout layout;
    mutable Request laidOut;
    mutable float usedSize = 0;
    float drawnPixels = 0, wantedPixels = 0;
};

}  // namespace orbitfall
