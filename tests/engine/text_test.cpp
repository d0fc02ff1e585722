#include "engine/draw/font.h"
#include "engine/draw/label.h"
#include "engine/draw/text_layout.h"
#include "tests/engine/picture.h"

namespace orbitfall {

class TextTest : public PictureWorld {
protected:
    TextTest() {
        TextIcons::Set(0, "icon_coin");
        TextIcons::Set(1, "icon_gem");
        TextIcons::Set("Energy", "icon_energy");
    }
    ~TextTest() override { Fonts::SetScript(Script::Latin); }

    // The letters as one sees them, from left to right, by their place in the text.
    static std::string Seen(std::string_view text, float width = 0) {
        std::string seen;
        const std::u32string letters = Decoded(text);
        float line = 1e9f;
        for (const PlacedGlyph& glyph : TextLayout::Of(text, {.width = width}).glyphs) {
            if (glyph.pen.y < line - 0.1f && line < 1e8f) seen += '|';
            line = glyph.pen.y;
            seen += glyph.icon ? '*' : '.';
        }
        return seen;
    }
};

TEST_F(TextTest, FiveScriptsInOnePicture) {
    const struct {
        Script script;
        const char* text;
    } lines[] = {
        {Script::Arabic, "اجمع <color=gold>250</color> <sprite=0> واهزم <color=red>الزعيم</color> الآن!"},
        {Script::Thai, "เก็บ <color=gold>250</color> <sprite=0> แล้วกำจัด<color=red>หัวหน้า</color>ที่นี่!"},
        {Script::Vietnamese, "Thu thập <color=gold>250</color> <sprite=0> và đánh bại <color=red>trùm cuối</color>!"},
        {Script::Japanese, "<color=gold>250</color><sprite=0>を集めて<color=red>ボス</color>を倒そう！"},
        {Script::Latin, "Соберите <color=gold>250</color> <sprite=0> и победите <color=red>босса</color>!"},
    };
    float y = 7;
    for (const auto& line : lines) {
        Fonts::SetScript(line.script);
        for (const bool isHeadline : {true, false}) {
            Label& label = root.AddChild({}, {0, y}).Add<Label>(line.text, 0.5f);
            label.isHeadline = isHeadline;
            label.box = {10, 1.6f};
            label.rim = isHeadline ? 0.2f : 0;
            y -= 1.5f;
            EXPECT_FALSE(label.Bounds().Size().x < 3 || label.IsOverflowing()) << line.text;
            // Each is drawn in its own language, so the picture is made of five.
            Painter::Draw();
        }
        Draw(("text" + std::to_string(int(line.script))).c_str());
    }
}

TEST_F(TextTest, NumbersInsideArabicStayInOrder) {
    Fonts::SetScript(Script::Arabic);
    const TextLayout layout = TextLayout::Of("اجمع 250 عملة", {});
    const TextLayout number = TextLayout::Of("250", {});
    ASSERT_EQ(number.glyphs.size(), 3u);
    size_t found = 0;
    for (size_t i = 0; i + 2 < layout.glyphs.size(); ++i)
        found += layout.glyphs[i].glyph == number.glyphs[0].glyph && layout.glyphs[i + 1].glyph == number.glyphs[1].glyph &&
                 layout.glyphs[i + 2].glyph == number.glyphs[2].glyph && layout.glyphs[i].face == number.glyphs[0].face;
    EXPECT_EQ(found, 1u);
    // Joined letters have other shapes than single ones.
    EXPECT_NE(TextLayout::Of("عع", {}).glyphs[0].glyph, TextLayout::Of("ع", {}).glyphs[0].glyph);
}

TEST_F(TextTest, TagsAreForgiven) {
    const struct {
        const char *text, *seen;
    } cases[] = {{"a<sprite=0>b", ".*."},          {"<color=red><size=4>ab</color></size>c", "..."}, {"<color=#12>a", "............"},
                 {"a < b > c", "........."},       {"<sprite name=\"Energy\">", "*"},               {"<sprite=99>a", "."},
                 {"</color></i>a<i>b", ".."},      {"1 < 2", "....."},                              {"<", "."},
                 {"a\nb", ".|."},                  {"", ""},                                        {"\xff\xfe", ".."}};
    for (const auto& c : cases) EXPECT_EQ(Seen(c.text), c.seen) << c.text;
    const TextLayout open = TextLayout::Of("a<color=gold>b<size=10>c", {});
    EXPECT_TRUE(!open.glyphs[0].hasColour && open.glyphs[1].hasColour && open.glyphs[2].size == 1);
}

TEST_F(TextTest, LinesEndWhereTheyMay) {
    EXPECT_EQ(Seen("aaa bbb ccc", 1.2f), "...|...|...");
    EXPECT_EQ(Seen("aaaaaaaaaaaa", 0.8f).find('|'), 3u) << "a word longer than the line is cut";
    Fonts::SetScript(Script::Japanese);
    EXPECT_EQ(Seen("ボスを倒そう、ボスを倒そう。", 2.3f), ".....|......|...") << "no line begins with a comma";
    Fonts::SetScript(Script::Korean);
    EXPECT_EQ(Seen("보스를 물리쳐라", 1.5f), "...|....") << "Korean words stay whole";
}

TEST_F(TextTest, ShrinksToFitAndTellsWhatDoesNot) {
    Label& label = root.AddChild().Add<Label>("A rather long inscription", 0.6f);
    label.box = {3, 0.6f};
    EXPECT_TRUE(label.IsOverflowing());
    label.smallest = 0.2f;
    EXPECT_LE(label.Bounds().Size().x, 3.01f);
    EXPECT_FALSE(label.IsOverflowing());
}

TEST_F(TextTest, CountersDoNotFillThePages) {
    Label& label = root.AddChild().Add<Label>("0", 0.5f);
    for (int i = 0; i < 20; ++i) label.SetText(std::to_string(i * 12345)), Painter::Draw();
    const int before = Fonts::DrawnGlyphs();
    for (int i = 0; i < 1000; ++i) label.SetText(std::to_string(i * 977)), Painter::Collect();
    EXPECT_EQ(Fonts::DrawnGlyphs(), before);
}

TEST_F(TextTest, UpperCase) {
    EXPECT_EQ(UpperCase("straße öl {name} <color=red>ж ё đ ơ ư ğ ł ž ő</color> ñ"), "STRASSE ÖL {name} <color=red>Ж Ё Đ Ơ Ư Ğ Ł Ž Ő</color> Ñ");
}

}  // namespace orbitfall
