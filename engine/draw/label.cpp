#include "engine/draw/label.h"

#include <algorithm>

#include "engine/draw/font.h"
#include "engine/draw/picture.h"

namespace orbitfall {

const TextLayout& Label::Layout() const {
    const Request wanted{text, {size, box.x, float(side), isHeadline}, box.y, smallest, Fonts::Version()};
    if (laidOut == wanted) return layout;
    laidOut = wanted;
    for (TextStyle style = wanted.style;; style.size = std::max(smallest, style.size * 0.94f)) {
        layout = TextLayout::Of(text, style);
        usedSize = style.size;
        if (smallest <= 0 || style.size <= smallest || !IsTooLarge()) return layout;
    }
}

Box Label::Bounds() const {
    Box bounds = Layout().bounds;
    if (box.x > 0 || side == Side::Centre) return bounds;
    const float shift = side == Side::Left ? -bounds.min.x : -bounds.max.x;
    return {bounds.min + Vec2{shift, 0}, bounds.max + Vec2{shift, 0}};
}

bool Label::IsOverflowing() const {
    Layout();
    return IsTooLarge();
}

bool Label::IsTooLarge() const {
    const Vec2 extent = layout.bounds.Size();
    // The tail of letters such as g may hang out a little.
    return (box.x > 0 && extent.x > box.x + 0.01f) || (box.y > 0 && extent.y > box.y + usedSize * 0.3f);
}

void Label::Paint(Painter& painter) {
    if (text.empty()) return;
    Layout();
    painter.SetOrder(order);
    // Letters are drawn for the real screen. While the scale is moving, those at hand are stretched.
    const float pixels = usedSize * std::fabs(node.Scale().y) * painter.PixelsPerUnit();
    const bool isMoving = std::exchange(wantedPixels, pixels) != pixels;
    if (drawnPixels <= 0 || (!isMoving && pixels != drawnPixels) || pixels > drawnPixels * 2 || pixels < drawnPixels / 3) drawnPixels = pixels;
    if (drawnPixels < 1) return;
    if (rim > 0) PaintGlyphs(painter, drawnPixels, rim / 2);
    PaintGlyphs(painter, drawnPixels, 0);
}

void Label::PaintGlyphs(Painter& painter, float pixels, float rimWidth) const {
    const Script script = Fonts::CurrentScript();
    const bool mayLean = script == Script::Latin || script == Script::Vietnamese;
    const float lean = 0.158f;  // 9 degrees
    const Node::Place& at = node.World();
    const Vec2 shift = Bounds().min - layout.bounds.min + (rimWidth > 0 ? Vec2{0, -0.06f * usedSize} : Vec2{});
    for (const PlacedGlyph& placed : layout.glyphs) {
        Quad quad;
        quad.look = look;
        Vec2 low, extent;
        if (placed.icon) {
            if (rimWidth > 0) continue;
            const float height = placed.size * 1.15f;
            extent = {height * placed.icon->size.x / placed.icon->size.y, height};
            low = placed.pen + Vec2{placed.size * 0.05f, placed.size * 0.36f - height / 2};
            quad.page = placed.icon->page;
            quad.area = {{placed.icon->area.min.x, placed.icon->area.max.y}, {placed.icon->area.max.x, placed.icon->area.min.y}};
            quad.look.tint = iconTint.Faded(look.tint.a);
        } else {
            const float glyphPixels = pixels * placed.size / usedSize;
            const GlyphPicture& picture = Fonts::Draw(placed.face, placed.glyph, glyphPixels, rimWidth * glyphPixels);
            if (picture.page < 0) continue;
            const float texel = placed.size / glyphPixels;
            low = placed.pen + picture.low * texel;
            extent = picture.area.Size() * texel;
            quad.page = picture.page;
            quad.area = {{picture.area.min.x, picture.area.max.y}, {picture.area.max.x, picture.area.min.y}};
            if (rimWidth > 0) quad.look.tint = rimColour.Faded(look.tint.a);
            else if (placed.hasColour) quad.look.tint = placed.colour.Faded(look.tint.a);
        }
        low += shift;
        const float slant = (isLeaning || placed.isLeaning) && mayLean && !placed.icon ? lean : 0;
        low.x += slant * (low.y - placed.pen.y - shift.y);
        quad.corner = Vec2(at.position) + at.xAxis * low.x + at.yAxis * low.y;
        quad.xSide = at.xAxis * extent.x;
        quad.ySide = at.yAxis * extent.y + at.xAxis * (slant * extent.y);
        painter.Add(quad);
    }
}

}  // namespace orbitfall
