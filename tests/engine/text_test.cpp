#include <filesystem>
#include <utility>

#include "engine/draw/font.h"
#include "engine/draw/label.h"
#include "engine/draw/text_language.h"
#include "engine/draw/text_tags.h"
#include "tests/engine/picture.h"

namespace orbitfall {

class TextTest : public PictureWorld {
protected:
    TextTest() {
        TextIcons::Set(0, "icon_coin");
        TextIcons::Set("Energy", "icon_energy");
    }
    ~TextTest() override { TextLanguage::Set("en"); }

    // The letters from left to right as one sees them, without their marks; icons as *, lines parted by |.
    static std::string Seen(std::string_view text, float width = 0) {
        const std::u16string letters = StyledText(text).letters;
        std::u16string seen;
        float line = 0;
        int last = -1;
        for (const PlacedGlyph& glyph : TextLayout::Of(text, {.box = {width, 0}}).glyphs) {
            if (std::exchange(last, glyph.letter) == glyph.letter) continue;
            if (!seen.empty() && glyph.pen.y < line - 0.1f) seen += u'|';
            line = glyph.pen.y;
            seen += glyph.icon ? u'*' : letters[size_t(glyph.letter)];
        }
        return Utf8(seen);
    }
    static bool IsNear(Colour a, Colour b) { return std::fabs(a.r - b.r) + std::fabs(a.g - b.g) + std::fabs(a.b - b.b) < 0.02f; }
    // The middle of all that has this colour on the screen, in pixels.
    static Vec2 MiddleOf(Colour colour, float top, float bottom) {
        Vec2 sum{};
        float count = 0;
        for (float y = top; y < bottom; y += 2)
            for (float x = 0; x < Device::screen.x; x += 2)
                if (IsNear(Painter::PixelAt({x, y}), colour)) sum += Vec2{x, y}, ++count;
        return sum / count;
    }
};

TEST_F(TextTest, FiveScriptsInOnePicture) {
    const char* lines[] = {
        "اجمع <color=gold>250</color> <sprite=0> واهزم <color=red>الزعيم</color> الآن!",
        "เก็บ <color=gold>250</color> <sprite=0> แล้วกำจัด<color=red>หัวหน้า</color>ที่นี่!",
        "Thu thập <color=gold>250</color> <sprite=0> và đánh bại <color=red>trùm cuối</color>!",
        "<color=gold>250</color><sprite=0>を集めて<color=red>ボス</color>を倒そう！",
        "Соберите <color=gold>250</color> <sprite=0> и победите <color=red>босса</color>!",
    };
    for (int i = 0; i < 5; ++i) {
        Label& label = root.AddChild({}, {0, 8 - 2 * i}).Add<Label>(lines[i], 0.5f);
        root.AddChild({}, {0, 7 - 2 * i}).Add<Label>(lines[i], 0.5f).isHeadline = false;
        EXPECT_GT(label.Bounds().Size().x, 6);
        for (const PlacedGlyph& glyph : TextLayout::Of(lines[i], {}).glyphs) EXPECT_TRUE(glyph.icon || glyph.glyph) << lines[i];
    }
    Draw("text");
    for (int i = 0; i < 5; ++i) {
        const float top = 55 + 100 * float(i);
        const float gold = MiddleOf(Colour(0xffb01f), top, top + 50).x, red = MiddleOf(Colour(0xff5a5a), top, top + 50).x;
        EXPECT_TRUE(i == 0 ? red < gold - 50 : red > gold + 50) << lines[i];  // Arabic runs from the right
    }
}

TEST_F(TextTest, LettersStandInTheirOrder) {
    const struct {
        const char *language, *text, *seen;
    } cases[] = {
        {"ar", "اجمع 250 عملة", "ةلمع 250 عمجا"},
        {"en", "اجمع 250 عملة", "ةلمع 250 عمجا"},
        {"ar", "خصم 50% (+3 نقاط)", ")طاقن +3( 50% مصخ"},
        {"ar", "مع Star Ship 3:05", "Star Ship 3:05 عم"},
        {"ar", "Star <sprite=0> نجم", "مجن * Star"},
        {"en", "Star نجم معا 2", "Star 2 اعم مجن"},
        {"ar", "-50%", "-50%"},
        {"en", "Up to 3 < 5", "Up to 3 < 5"},
    };
    for (const auto& c : cases) {
        TextLanguage::Set(c.language);
        EXPECT_EQ(Seen(c.text), c.seen);
    }
    // The same letter has other shapes at the start, in the middle and at the end of a word, also across a change of colour.
    const auto joined = TextLayout::Of("ع<color=red>ع</color>ع", {}).glyphs;
    ASSERT_EQ(joined.size(), 3u);
    EXPECT_TRUE(joined[0].glyph != joined[1].glyph && joined[1].glyph != joined[2].glyph && joined[0].glyph != joined[2].glyph);
    EXPECT_TRUE(!joined[0].hasColour && joined[1].hasColour);
}

TEST_F(TextTest, TagsAreForgiven) {
    const struct {
        const char *text, *seen;
    } cases[] = {{"a<sprite=0>b", "a*b"},   {"<color=red><size=4>ab</color></size>c", "abc"}, {"<color=#12>a</color>b", "ab"},
                 {"a < b > c", "a < b > c"}, {"<sprite name=\"Energy\">", "*"},                {"<sprite=99>a", "a"},
                 {"</color></i>a<i>b", "ab"}, {"1 < 2", "1 < 2"},                              {"<", "<"},
                 {"a\nb", "a|b"},             {"", ""},                                        {"a<<color=red>b", "a<b"},
                 {"<size=oops>a", "a"},       {"\xff", "\xef\xbf\xbd"},                        {"<color", "<color"}};
    for (const auto& c : cases) EXPECT_EQ(Seen(c.text), c.seen) << c.text;
    const auto crossed = TextLayout::Of("a<color=#00ff0080>b<size=10>c</color>d<size=2>e</size>f</size>g<i>h", {.size = 0.5f}).glyphs;
    std::string coloured;
    for (const PlacedGlyph& glyph : crossed) coloured += glyph.hasColour ? 'x' : '.';
    EXPECT_EQ(coloured, ".xx.....");
    EXPECT_EQ(crossed[1].colour, Colour(0, 1, 0, 128 / 255.f));
    const float sizes[] = {0.5f, 0.5f, 1, 1, 0.2f, 1, 0.5f, 0.5f};
    for (size_t i = 0; i < 8; ++i) EXPECT_FLOAT_EQ(crossed[i].size, sizes[i]) << i;
    EXPECT_TRUE(!crossed[6].isLeaning && crossed[7].isLeaning);
}

TEST_F(TextTest, OldPricesAreStruckOut) {
    const TextLayout layout = TextLayout::Of("now\nwas <s><sprite=icon_gem> 90</s> once", {});
    ASSERT_EQ(layout.strikes.size(), 1u);
    const Box& strike = layout.strikes[0];
    for (const PlacedGlyph& glyph : layout.glyphs) {
        const bool isStruck = glyph.letter >= 8 && glyph.letter < 12, isInside = glyph.pen.x > strike.min.x - 0.03f
            && glyph.pen.x < strike.max.x - 0.01f;
        if (glyph.letter > 3) EXPECT_EQ(isStruck, isInside) << glyph.letter;
        EXPECT_EQ(glyph.icon != nullptr, glyph.letter == 8) << "pictures are called by their names, too";
    }
    EXPECT_GT(strike.min.y, layout.bounds.min.y);
    EXPECT_LT(strike.max.y, 0);
}

TEST_F(TextTest, LinesEndWhereTheyMay) {
    const struct {
        const char* language;
        float width;
        const char *text, *seen;
    } cases[] = {
        {"en", 1.2f, "aaa bbb  ccc\n\nd", "aaa|bbb|ccc|d"},
        {"en", 0.9f, "mmmmmmm", "mm|mm|mm|m"},  // longer than the line
        {"en", 1.6f, "for 250<sprite=0> now", "for|250*|now"},
        {"ja", 2.3f, "ボスを倒そう、ボスを倒そう。", "ボスを倒そ|う、ボスを|倒そう。"},
        {"ja", 1.2f, "チャージショット", "チャー|ジ|ショッ|ト"},
        {"ko", 1.5f, "보스를 물리쳐라", "보스를|물리쳐라"},
        {"th", 1.6f, "กำจัดหัวหน้า", "กจด|หวหนา"},
        {"ar", 1.8f, "اجمع 250 عملة", "250 عمجا|ةلمع"},
    };
    for (const auto& c : cases) {
        TextLanguage::Set(c.language);
        EXPECT_EQ(Seen(c.text, c.width), c.seen);
    }
}

TEST_F(TextTest, NoWordIsLeftAlone) {
    EXPECT_EQ(Seen("nn nn nn nn nn", 2.1f), "nn nn nn|nn nn");
}

TEST_F(TextTest, SitsInItsBox) {
    Label& label = root.AddChild().Add<Label>("Rather <size=9>long</size>", 0.6f);
    label.box = {2.4f, 0.5f};
    EXPECT_TRUE(label.IsOverflowing());
    label.smallest = 0.2f;
    EXPECT_FALSE(label.IsOverflowing());
    EXPECT_LE(label.Bounds().Size().x, 2.41f);
    EXPECT_GT(label.Bounds().Size().x, 2) << "no smaller than it must be";
    label.SetText("Unbreakable");
    label.box = {2.4f, 2};
    EXPECT_LT(label.Bounds().Size().y, 0.7f) << "a word shrinks rather than be cut";
    label.box = {0.5f, 0.1f};
    EXPECT_TRUE(label.IsOverflowing());
    label.smallest = 0;
    const struct {
        Label::Side side;
        float width, edge;
    } cases[] = {{Label::Side::Left, 0, 0}, {Label::Side::Right, 0, 0}, {Label::Side::Left, 8, -4}, {Label::Side::Right, 8, 4}};
    for (const auto& c : cases) {
        label.side = c.side, label.box = {c.width, 0};
        EXPECT_NEAR(c.side == Label::Side::Left ? label.Bounds().min.x : label.Bounds().max.x, c.edge, 1e-5f);
    }
    label.smallest = 0.05f;
    label.side = Label::Side::Left, label.box = {0.8f, 0};
    EXPECT_NEAR(label.Bounds().min.x, -0.4f, 1e-4f) << "also when it has shrunk";
}

TEST_F(TextTest, ShowsAsManyLettersAsAsked) {
    Label& label = root.AddChild().Add<Label>("<color=red>ab</color> c", 0.5f);
    label.rim = 0;
    EXPECT_EQ(label.LetterCount(), 4);
    for (const auto& [shown, quads] : {std::pair{-1, 3}, {0, 0}, {1, 1}, {3, 2}, {9, 3}}) {
        label.shownLetters = shown;
        EXPECT_EQ(Painter::Collect().quads, quads) << shown;
    }
}

TEST_F(TextTest, CountersDoNotFillThePages) {
    Label& label = root.AddChild().Add<Label>("0", 0.5f);
    const auto count = [&label](int from, int to) {
        for (int i = from; i < to; ++i) label.SetText(std::to_string(i * 977)), Painter::Collect();
    };
    count(0, 100);
    const int before = Fonts::DrawnGlyphs();
    count(100, 1100);
    EXPECT_LE(Fonts::DrawnGlyphs(), before + 20);
}

TEST_F(TextTest, NothingFlickersWhenAPageIsFull) {
    root.AddChild({}, {0, 6}).Add<Label>("I", 2.f);
    Label& other = root.AddChild({}, {0, -4}).Add<Label>("");
    Draw("page");
    const Colour seen = At({0, 6});
    ASSERT_EQ(seen, White);
    int turns = 0;
    for (int i = 0, last = 0; i < 60; ++i, last = Fonts::DrawnGlyphs()) {
        other.size = 2.5f + 0.01f * float(i);
        other.SetText(i % 2 ? "ABCDEFGHIJKLM" : "NOPQRSTUVWXYZ");
        Painter::Draw();
        ASSERT_EQ(At({0, 6}), seen) << i;
        turns += Fonts::DrawnGlyphs() < last;
    }
    EXPECT_GT(turns, 2);
}

TEST_F(TextTest, NothingIsLeftOfEarlierLetters) {
    Label& other = root.AddChild({}, {0, -4}).Add<Label>("");
    const auto countLit = [this] {
        Node& grown = root.AddChild({}, {0, 6});
        grown.SetLocalScale(0.94f);
        grown.Add<Label>("Destroy 146 enemies", 0.5f).rim = 0;  // stretched, as it is new
        Painter::Draw();
        int lit = 0;
        for (float x = 1; x < 539; ++x)
            for (float y = 160; y < 200; ++y) lit += Painter::PixelAt({x, y}).r > 0.2f;
        grown.Destroy();
        return lit;
    };
    const int atFirst = countLit();
    ASSERT_GT(atFirst, 100);
    for (int i = 0; i < 60; ++i) {
        other.size = 2.5f + 0.01f * float(i);
        other.SetText(i % 2 ? "ABCDEFGHIJKLM" : "NOPQRSTUVWXYZ");
        ASSERT_EQ(countLit(), atFirst) << i;
    }
}

TEST_F(TextTest, CapitalsOfAllLanguages) {
    const struct {
        const char *language, *text, *upper;
    } cases[] = {
        {"en", "ship {0:D2} <color=red>istanbul</color> a < b", "SHIP {0:D2} <color=red>ISTANBUL</color> A < B"},
        {"tr", "ışık gemisi", "IŞIK GEMİSİ"},
        {"de", "größe", "GRÖSSE"},
        {"vi", "đặc biệt ơ ư", "ĐẶC BIỆT Ơ Ư"},
        {"ru", "ёж и щит", "ЁЖ И ЩИТ"},
        {"cs", "žluťoučký kůň", "ŽLUŤOUČKÝ KŮŇ"},
        {"ro", "țară și", "ȚARĂ ȘI"},
        {"ja", "ボス", "ボス"},
    };
    for (const auto& c : cases) {
        TextLanguage::Set(c.language);
        EXPECT_EQ(UpperCase(c.text), c.upper);
    }
}

TEST_F(TextTest, NumbersOfAllLanguages) {
    const struct {
        const char *language, *whole, *decimal, *percent;
    } cases[] = {
        {"en", "-1,234,567", "1234.5", "2.5%"},  {"de", "-1.234.567", "1234,5", "2,5\u00a0%"}, {"tr", "-1.234.567", "1234,5", "%2,5"},
        {"cs", "-1\u00a0234\u00a0567", "1234,5", "2,5\u00a0%"}, {"th", "-1,234,567", "1234.5", "2.5%"}, {"sr-Latn", "-1.234.567", "1234,5", "2,5%"}};
    for (const auto& c : cases) {
        TextLanguage::Set(c.language);
        EXPECT_EQ(NumberText(-1'234'567), c.whole);
        EXPECT_EQ(NumberText(1234.5, {.most = 2, .areGrouped = false}), c.decimal);
        EXPECT_EQ(PercentText(2.5, {.most = 1}), c.percent);
    }
    TextLanguage::Set("ar");
    EXPECT_EQ(NumberText(1500), "1,500") << "with the digits of its texts";
    EXPECT_EQ(NumberText(2, {.most = 1, .least = 1}), "2.0");
}

TEST_F(TextTest, ALetterThatNoFontHasIsABox) {
    const PlacedGlyph box = TextLayout::Of("a\U000f1234", {}).glyphs.at(1);
    EXPECT_TRUE(box.glyph == 0 && Fonts::Draw({.face = box.face, .pixels = 40}).page != GlyphPicture::None);
}

TEST_F(TextTest, OtherFontsTakeThePlaceOfMissingOnes) {
    const std::string folder = testing::TempDir() + "one_font";
    std::filesystem::create_directories(folder);
    for (const auto& file : std::filesystem::recursive_directory_iterator("/usr/share/fonts"))
        if (file.path().filename() == "NotoSans-Bold.ttf")
            std::filesystem::copy_file(file.path(), folder + "/Other.ttf", std::filesystem::copy_options::overwrite_existing);
    testing::internal::CaptureStderr();
    Fonts::Open({folder});
    EXPECT_GT(TextLayout::Of("Ship", {}).bounds.Size().x, 0.5f);
    TextLayout::Of("Ship", {});
    Fonts::Open({testing::TempDir() + "no_fonts"});
    EXPECT_EQ(TextLayout::Of("Ship", {}).glyphs.size(), 0u);
    Fonts::Open({"/usr/share/fonts"});
    EXPECT_GT(TextLayout::Of("Ship", {}).bounds.Size().x, 0.5f);
    const std::string log = testing::internal::GetCapturedStderr();
    EXPECT_NE(log.find("Play-Bold.ttf is missing; Other.ttf takes its place"), log.npos) << log;
    EXPECT_EQ(log.find("Play-Bold.ttf is missing; Other"), log.rfind("Play-Bold.ttf is missing; Other")) << "once";
}

}  // namespace orbitfall
