// What tags say about the letters of a text:
//   <color=gold>..</color>  <color=#ff2d78>  <color=#ff2d7880>  <size=4.8>..</size>  <i>..</i>  <s>..</s>  <sprite=1>  <sprite=icon_key_0>
// They may stay open, or be closed in crossed order. What is no tag is shown as it stands.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/colour.h"

namespace orbitfall {

struct PackedPicture;

struct LetterStyle {
    Colour colour;
    bool hasColour = false, isLeaning = false, isStruck = false;
    float size = 0;                       // in units; 0: the label's
    const PackedPicture* icon = nullptr;  // in place of the letter
    bool operator==(const LetterStyle&) const = default;
};

struct StyledText {
    struct Span {
        int end;  // the first letter behind it
        LetterStyle style;
    };
    std::u16string letters;
    std::vector<Span> spans;  // cover all letters

    explicit StyledText(std::string_view text);
    static constexpr char16_t IconLetter = 0xe000;
};

// The pictures that texts call by a number or name of their own; any other name is that of the picture itself.
class TextIcons {
public:
    static void Set(int number, std::string_view picture);
    static void Set(std::string_view name, std::string_view picture);
    static const PackedPicture* Find(std::string_view numberOrName);
};

}  // namespace orbitfall
