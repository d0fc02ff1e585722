#include "game/ui/widgets/land_window.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/line.h"

namespace orbitfall {

constexpr float CutCorner = 0.32f;

LandWindow::LandWindow(Vec2 size, std::vector<std::string_view> names) : size(size) {
    for (const std::string_view name : names) lands.push_back(&Pictures::Get(name));
}

// All places are counted from the lower left corner.
float LandWindow::LineAt(size_t land, float height) const {
    return (size.x + lean) / float(lands.size()) * float(land) - lean * (1 - height / size.y);
}

float LandWindow::Inset(float height) const { return std::max(0.f, CutCorner - std::min(height, size.y - height)); }

void LandWindow::PaintPiece(Painter& painter, const PackedPicture& picture, const Box& place, const Box& part, Colour tint) const {
    if (place.max.x <= place.min.x || tint.a <= 0) return;
    Quad quad(picture);
    const Box whole = quad.area;
    quad.area = {whole.min + whole.Size() * part.min, whole.min + whole.Size() * part.max};
    quad.corner = node.ToWorld(place.min - size * 0.5f);
    quad.xSide = node.World().xAxis * place.Size().x;
    quad.ySide = node.World().yAxis * place.Size().y;
    quad.look.tint = tint;
    painter.Add(quad);
}

// No two show the same part of theirs.
void LandWindow::PaintLands(Painter& painter, float low, float high) const {
    const float middle = (low + high) / 2, inset = Inset(middle);
    for (size_t i = 0; i < lands.size(); ++i) {
        const Box place{{std::max(LineAt(i, middle), inset), low}, {std::min(LineAt(i + 1, middle), size.x - inset), high}};
        const Vec2 shift{0.9f * float(i + 1) - LineAt(i, 0) + (i % 2 ? -drift : drift), 2 + 1.7f * float(i)};
        PaintPiece(painter, *lands[i], place, {(place.min + shift) / lands[i]->size, (place.max + shift) / lands[i]->size}, White);
    }
}

void LandWindow::PaintNight(Painter& painter, float low, float high) const {
    const float middle = (low + high) / 2, inset = Inset(middle), lit = std::clamp(size.x * dawn, inset, size.x - inset);
    const float dark = foot > 0 ? std::clamp(1 - middle / foot, 0.f, 1.f) * 0.92f : 0;
    const PackedPicture& white = Pictures::Get("white");
    constexpr Box inside{{0.3f, 0.3f}, {0.7f, 0.7f}};
    PaintPiece(painter, white, {{inset, low}, {lit, high}}, inside, night.Faded(dark));
    PaintPiece(painter, white, {{lit, low}, {size.x - inset, high}}, inside, night.Faded(std::max(dark, veil)));
}

void LandWindow::PaintLine(Painter& painter, std::initializer_list<Vec2> points, Colour colour, float width) const {
    Strip strip;
    for (const Vec2 point : points) strip.knots.push_back({node.ToWorld(point - size * 0.5f), width * std::fabs(node.Scale().x)});
    Look look;
    look.tint = colour;
    strip.Paint(painter, Pictures::Get("white"), look);
}

void LandWindow::Paint(Painter& painter) {
    constexpr float rowHeight = 0.08f;  // its steps hide behind the lines
    const int rows = int(std::ceil(size.y / rowHeight));
    const auto each = [&](void (LandWindow::*paint)(Painter&, float, float) const) {
        for (int row = 0; row < rows; ++row)
            (this->*paint)(painter, size.y * float(row) / float(rows), size.y * float(row + 1) / float(rows));
    };
    each(&LandWindow::PaintLands);
    for (size_t i = 1; i < lands.size(); ++i)
        for (const bool isRim : {true, false})
            PaintLine(painter, {{LineAt(i, size.y), size.y}, {LineAt(i, 0), 0}}, isRim ? Ink : edge, isRim ? 0.15f : 0.05f);
    each(&LandWindow::PaintNight);
    const float x = size.x, y = size.y, c = CutCorner;
    for (const bool isRim : {true, false})
        PaintLine(painter, {{x / 2, 0}, {x - c, 0}, {x, c}, {x, y - c}, {x - c, y}, {c, y}, {0, y - c}, {0, c}, {c, 0}, {x / 2, 0}},
                  isRim ? Ink : edge,
                  isRim ? 0.2f : 0.07f);
}

}  // namespace orbitfall
