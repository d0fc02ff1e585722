// Text in the world, in any of the 19 languages. It may hold colours, sizes and icons; see text_tags.h.
// Sizes in tags are tenths of a unit: <size=4.8> is as large as a label of size 0.48.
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

    void SetText(std::string_view newText);
    const std::string& Text() const { return text; }

    float size = 0.38f;       // font size in units; 0.26 is the smallest that can be read
    float smallest = 0;       // above 0: shrinks down to this to fit the box
    Vec2 box{};               // width ends lines, height limits them; 0: as large as the text
    Side side = Side::Centre; // within the box's width; without one, Left begins and Right ends at the node
    bool isHeadline = true;   // titles, buttons and numbers; false: long texts
    bool isLeaning = false;   // titles; only in scripts that lean
    Look look;
    Colour foot{0, 0, 0, 0};  // titles run into this colour towards their feet
    Colour rimColour = Ink;
    float rim = 0.2f;         // the rim, as a share of the size; 0 on panels
    Colour iconTint;
    int order = 0;            // among things of the same depth
    int shownLetters = -1;    // of a text that types itself; -1: all

    int LetterCount() const { return Layout().letters; }  // without tags
    int LineCount() const { return Layout().lines; }
    Box Bounds() const { return Layout().bounds; }        // of the text, around the node, in units
    bool IsOverflowing() const { return Layout().isOverflowing; }  // the box
    int LetterBehind(float x) const { return Layout().LetterBehind(x); }
    void Paint(Painter& painter) override;

private:
    enum class Part { Rim, Letters, Feet };
    const TextLayout& Layout() const;
    bool IsVisible(const Painter& painter) const;
    void PaintPart(Painter& painter, Part part, bool isStill) const;
    void PaintStrikes(Painter& painter) const;

    std::string text;
    mutable TextLayout layout;
    mutable TextStyle laidOut;
    mutable int language = 0;     // that of the layout; 0: there is none yet
    float drawnScale = 0;         // pixels for one unit, in the pictures of the letters
    Vec3 lastPlace{};             // in the last picture, with its scale
};

}  // namespace orbitfall
