#include "engine/draw/sprite.h"

#include <algorithm>

namespace orbitfall {

Box Sprite::Bounds() const {
    if (!picture) return {};
    const Vec2 whole = Size(), pivot = (anchor.x < 0 ? picture->pivot / picture->size : anchor) * whole;
    return {Vec2(0) - pivot, whole - pivot};
}

// `place` in the node's units, `area` in texels with y downwards.
void Sprite::PaintPiece(Painter& painter, Box place, Box area) const {
    const Node::Place& at = node.World();
    Quad quad;
    if (isFlipped) place = {{place.min.x, -place.max.y}, {place.max.x, -place.min.y}};
    quad.corner = Vec2(at.position) + at.xAxis * place.min.x + at.yAxis * place.min.y;
    quad.xSide = at.xAxis * (place.max.x - place.min.x);
    quad.ySide = at.yAxis * (place.max.y - place.min.y);
    quad.page = picture->page;
    quad.area = {{area.min.x, area.max.y}, {area.max.x, area.min.y}};
    if (isFlipped) std::swap(quad.area.min.y, quad.area.max.y);
    quad.look = look;
    painter.Add(quad);
}

void Sprite::Paint(Painter& painter) {
    if (!picture) return;
    painter.SetOrder(order);
    const Box frame = Bounds();
    const bool hasBorder = picture->borderMin != Vec2{} || picture->borderMax != Vec2{};
    if (size == Vec2{} || size == picture->size) {
        if (fit == Tile && shift != Vec2{}) PaintTiles(painter, frame);
        else PaintPiece(painter, frame, picture->area);
    } else if (fit == Tile) {
        PaintTiles(painter, frame);
    } else if (fit == Crop) {
        const Vec2 share = size / picture->size;
        const Box& area = picture->area;
        const Vec2 kept = (area.max - area.min) * Vec2{std::min(share.x, 1.f), std::min(share.y, 1.f)};
        PaintPiece(painter, frame, {{area.min.x, area.max.y - kept.y}, {area.min.x + kept.x, area.max.y}});
    } else if (hasBorder) {
        PaintNine(painter, frame);
    } else {
        PaintPiece(painter, frame, picture->area);
    }
}

void Sprite::PaintNine(Painter& painter, const Box& frame) const {
    const Vec2 texels = picture->area.Size() / picture->size;
    // A frame too small for its borders shrinks them together.
    const Vec2 borders = picture->borderMin + picture->borderMax, whole = frame.Size();
    const float shrink = std::min({1.f, whole.x / std::max(borders.x, 0.01f), whole.y / std::max(borders.y, 0.01f)});
    const Vec2 low = picture->borderMin * shrink, high = picture->borderMax * shrink;
    const float x[] = {frame.min.x, frame.min.x + low.x, frame.max.x - high.x, frame.max.x};
    const float y[] = {frame.min.y, frame.min.y + low.y, frame.max.y - high.y, frame.max.y};
    const Box& a = picture->area;
    const float u[] = {a.min.x, a.min.x + picture->borderMin.x * texels.x, a.max.x - picture->borderMax.x * texels.x, a.max.x};
    const float v[] = {a.max.y, a.max.y - picture->borderMin.y * texels.y, a.min.y + picture->borderMax.y * texels.y, a.min.y};
    for (int row = 0; row < 3; ++row)
        for (int column = 0; column < 3; ++column)
            if (x[column + 1] > x[column] && y[row + 1] > y[row])
                PaintPiece(painter, {{x[column], y[row]}, {x[column + 1], y[row + 1]}}, {{u[column], v[row + 1]}, {u[column + 1], v[row]}});
}

void Sprite::PaintTiles(Painter& painter, const Box& frame) const {
    const Vec2 tile = picture->size, texels = picture->area.Size() / tile;
    const Vec2 first{frame.min.x + std::fmod(shift.x, tile.x) - (shift.x > 0 ? tile.x : 0),
                     frame.min.y + std::fmod(shift.y, tile.y) - (shift.y > 0 ? tile.y : 0)};
    for (float y = first.y; y < frame.max.y - 1e-4f; y += tile.y)
        for (float x = first.x; x < frame.max.x - 1e-4f; x += tile.x) {
            const Box place{{std::max(x, frame.min.x), std::max(y, frame.min.y)}, {std::min(x + tile.x, frame.max.x), std::min(y + tile.y, frame.max.y)}};
            if (place.max.x <= place.min.x || place.max.y <= place.min.y) continue;
            const Box& a = picture->area;
            PaintPiece(painter, place,
                       {{a.min.x + (place.min.x - x) * texels.x, a.max.y - (place.max.y - y) * texels.y},
                        {a.min.x + (place.max.x - x) * texels.x, a.max.y - (place.min.y - y) * texels.y}});
        }
}

Box ClipArea::Area() const {
    const Vec2 a = node.ToWorld(offset - size * 0.5f), b = node.ToWorld(offset + size * 0.5f);
    return {{std::min(a.x, b.x), std::min(a.y, b.y)}, {std::max(a.x, b.x), std::max(a.y, b.y)}};
}

}  // namespace orbitfall
