#include "game/weapons/lightning.h"

#include <cmath>

#include "engine/draw/sprite.h"
#include "engine/time/time.h"

namespace orbitfall {

void Lightning::SetLightning(Vec2 start, Vec2 end) {
    lineRenderer->points = {start, end};
    for (const auto& [mark, place] : {std::pair{rayMuzzle, start}, {rayImpact, end}})
        if (mark) mark->SetPosition(place), mark->Show();
}

void Lightning::SetLightning() {
    lineRenderer->points.clear();
    for (const Ref<Node>& mark : {rayMuzzle, rayImpact})
        if (mark) mark->Hide();
}

void Lightning::Frame() {
    if (jumps && Time::Frame() % 3 == 0) lineRenderer->shift = std::fmod(lineRenderer->shift + 0.37f + 0.61f * float(Time::Frame() % 7), 100.f);
    else if (!jumps) lineRenderer->shift = std::fmod(lineRenderer->shift + UVTime * Time::Delta(), 100.f);
}

void ChainBolts::Hide() {
    for (const Ref<Lightning>& line : lines) line->SetLightning();
}

Lightning& AddLightning(Node& under, std::string_view picture, float width, float slide) {
    Node& node = under.AddChild("bolt", {0, 0, 0.2});
    Lightning& bolt = node.Add<Lightning>();
    Line& line = node.Add<Line>(picture, width);
    line.repeat = line.picture->size.y * width / line.picture->size.x;
    line.look.isLight = true;
    bolt.lineRenderer = line;
    bolt.UVTime = slide;
    Sprite& flare = node.AddChild("impact", {0, 0, -0.1}).Add<Sprite>("fx_flare");
    flare.size = {0.8f, 0.8f};
    flare.look.tint = Colour(0x8ff4ffu);
    flare.look.isLight = true;
    bolt.rayImpact = flare.node;
    return bolt;
}

}  // namespace orbitfall
