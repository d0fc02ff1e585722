/*
 * Splits a tagged text into UTF-16 letters and spans of one style each, and keeps the table of
 * icon names that sprite tags ask first. TagReader runs in the StyledText constructor: from left
 * to right, tags change its stacks and counters, and what lies between them gets the style that
 * holds at that moment. The table is shared, so a name has to be set before a text with it is
 * read.
 */
#include "engine/draw/text_tags.h"

#include <algorithm>
#include <cstdlib>
#include <map>

#include "engine/draw/picture.h"
#include "engine/draw/text_language.h"

namespace orbitfall {

static std::map<std::string, std::string, std::less<>> textIcons;

void TextIcons::Set(int number, std::string_view picture) { Set(std::to_string(number), picture); }
void TextIcons::Set(std::string_view name, std::string_view picture) { textIcons[std::string(name)] = picture; }
const PackedPicture* TextIcons::Find(std::string_view name) {
    const auto found = textIcons.find(name);
    return found == textIcons.end() ? Pictures::Find(name) : &Pictures::Get(found->second);
}

// Each kind of tag has a stack of its own, so the order in which they are closed does not matter.
class TagReader {
public:
    explicit TagReader(StyledText& out) : out(out) {}

    void Read(std::string_view text) {
        while (!text.empty()) {
            const size_t end = text[0] == '<' ? text.find('>') : text.npos;
            if (end != text.npos && Apply(text.substr(1, end - 1))) {
                text.remove_prefix(end + 1);
                continue;
            }
            // Searching from 1 passes over a '<' that opened no tag, so each round uses up at
            // least one character: "a<b" gives "a", then "<b".
            const size_t next = std::min(text.find('<', 1), text.size());
            Add(Utf16(text.substr(0, next)), nullptr);
            text.remove_prefix(next);
        }
    }

private:
    // False if it is no tag.
    bool Apply(std::string_view tag) {
        const std::string_view name = tag.substr(0, tag.find_first_of("= "));
        // Without '=' find gives npos, and npos + 1 wraps to 0, which keeps substr in range.
        std::string_view value = tag.substr(std::min(tag.size(), tag.find('=') + 1));
        if (name.size() == tag.size()) value = {};
        if (value.size() > 1 && value.front() == '"' && value.back() == '"') value = value.substr(1, value.size() - 2);
        // Closing tags never take a count below 0. From the test for an empty value on, a tag
        // needs one: a bare size stays in the text, while size=4.8 pushes 0.48 units.
        if (tag == "i") ++leaning;
        else if (tag == "/i") leaning = std::max(0, leaning - 1);
        else if (tag == "s") ++struck;
        else if (tag == "/s") struck = std::max(0, struck - 1);
        else if (tag == "/color") Pop(colours);
        else if (tag == "/size") Pop(sizes);
        else if (value.empty()) return false;
        else if (name == "color") colours.push_back(ReadColour(value));
        else if (name == "size") sizes.push_back(std::clamp(std::strtof(std::string(value).c_str(), nullptr) / 10, 0.f, 10.f));
        else if (name == "sprite") AddIcon(value);
        else return false;
        return true;
    }

    template <class T>
    static void Pop(std::vector<T>& stack) {
        if (!stack.empty()) stack.pop_back();
    }

    Colour ReadColour(std::string_view text) const {
        static const std::pair<std::string_view, uint32_t> names[] = {
            {"white", 0xffffff}, {"black", 0x0d0b1f}, {"red", 0xff5a5a}, {"green", 0x4dffb0}, {"blue", 0x74cbff}, {"yellow", 0xffe070},
            {"orange", 0xff9d2a}, {"gold", 0xffb01f}, {"purple", 0xc8a0ff}, {"grey", 0xaab6ea}, {"gray", 0xaab6ea}};
        for (const auto& [name, value] : names)
            if (text == name) return Colour(value);
        char* end = nullptr;
        const std::string digits(text.substr(1));
        const auto value = uint32_t(std::strtoul(digits.c_str(), &end, 16));
        // A colour that cannot be read repeats the one that holds. It is pushed all the same, so
        // that its closing tag does not pop another's.
        if (text[0] != '#' || *end || (digits.size() != 6 && digits.size() != 8)) return colours.empty() ? Colour() : colours.back();
        return digits.size() == 6 ? Colour(value) : Colour(value >> 8, float(value & 255) / 255);
    }

    void AddIcon(std::string_view name) {
        // An unknown name leaves no letter, yet its tag is used up.
        if (const PackedPicture* icon = TextIcons::Find(name)) Add(std::u16string(1, StyledText::IconLetter), icon);
    }

    void Add(const std::u16string& letters, const PackedPicture* icon) {
        const Colour colour = colours.empty() ? Colour() : colours.back();
        const LetterStyle style{colour, !colours.empty(), leaning > 0, struck > 0, sizes.empty() ? 0 : sizes.back(), icon};
        out.letters += letters;
        // An icon opens a span even if the last one has the same style; other letters of an
        // unchanged style lengthen the last span.
        if (out.spans.empty() || icon || out.spans.back().style != style) out.spans.push_back({0, style});
        out.spans.back().end = int(out.letters.size());
    }

    StyledText& out;
    std::vector<Colour> colours;
    std::vector<float> sizes;
    int leaning = 0, struck = 0;
};

StyledText::StyledText(std::string_view text) { TagReader(*this).Read(text); }

}  // namespace orbitfall
