#include "engine/draw/text_layout.h"

#include <fribidi.h>

#include <algorithm>
#include <map>

#include "engine/draw/font.h"
#include "engine/draw/picture.h"

namespace orbitfall {

// --- letters

std::u32string Decoded(std::string_view text) {
    std::u32string out;
    for (size_t i = 0; i < text.size();) {
        const unsigned char first = static_cast<unsigned char>(text[i]);
        const int more = first < 0x80 ? 0 : first >> 5 == 6 ? 1 : first >> 4 == 14 ? 2 : first >> 3 == 30 ? 3 : -1;
        char32_t letter = more < 0 ? 0xfffd : more == 0 ? first : char32_t(first & (0x3f >> more));
        ++i;
        for (int k = 0; k < more; ++k) {
            if (i >= text.size() || (text[i] & 0xc0) != 0x80) {
                letter = 0xfffd;
                break;
            }
            letter = letter << 6 | char32_t(text[i++] & 0x3f);
        }
        out += letter;
    }
    return out;
}

static void Encode(char32_t letter, std::string& out) {
    if (letter < 0x80) {
        out += char(letter);
    } else if (letter < 0x800) {
        out += {char(0xc0 | letter >> 6), char(0x80 | (letter & 0x3f))};
    } else if (letter < 0x10000) {
        out += {char(0xe0 | letter >> 12), char(0x80 | (letter >> 6 & 0x3f)), char(0x80 | (letter & 0x3f))};
    } else {
        out += {char(0xf0 | letter >> 18), char(0x80 | (letter >> 12 & 0x3f)), char(0x80 | (letter >> 6 & 0x3f)), char(0x80 | (letter & 0x3f))};
    }
}

std::string Encoded(const std::u32string& text) {
    std::string out;
    for (char32_t letter : text) Encode(letter, out);
    return out;
}

static char32_t Upper(char32_t c) {
    if (c < 0x80) return c >= 'a' && c <= 'z' ? c - 32 : c;
    if (c == 0xff) return 0x178;
    if (c == 0xb5 || c == 0xdf || c == 0xf7) return c;
    if (c >= 0xe0 && c <= 0xfe) return c - 32;
    if (c == 0x131) return 'I';
    if ((c >= 0x100 && c <= 0x137) || (c >= 0x14a && c <= 0x177) || (c >= 0x1de && c <= 0x1ef) || (c >= 0x1f8 && c <= 0x21f) ||
        (c >= 0x222 && c <= 0x233) || (c >= 0x1e00 && c <= 0x1e95) || (c >= 0x1ea0 && c <= 0x1eff) || (c >= 0x460 && c <= 0x481) ||
        (c >= 0x48a && c <= 0x4bf) || (c >= 0x4d0 && c <= 0x52f))
        return c & ~char32_t(1);
    if ((c >= 0x139 && c <= 0x148) || (c >= 0x179 && c <= 0x17e) || (c >= 0x1cd && c <= 0x1dc)) return c % 2 ? c : c - 1;
    if (c == 0x1a1 || c == 0x1b0) return c - 1;  // ơ, ư
    if (c >= 0x3b1 && c <= 0x3c9 && c != 0x3c2) return c - 32;
    if (c >= 0x430 && c <= 0x44f) return c - 32;
    if (c >= 0x450 && c <= 0x45f) return c - 80;
    return c;
}

std::string UpperCase(std::string_view text) {
    std::string out;
    bool isTag = false;
    for (char32_t letter : Decoded(text)) {
        if (letter == '<' || letter == '{') isTag = true;
        if (letter == 0xdf && !isTag) out += "SS";
        else Encode(isTag ? letter : Upper(letter), out);
        if (letter == '>' || letter == '}') isTag = false;
    }
    return out;
}

// --- icons

static std::map<std::string, std::string, std::less<>>& TextIconList() {
    static std::map<std::string, std::string, std::less<>> list;
    return list;
}
void TextIcons::Set(int number, std::string_view picture) { Set(std::to_string(number), picture); }
void TextIcons::Set(std::string_view name, std::string_view picture) { TextIconList()[std::string(name)] = picture; }
const PackedPicture* TextIcons::Find(std::string_view name) {
    const auto found = TextIconList().find(name);
    return found == TextIconList().end() ? nullptr : &Pictures::Get(found->second);
}

// --- tags

namespace {

constexpr char32_t IconLetter = 0xfffc;

struct LetterStyle {
    Colour colour;
    bool hasColour = false, isLeaning = false;
    float size = 0;  // 0: the label's
    const PackedPicture* icon = nullptr;
    bool operator==(const LetterStyle&) const = default;
};

struct StyledText {
    std::u32string letters;
    std::vector<LetterStyle> styles;  // one for each letter
};

bool ReadColour(std::string_view text, Colour& colour) {
    static const std::pair<std::string_view, uint32_t> names[] = {
        {"white", 0xffffff}, {"black", 0x0d0b1f}, {"red", 0xff5a5a}, {"green", 0x4dffb0}, {"blue", 0x74cbff}, {"yellow", 0xffe070},
        {"orange", 0xff9d2a}, {"gold", 0xffb01f}, {"purple", 0xc8a0ff}, {"grey", 0xaab6ea}, {"gray", 0xaab6ea}};
    for (const auto& [name, value] : names)
        if (text == name) return colour = Colour(value), true;
    if ((text.size() != 7 && text.size() != 9) || text[0] != '#') return false;
    uint32_t value = 0;
    for (char c : text.substr(1)) {
        const int digit = c >= '0' && c <= '9' ? c - '0' : (c | 32) >= 'a' && (c | 32) <= 'f' ? (c | 32) - 'a' + 10 : -1;
        if (digit < 0) return false;
        value = value << 4 | uint32_t(digit);
    }
    colour = text.size() == 7 ? Colour(value) : Colour(value >> 8, float(value & 255) / 255);
    return true;
}

std::string_view Unquoted(std::string_view text) {
    return text.size() > 1 && text.front() == '"' && text.back() == '"' ? text.substr(1, text.size() - 2) : text;
}

// Each kind of tag has a stack of its own, so the order in which they are closed does not matter.
class TagReader {
public:
    StyledText Read(std::string_view text) {
        for (size_t i = 0; i < text.size();) {
            if (text[i] == '<') {
                const size_t end = text.find('>', i);
                if (end != text.npos && Apply(text.substr(i + 1, end - i - 1))) {
                    i = end + 1;
                    continue;
                }
            }
            size_t next = i + 1;
            while (next < text.size() && text[next] != '<') ++next;
            for (char32_t letter : Decoded(text.substr(i, next - i))) Add(letter == '\t' ? U' ' : letter, nullptr);
            i = next;
        }
        return std::move(out);
    }

private:
    bool Apply(std::string_view tag) {
        const auto value = [&](std::string_view name) { return Unquoted(tag.substr(name.size())); };
        Colour colour;
        if (tag.starts_with("color=") && ReadColour(value("color="), colour)) colours.push_back(colour);
        else if (tag.starts_with("size=")) sizes.push_back(std::max(0.f, std::strtof(std::string(value("size=")).c_str(), nullptr) / 10));
        else if (tag == "i") ++leaning;
        else if (tag == "/color") Pop(colours);
        else if (tag == "/size") Pop(sizes);
        else if (tag == "/i") leaning = std::max(0, leaning - 1);
        else if (tag == "br") Add('\n', nullptr);
        else if (tag.starts_with("sprite=")) return AddIcon(value("sprite="));
        else if (tag.starts_with("sprite name=")) return AddIcon(value("sprite name="));
        else return false;
        return true;
    }
    template <class T>
    static void Pop(std::vector<T>& stack) {
        if (!stack.empty()) stack.pop_back();
    }
    bool AddIcon(std::string_view name) {
        if (const PackedPicture* icon = TextIcons::Find(name)) Add(IconLetter, icon);
        return true;
    }
    void Add(char32_t letter, const PackedPicture* icon) {
        out.letters += letter;
        out.styles.push_back({colours.empty() ? Colour() : colours.back(), !colours.empty(), leaning > 0, sizes.empty() ? 0 : sizes.back(), icon});
    }

    StyledText out;
    std::vector<Colour> colours;
    std::vector<float> sizes;
    int leaning = 0;
};

// --- lines

struct TextRun {  // of one face, style and direction
    int first, count, level, face;
    std::vector<ShapedGlyph> glyphs;
};

bool IsEuropean(char32_t c) { return c < 0x530 || (c >= 0x1e00 && c <= 0x20ff && c != 0x200b); }
bool IsWide(char32_t c) {
    return (c >= 0x2e80 && c <= 0x9fff) || (c >= 0xac00 && c <= 0xd7a3) || (c >= 0xf900 && c <= 0xfaff) || (c >= 0xff00 && c <= 0xffef);
}

// Whether a line may end before letter `i`.
bool MayBreak(const std::u32string& text, size_t i) {
    const char32_t before = text[i - 1], c = text[i];
    if (before == ' ' || before == 0x200b) return true;
    if (c == ' ') return false;
    if (c >= 0xe40 && c <= 0xe44) return before >= 0xe00 && before < 0xe40;  // a Thai vowel that begins a syllable
    if (before >= 0xac00 && before <= 0xd7a3) return false;                 // Korean words stay whole
    constexpr std::u32string_view neverFirst = U"、。，．！？：；）」』】〉》ぁぃぅぇぉっゃゅょァィゥェォッャュョー々%,.!?:;)…";
    constexpr std::u32string_view neverLast = U"（「『【〈《(";
    if (neverFirst.find(c) != neverFirst.npos || neverLast.find(before) != neverLast.npos) return false;
    return IsWide(c) || (IsWide(before) && before != 0x3000);
}

class LineBreaker {
public:
    LineBreaker(const StyledText& text, const TextStyle& style) : text(text), style(style) {}

    TextLayout Make() {
        size_t start = 0;
        for (size_t i = 0; i <= text.letters.size(); ++i) {
            if (i < text.letters.size() && text.letters[i] != '\n') continue;
            AddParagraph(start, i);
            start = i + 1;
        }
        Finish();
        return std::move(layout);
    }

private:
    float SizeAt(size_t i) const { return text.styles[i].size > 0 ? text.styles[i].size : style.size; }

    void AddParagraph(size_t start, size_t end) {
        const int count = int(end - start);
        if (!count) return AddLine({}, 0, 0);
        const std::u32string letters = text.letters.substr(start, size_t(count));

        std::vector<FriBidiLevel> levels(static_cast<size_t>(count));
        std::vector<FriBidiCharType> types(static_cast<size_t>(count));
        const auto* source = reinterpret_cast<const FriBidiChar*>(letters.data());
        fribidi_get_bidi_types(source, count, types.data());
        FriBidiParType direction = Fonts::CurrentScript() == Script::Arabic ? FRIBIDI_PAR_RTL : FRIBIDI_PAR_ON;
        if (!fribidi_get_par_embedding_levels_ex(types.data(), nullptr, count, &direction, levels.data())) std::fill(levels.begin(), levels.end(), FriBidiLevel(0));

        std::vector<TextRun> runs;
        std::vector<float> widths(static_cast<size_t>(count));
        // All European letters of a paragraph share a face, or a word would mix two.
        std::u32string european = letters;
        std::erase_if(european, [](char32_t c) { return !IsEuropean(c); });
        const int europeanFace = Fonts::FaceFor(european, style.isHeadline);
        int face = -1;
        for (int i = 0; i < count; ++i) {
            const LetterStyle& look = text.styles[start + size_t(i)];
            const char32_t letter = letters[size_t(i)];
            const bool isMark = letter == 0x200b || letter == 0x200e || letter == 0x200f;
            int next = face;
            if (!look.icon && !isMark) next = IsEuropean(letter) && europeanFace >= 0 ? europeanFace : Fonts::FaceFor({&letter, 1}, style.isHeadline);
            const bool goesOn = i && next == face && levels[size_t(i)] == levels[size_t(i) - 1] && look == text.styles[start + size_t(i) - 1] && !look.icon;
            face = next;
            if (goesOn) ++runs.back().count;
            else runs.push_back({i, 1, levels[size_t(i)], std::max(face, 0), {}});
        }
        for (TextRun& run : runs) {
            const LetterStyle& look = text.styles[start + size_t(run.first)];
            const float size = SizeAt(start + size_t(run.first));
            if (look.icon) run.glyphs = {{0, run.first, {IconHeight * look.icon->size.x / look.icon->size.y + 0.1f, 0}, {}}};
            else Fonts::Shape(run.face, letters, run.first, run.count, run.level & 1, run.glyphs);
            for (const ShapedGlyph& glyph : run.glyphs) widths[size_t(glyph.cluster)] += glyph.advance.x * size;
        }

        int lineStart = 0, lastBreak = 0;
        float width = 0, widthToBreak = 0;
        for (int i = 0; i < count; ++i) {
            if (i > lineStart && MayBreak(letters, size_t(i))) lastBreak = i, widthToBreak = width;
            width += widths[size_t(i)];
            if (style.width <= 0 || width <= style.width + 1e-3f || letters[size_t(i)] == ' ' || i == lineStart) continue;
            const int end = lastBreak > lineStart ? lastBreak : i;  // a word longer than the line is cut
            if (lastBreak <= lineStart) widthToBreak = width - widths[size_t(i)];
            AddLine(CutRuns(runs, lineStart, end, letters), start, widthToBreak);
            width -= widthToBreak;
            lineStart = lastBreak = end;
        }
        AddLine(CutRuns(runs, lineStart, count, letters), start, width);
    }

    // The part of the runs between two letters, in the order in which they are seen.
    static std::vector<TextRun> CutRuns(const std::vector<TextRun>& runs, int from, int to, const std::u32string& letters) {
        while (to > from && letters[size_t(to) - 1] == ' ') --to;
        std::vector<TextRun> line;
        int highest = 0, lowestOdd = 99;
        for (const TextRun& run : runs) {
            if (run.first >= to || run.first + run.count <= from) continue;
            TextRun part = run;
            std::erase_if(part.glyphs, [&](const ShapedGlyph& glyph) { return glyph.cluster < from || glyph.cluster >= to; });
            line.push_back(std::move(part));
            highest = std::max(highest, run.level);
            if (run.level & 1) lowestOdd = std::min(lowestOdd, run.level);
        }
        for (int level = highest; level >= lowestOdd; --level)
            for (size_t i = 0; i < line.size(); ++i) {
                size_t end = i;
                while (end < line.size() && line[end].level >= level) ++end;
                std::reverse(line.begin() + long(i), line.begin() + long(end));
                if (end > i) i = end - 1;
            }
        return line;
    }

    void AddLine(const std::vector<TextRun>& runs, size_t paragraph, float) {
        float x = 0, tallest = runs.empty() ? style.size : 0;
        const size_t firstGlyph = layout.glyphs.size();
        for (const TextRun& run : runs) {
            const size_t letter = paragraph + size_t(run.first);
            const LetterStyle& look = text.styles[letter];
            const float size = SizeAt(letter);
            tallest = std::max(tallest, size);
            for (const ShapedGlyph& glyph : run.glyphs) {
                layout.glyphs.push_back({run.face, glyph.glyph, Vec2{x, 0} + glyph.offset * size, size, look.hasColour, look.isLeaning, look.colour, look.icon});
                x += glyph.advance.x * size;
            }
        }
        top -= tallest * (layout.lines ? LineHeight : CapHeight);
        for (size_t i = firstGlyph; i < layout.glyphs.size(); ++i) layout.glyphs[i].pen.y += top;
        lines.push_back({firstGlyph, x});
        ++layout.lines;
        lastSize = tallest;
    }

    void Finish() {
        float widest = 0;
        for (const Line& line : lines) widest = std::max(widest, line.width);
        const float frame = std::max(widest, style.width), lift = -top / 2;
        for (size_t i = 0; i < lines.size(); ++i) {
            const float space = (frame - lines[i].width) / 2, shift = -frame / 2 + space + space * style.side;
            const size_t end = i + 1 < lines.size() ? lines[i + 1].firstGlyph : layout.glyphs.size();
            for (size_t k = lines[i].firstGlyph; k < end; ++k) layout.glyphs[k].pen += Vec2{shift, lift};
        }
        const float middle = (frame - widest) / 2 * style.side;
        layout.bounds = {{middle - widest / 2, top / 2 - lastSize * 0.2f}, {middle + widest / 2, -top / 2 + style.size * 0.1f}};
    }

    static constexpr float IconHeight = 1.15f, LineHeight = 1.25f, CapHeight = 0.72f;  // in letter heights
    struct Line {
        size_t firstGlyph;
        float width;
    };
    const StyledText& text;
    const TextStyle& style;
    TextLayout layout;
    std::vector<Line> lines;
    float top = 0, lastSize = 0;
};

}  // namespace

TextLayout TextLayout::Of(std::string_view text, const TextStyle& style) {
    const StyledText styled = TagReader().Read(text);
    return LineBreaker(styled, style).Make();
}

}  // namespace orbitfall
