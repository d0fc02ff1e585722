#include "engine/draw/text_layout.h"

#include <unicode/ubidi.h>
#include <unicode/ubrk.h>
#include <unicode/uchar.h>
#include <unicode/utf16.h>

#include <algorithm>

#include "engine/draw/font.h"
#include "engine/draw/picture.h"
#include "engine/draw/text_language.h"
#include "engine/draw/text_tags.h"

namespace orbitfall {

class TextSetter {
public:
    TextSetter(std::string_view source, const TextStyle& style)
        : text(source), letters(text.letters), style(style), widths(letters.size()) {
        int start = 0;
        for (size_t i = 0; i <= letters.size(); ++i) {
            if (i < letters.size() && letters[i] != '\n') continue;
            ShapeParagraph(start, int(i));
            start = int(i) + 1;
        }
    }

    TextLayout Fit() {
        TextLayout layout = Place(1);
        if ((!layout.isOverflowing && !hasCutWord) || style.smallest <= 0 || style.smallest >= style.size) return layout;
        // In sixteenths, so that many labels share the sizes for which glyphs are drawn.
        const float least = style.smallest / style.size;
        const auto share = [least](int step) { return std::max(least, float(step) / 16); };
        int low = int(least * 16), high = 15;
        while (low < high) {
            const int middle = (low + high + 1) / 2;
            if (Place(share(middle)).isOverflowing || hasCutWord) high = middle - 1;
            else low = middle;
        }
        layout = Place(share(low));
        // A small word reads better than one in two halves.
        for (const float smaller : {0.9f, 0.8f, 0.7f})
            if (hasCutWord) layout = Place(least * smaller);
        return hasCutWord ? Place(least) : layout;
    }

private:
    static constexpr float TailDepth = 0.22f, LineStep = 1.3f, IconMargin = 0.05f;  // in font sizes
    struct Run {  // of one face, size and direction
        int first, end;
        UBiDiLevel level;
        int face;
        float size;
        const PackedPicture* icon;
        size_t firstGlyph, endGlyph;
    };

    const LetterStyle& StyleAt(int letter) const {
        return std::partition_point(text.spans.begin(), text.spans.end(), [letter](const auto& span) { return span.end <= letter; })->style;
    }

    // --- shaping

    void ShapeParagraph(int start, int end) {
        const std::vector<UBiDiLevel> levels = Levels(std::u16string_view(letters).substr(size_t(start), size_t(end - start)));
        const size_t firstRun = runs.size();
        // All European letters of a paragraph share a face, or a word would mix two.
        std::u16string european;
        for (int i = start; i < end; ++i)
            if (IsEuropean(letters[size_t(i)])) european += letters[size_t(i)];
        const int europeanFace = european.empty() ? -1 : Fonts::FaceFor(european, style.isHeadline);

        int face = Fonts::OwnFace(style.isHeadline);
        for (int i = start, next; i < end; i = next) {
            next = i;
            UChar32 letter;
            U16_NEXT(letters, next, end, letter);
            const LetterStyle& look = StyleAt(i);
            if (!look.icon && !IsNeutral(letter)) {
                face = IsEuropean(letter) ? europeanFace : -1;
                if (face < 0) face = Fonts::FaceFor({&letters[size_t(i)], size_t(next - i)}, style.isHeadline);
                if (face < 0) face = Fonts::BoxFace;
            }
            const float size = look.size > 0 ? look.size : style.size;
            const UBiDiLevel level = levels[size_t(i - start)];
            Run* last = runs.size() > firstRun ? &runs.back() : nullptr;
            if (last && !look.icon && !last->icon && last->face == face && last->size == size && last->level == level) last->end = next;
            else runs.push_back({i, next, level, face, size, look.icon, 0, 0});
        }
        for (size_t i = firstRun; i < runs.size(); ++i) ShapeRun(runs[i]);
    }

    void ShapeRun(Run& run) {
        run.firstGlyph = shaped.size();
        const float iconWidth = run.icon ? TextLayout::IconHeight * run.icon->size.x / run.icon->size.y : 0;
        if (run.icon) shaped.push_back({0, run.first, {iconWidth + 2 * IconMargin, 0}, {IconMargin, 0}});
        else Fonts::Shape(run.face, letters, run.first, run.end - run.first, run.level & 1, shaped);
        run.endGlyph = shaped.size();
        for (size_t i = run.firstGlyph; i < run.endGlyph; ++i) widths[size_t(shaped[i].letter)] += shaped[i].advance.x * run.size;
    }

    static bool IsEuropean(UChar32 c) { return u_isalpha(c) && (c < 0x530 || (c >= 0x1e00 && c < 0x2000)); }
    // Goes with whatever stands before it.
    static bool IsNeutral(UChar32 c) { return u_isUWhiteSpace(c) || u_hasBinaryProperty(c, UCHAR_DEFAULT_IGNORABLE_CODE_POINT); }
    static bool IsRightToLeft(char16_t c) { return (c >= 0x590 && c < 0x900) || (c >= 0xfb1d && c < 0xff00 && c != 0xfe0f); }

    // Odd ones run from right to left.
    static std::vector<UBiDiLevel> Levels(std::u16string_view part) {
        std::vector<UBiDiLevel> levels(part.size());
        if (std::none_of(part.begin(), part.end(), IsRightToLeft)) return levels;
        static UBiDi* const bidi = [] {
            UBiDi* made = ubidi_open();
            UErrorCode error = U_ZERO_ERROR;
            ubidi_setClassCallback(made, DirectionOf, nullptr, nullptr, nullptr, &error);
            return made;
        }();
        UErrorCode error = U_ZERO_ERROR;
        ubidi_setPara(bidi, part.data(), int(part.size()), TextLanguage::Is("ar") ? 1 : UBIDI_DEFAULT_LTR, nullptr, &error);
        if (const UBiDiLevel* found = ubidi_getLevels(bidi, &error); U_SUCCESS(error)) std::copy_n(found, part.size(), levels.begin());
        return levels;
    }

    // Signs stay on their side of a number: "+5", "-5", "50%".
    static UCharDirection DirectionOf(const void*, UChar32 c) {
        if (c == StyledText::IconLetter) return U_OTHER_NEUTRAL;
        const UCharDirection usual = u_charDirection(c);
        return usual == U_EUROPEAN_NUMBER_SEPARATOR || usual == U_EUROPEAN_NUMBER_TERMINATOR ? U_EUROPEAN_NUMBER : usual;
    }

    // --- lines

    // Whether a line may begin with each letter.
    const std::vector<bool>& Breaks() {
        if (!breaks.empty()) return breaks;
        breaks.resize(letters.size() + 1);
        static UBreakIterator* rules = nullptr;
        static int version = 0;
        UErrorCode error = U_ZERO_ERROR;
        if (version != TextLanguage::Version()) {
            version = TextLanguage::Version();
            ubrk_close(rules);
            rules = ubrk_open(UBRK_LINE, (TextLanguage::Code() + "@lb=strict").c_str(), nullptr, 0, &error);
        }
        ubrk_setText(rules, letters.data(), int(letters.size()), &error);
        const auto isKorean = [this](int i) { return letters[size_t(i)] >= 0xac00 && letters[size_t(i)] < 0xd7a4; };
        for (int i = ubrk_first(rules); i != UBRK_DONE && U_SUCCESS(error); i = ubrk_next(rules))
            breaks[size_t(i)] = !(i > 0 && i < int(letters.size()) && isKorean(i) && isKorean(i - 1));  // Korean words stay whole
        return breaks;
    }

    int LineEnd(int start, int end, float limit) {
        float width = 0;
        for (int i = start; i < end; ++i) {
            width += widths[size_t(i)];
            if (width <= limit || i == start || u_isUWhiteSpace(letters[size_t(i)])) continue;
            int last = i;
            while (last > start && !Breaks()[size_t(last)]) --last;
            if (last > start) return last;
            hasCutWord = true;  // it is longer than the line
            return i;
        }
        return end;
    }

    int CountLines(int start, int end, float limit) {
        int lines = 0;
        do start = LineEnd(start, end, limit), ++lines;
        while (start < end);
        return lines;
    }

    // Centred lines are about as long as each other: none ends with a lonely word.
    float EvenLimit(int start, int end, float limit) {
        const int lines = style.side == 0 ? CountLines(start, end, limit) : 1;
        if (lines == 1 || hasCutWord) return limit;
        float low = limit / 2, high = limit;
        for (int i = 0; i < 6; ++i) {
            const float middle = (low + high) / 2;
            if (CountLines(start, end, middle) > lines || hasCutWord) low = middle;
            else high = middle;
            hasCutWord = false;
        }
        return high;
    }

    // Shrinking is the same as setting the text in a larger box.
    TextLayout Place(float share) {
        layout = {};
        height = lastSize = 0;
        hasCutWord = false;
        frame = style.box.x / share;
        const float limit = style.box.x > 0 ? frame + 1e-3f : 1e9f;
        const int count = int(letters.size());
        for (int start = 0; start <= count;) {
            const int end = int(std::min(letters.find(u'\n', size_t(start)), letters.size()));
            const float even = EvenLimit(start, end, limit);
            int lineEnd = start;
            do {
                const int lineStart = lineEnd;
                lineEnd = LineEnd(lineStart, end, even);
                PlaceLine(lineStart, lineEnd);
            } while (lineEnd < end);
            start = end + 1;
        }
        for (PlacedGlyph& glyph : layout.glyphs) {
            glyph.pen = (glyph.pen + Vec2{0, height / 2}) * share;
            glyph.size *= share;
        }
        for (Box& strike : layout.strikes)
            strike = {(strike.min + Vec2{0, height / 2}) * share, (strike.max + Vec2{0, height / 2}) * share};
        layout.letters = count;
        layout.bounds.min = Vec2{layout.bounds.min.x, -height / 2 - TailDepth * lastSize} * share;
        layout.bounds.max = Vec2{layout.bounds.max.x, height / 2} * share;
        const Vec2 over = Vec2{layout.bounds.Size().x, height * share} - style.box - 0.01f;
        layout.isOverflowing = (style.box.x > 0 && over.x > 0) || (style.box.y > 0 && over.y > 0);
        return layout;
    }

    void PlaceLine(int start, int end) {
        while (end > start && u_isUWhiteSpace(letters[size_t(end) - 1])) --end;
        std::vector<const Run*> parts;
        std::vector<UBiDiLevel> levels;
        for (const Run& run : runs)
            if (run.first < end && run.end > start) parts.push_back(&run), levels.push_back(run.level);
        std::vector<int> order(parts.size());
        ubidi_reorderVisual(levels.data(), int(levels.size()), order.data());

        const size_t firstGlyph = layout.glyphs.size();
        float x = 0, tallest = 0, struckFrom = 1e9f, struckTo = 0, struckSize = 0;
        bool mayLean = true;
        for (const int index : order) {
            const Run& run = *parts[size_t(index)];
            tallest = std::max(tallest, run.size);
            mayLean &= run.icon || Fonts::MayLean(run.face);
            for (size_t i = run.firstGlyph; i < run.endGlyph; ++i) {
                const ShapedGlyph& glyph = shaped[i];
                if (glyph.letter < start || glyph.letter >= end) continue;
                const LetterStyle& look = StyleAt(glyph.letter);
                const Vec2 pen = Vec2{x, 0} + glyph.offset * run.size;
                const bool isLeaning = style.isLeaning || look.isLeaning;
                layout.glyphs.push_back({glyph.letter, run.face, glyph.glyph, pen, run.size, look.hasColour, isLeaning, look.colour,
                                         run.icon, bool(run.level & 1)});
                if (look.isStruck) struckFrom = std::min(struckFrom, x), struckTo = x + glyph.advance.x * run.size, struckSize = run.size;
                x += glyph.advance.x * run.size;
            }
        }
        if (tallest > 0) lastSize = tallest;
        else tallest = lastSize > 0 ? lastSize : lastSize = style.size;
        height += tallest * (layout.lines++ ? LineStep : TextLayout::CapitalHeight);

        const float left = style.side < 0 ? -frame / 2 : style.side > 0 ? frame / 2 - x : -x / 2;
        for (size_t i = firstGlyph; i < layout.glyphs.size(); ++i) {
            layout.glyphs[i].pen += Vec2{left, -height};
            layout.glyphs[i].isLeaning &= mayLean;
        }
        const float middle = struckSize * TextLayout::CapitalHeight / 2 - height;
        if (struckSize > 0)
            layout.strikes.push_back({{left + struckFrom, middle - struckSize * 0.05f}, {left + struckTo, middle + struckSize * 0.05f}});
        layout.bounds.min.x = std::min(layout.lines > 1 ? layout.bounds.min.x : left, left);
        layout.bounds.max.x = std::max(layout.lines > 1 ? layout.bounds.max.x : left + x, left + x);
    }

    const StyledText text;
    const std::u16string& letters;
    const TextStyle& style;
    std::vector<Run> runs;
    std::vector<ShapedGlyph> shaped;
    std::vector<float> widths;  // of each letter
    std::vector<bool> breaks;
    TextLayout layout;
    float height = 0, lastSize = 0, frame = 0;  // frame: the width that text at a side keeps to
    bool hasCutWord = false;
};

TextLayout TextLayout::Of(std::string_view text, const TextStyle& style) { return TextSetter(text, style).Fit(); }

int TextLayout::LetterBehind(float x) const {
    for (size_t i = 0; i < glyphs.size(); ++i) {
        const PlacedGlyph& glyph = glyphs[i];
        const float end = i + 1 < glyphs.size() ? glyphs[i + 1].pen.x : bounds.max.x;
        if (x < (glyph.pen.x + end) / 2) return glyph.letter + glyph.isRightToLeft;
    }
    return glyphs.empty() || !glyphs.back().isRightToLeft ? letters : glyphs.back().letter;
}

}  // namespace orbitfall
