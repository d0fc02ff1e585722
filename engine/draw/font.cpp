#include "engine/draw/font.h"

#include <ft2build.h>
#include <hb.h>
#include FT_FREETYPE_H
#include FT_GLYPH_H
#include FT_STROKER_H

#include <algorithm>
#include <cstring>
#include <filesystem>
#include <unordered_map>

#include "engine/draw/painter.h"
#include "engine/log.h"

namespace orbitfall {

namespace {

struct FaceFile {
    const char* file;
    int index = 0;
};
enum FaceName { PlayBold, PlayRegular, SansBold, SansRegular, KufiBold, ArabicRegular, ThaiBold, ThaiRegular,
                JapaneseBold, JapaneseRegular, KoreanBold, KoreanRegular, ChineseBold, ChineseRegular, FaceCount };
constexpr FaceFile faceFiles[FaceCount] = {
    {"Play-Bold.ttf"}, {"Play-Regular.ttf"}, {"NotoSans-Bold.ttf"}, {"NotoSans-Regular.ttf"}, {"NotoKufiArabic-Bold.ttf"},
    {"NotoSansArabic-Regular.ttf"}, {"NotoSansThai-Bold.ttf"}, {"NotoSansThai-Regular.ttf"}, {"NotoSansCJK-Bold.ttc", 0},
    {"NotoSansCJK-Regular.ttc", 0}, {"NotoSansCJK-Bold.ttc", 1}, {"NotoSansCJK-Regular.ttc", 1}, {"NotoSansCJK-Bold.ttc", 2},
    {"NotoSansCJK-Regular.ttc", 2}};

struct OpenFace {
    bool isTried = false;
    FT_Face face = nullptr;
    hb_font_t* font = nullptr;
    float unitsPerEm = 1000;
};
OpenFace openFaces[FaceCount];
FT_Library fontLibrary = nullptr;
FT_Stroker fontStroker = nullptr;
Script currentScript = Script::Latin;
int fontVersion = 1;

std::string FindFontFile(const char* name) {
    std::error_code error;
    for (const char* folder : {"/usr/share/fonts", "/usr/local/share/fonts"})
        for (auto file = std::filesystem::recursive_directory_iterator(folder, error); file != std::filesystem::recursive_directory_iterator();
             file.increment(error))
            if (file->path().filename() == name) return file->path();
    return {};
}

OpenFace& GetFace(int index) {
    OpenFace& open = openFaces[index];
    if (open.isTried) return open;
    open.isTried = true;
    if (!fontLibrary) {
        FT_Init_FreeType(&fontLibrary);
        FT_Stroker_New(fontLibrary, &fontStroker);
    }
    const std::string path = FindFontFile(faceFiles[index].file);
    if (path.empty() || FT_New_Face(fontLibrary, path.c_str(), faceFiles[index].index, &open.face)) {
        open.face = nullptr;
        Log(std::string("The font ") + faceFiles[index].file + " is missing; others take its place.");
        return open;
    }
    hb_blob_t* blob = hb_blob_create_from_file(path.c_str());
    hb_face_t* face = hb_face_create(blob, unsigned(faceFiles[index].index));
    open.font = hb_font_create(face);
    open.unitsPerEm = float(hb_face_get_upem(face));
    hb_face_destroy(face);
    hb_blob_destroy(blob);
    return open;
}

FaceName FaceOfScript(Script script) {
    constexpr FaceName faces[] = {PlayBold, SansBold, KufiBold, ThaiBold, JapaneseBold, KoreanBold, ChineseBold};
    return faces[int(script)];
}

// Letters on their pages: rows filled from the top. When a page is nearly full, the other one is emptied and goes on.
struct GlyphPage {
    int used = 0, rowTop = 0, rowHeight = 0;
    void Clear() { *this = {}; }
};
GlyphPage glyphPages[Painter::TextPages];
int glyphPage = 0;
std::unordered_map<uint64_t, GlyphPicture> drawnGlyphs;

bool PlaceGlyph(int width, int height, int& x, int& y) {
    GlyphPage& page = glyphPages[glyphPage];
    if (page.used + width > Painter::PageSize) {
        page.rowTop += page.rowHeight;
        page.used = page.rowHeight = 0;
    }
    if (page.rowTop + height > Painter::PageSize) return false;
    x = page.used, y = page.rowTop;
    page.used += width;
    page.rowHeight = std::max(page.rowHeight, height);
    return true;
}

GlyphPicture DrawGlyph(int face, int glyph, float pixels, float rim) {
    OpenFace& open = GetFace(face);
    GlyphPicture picture;
    if (!open.face || FT_Set_Char_Size(open.face, 0, FT_F26Dot6(pixels * 64), 72, 72) ||
        FT_Load_Glyph(open.face, FT_UInt(glyph), FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP))
        return picture;
    FT_Glyph shape;
    if (FT_Get_Glyph(open.face->glyph, &shape)) return picture;
    if (rim > 0) {
        FT_Stroker_Set(fontStroker, FT_Fixed(rim * 64), FT_STROKER_LINECAP_ROUND, FT_STROKER_LINEJOIN_ROUND, 0);
        FT_Glyph_StrokeBorder(&shape, fontStroker, 0, 1);
    }
    if (!FT_Glyph_To_Bitmap(&shape, FT_RENDER_MODE_NORMAL, nullptr, 1)) {
        const auto* drawn = reinterpret_cast<FT_BitmapGlyph>(shape);
        const int width = int(drawn->bitmap.width), height = int(drawn->bitmap.rows), full = width + 2, tall = height + 2;
        int x, y;
        if (width && height && PlaceGlyph(full, tall, x, y)) {
            std::vector<unsigned char> texels(size_t(full * tall * 4));
            for (int row = 0; row < height; ++row)
                for (int column = 0; column < width; ++column)
                    std::memset(&texels[size_t((row + 1) * full + column + 1) * 4], drawn->bitmap.buffer[row * drawn->bitmap.pitch + column], 4);
            picture.page = Painter::TextPage(glyphPage);
            Painter::Write(picture.page, x, y, full, tall, texels.data());
            picture.area = {{x, y}, {x + full, y + tall}};
            picture.low = {drawn->left - 1, drawn->top - height - 1};
        }
    }
    FT_Done_Glyph(shape);
    return picture;
}

}  // namespace

void Fonts::SetScript(Script script) {
    if (script != currentScript) ++fontVersion;
    currentScript = script;
}
Script Fonts::CurrentScript() { return currentScript; }
int Fonts::Version() { return fontVersion; }

int Fonts::FaceFor(std::u32string_view letters, bool isHeadline) {
    const FaceName own = FaceOfScript(currentScript);
    for (FaceName bold : {own, PlayBold, SansBold, KufiBold, ThaiBold, JapaneseBold, KoreanBold, ChineseBold}) {
        const int face = bold + !isHeadline;  // the regular one stands beside it
        const FT_Face open = GetFace(face).face;
        if (open && std::all_of(letters.begin(), letters.end(), [&](char32_t letter) { return FT_Get_Char_Index(open, letter); })) return face;
    }
    return -1;
}

void Fonts::Shape(int face, const std::u32string& text, int first, int count, bool isRightToLeft, std::vector<ShapedGlyph>& out) {
    const OpenFace& open = GetFace(face);
    if (!open.font) return;
    static hb_buffer_t* buffer = hb_buffer_create();
    hb_buffer_clear_contents(buffer);
    hb_buffer_add_utf32(buffer, reinterpret_cast<const uint32_t*>(text.data()), int(text.size()), unsigned(first), count);
    hb_buffer_guess_segment_properties(buffer);
    hb_buffer_set_direction(buffer, isRightToLeft ? HB_DIRECTION_RTL : HB_DIRECTION_LTR);
    hb_shape(open.font, buffer, nullptr, 0);
    unsigned length = 0;
    const hb_glyph_info_t* glyphs = hb_buffer_get_glyph_infos(buffer, &length);
    const hb_glyph_position_t* places = hb_buffer_get_glyph_positions(buffer, &length);
    for (unsigned i = 0; i < length; ++i)
        out.push_back({int(glyphs[i].codepoint), int(glyphs[i].cluster),
                       Vec2{float(places[i].x_advance), float(places[i].y_advance)} / open.unitsPerEm,
                       Vec2{float(places[i].x_offset), float(places[i].y_offset)} / open.unitsPerEm});
}

const GlyphPicture& Fonts::Draw(int face, int glyph, float pixels, float rim) {
    const uint64_t key = uint64_t(face) << 56 | uint64_t(glyph) << 36 | uint64_t(pixels * 8) << 16 | uint64_t(rim * 16);
    const auto found = drawnGlyphs.find(key);
    return found != drawnGlyphs.end() ? found->second : drawnGlyphs.emplace(key, DrawGlyph(face, glyph, pixels, rim)).first->second;
}

void Fonts::BeginPicture() {
    if (glyphPages[glyphPage].rowTop < Painter::PageSize * 3 / 4) return;
    glyphPage = (glyphPage + 1) % Painter::TextPages;
    glyphPages[glyphPage].Clear();
    const int page = Painter::TextPage(glyphPage);
    std::erase_if(drawnGlyphs, [page](const auto& drawn) { return drawn.second.page == page || drawn.second.page < 0; });
}

int Fonts::DrawnGlyphs() { return int(drawnGlyphs.size()); }

}  // namespace orbitfall
