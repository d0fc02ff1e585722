#include "engine/draw/sprite.h"

#include <algorithm>

namespace orbitfall {

Box Sprite::Bounds() const {
    if (!picture) return {};
    const Vec2 whole = fit == Crop ? picture->size : Size(), extent = Vec2{std::min(whole.x, Size().x), std::min(whole.y, Size().y)};
    const Vec2 low = (anchor.x < 0 ? picture->pivot / picture->size : anchor) * -whole;
    return {low, low + extent};
}

void Sprite::Paint(Painter& painter) {
    if (!picture) return;
    painter.SetOrder(order);
    const Box frame = Bounds();
    const Node::Place& at = node.World();
    const Vec2 up = isFlipped ? -at.yAxis : at.yAxis;
    Quad quad(*picture);
    quad.corner = Vec2(at.position) + at.xAxis * frame.min.x + up * frame.min.y;
    quad.xSide = at.xAxis * frame.Size().x;
    quad.ySide = up * frame.Size().y;
    quad.look = look;
    if (fit == Tile) return PaintTiles(painter, quad);
    if (fit == Crop) {
        quad.area.max = quad.area.min + quad.area.Size() * frame.Size() / picture->size;
    } else if (Size() != picture->size && (picture->borderMin != Vec2{} || picture->borderMax != Vec2{})) {
        return PaintNine(painter, quad);
    }
    painter.Add(quad);
}

void Sprite::PaintNine(Painter& painter, Quad& quad) const {
    const Vec2 extent = Size(), low = picture->borderMin, high = picture->borderMax;
    if (extent.x <= 0 || extent.y <= 0) return;
    // A frame too small for its borders shrinks them together.
    const float shrink = std::min({1.f, extent.x / std::max(low.x + high.x, 0.01f), extent.y / std::max(low.y + high.y, 0.01f)});
    const Box whole = quad.area;
    const Vec2 from = low * shrink / extent, to = Vec2(1) - high * shrink / extent;
    const Vec2 texelsFrom = whole.min + whole.Size() * low / picture->size, texelsTo = whole.max - whole.Size() * high / picture->size;
    const Vec2 places[] = {{0, 0}, from, to, {1, 1}}, texels[] = {whole.min, texelsFrom, texelsTo, whole.max};
    for (int row = 0; row < 3; ++row)
        for (int column = 0; column < 3; ++column) {
            quad.part = {{places[column].x, places[row].y}, {places[column + 1].x, places[row + 1].y}};
            quad.area = {{texels[column].x, texels[row].y}, {texels[column + 1].x, texels[row + 1].y}};
            if (quad.part.max.x > quad.part.min.x && quad.part.max.y > quad.part.min.y) painter.Add(quad);
        }
}

void Sprite::PaintTiles(Painter& painter, Quad& quad) const {
    const Vec2 extent = Size(), tile = picture->size;
    if (extent.x <= 0 || extent.y <= 0) return;
    const Box whole = quad.area;
    // Counted in tiles from the frame's lower left corner.
    const Vec2 start = -shift / tile, end = start + extent / tile;
    for (float y = start.y; y < end.y - 1e-4f;) {
        const float row = std::floor(y + 1e-4f), nextY = std::min(row + 1, end.y);
        for (float x = start.x; x < end.x - 1e-4f;) {
            const float column = std::floor(x + 1e-4f), nextX = std::min(column + 1, end.x);
            quad.part = {(Vec2{x, y} - start) / (end - start), (Vec2{nextX, nextY} - start) / (end - start)};
            quad.area = {whole.min + whole.Size() * Vec2{x - column, y - row}, whole.min + whole.Size() * Vec2{nextX - column, nextY - row}};
            painter.Add(quad);
            x = nextX;
        }
        y = nextY;
    }
}

Box ClipArea::Area() const {
    const Vec2 a = node.ToWorld(offset - size * 0.5f), b = node.ToWorld(offset + size * 0.5f);
    return {{std::min(a.x, b.x), std::min(a.y, b.y)}, {std::max(a.x, b.x), std::max(a.y, b.y)}};
}

}  // namespace orbitfall
