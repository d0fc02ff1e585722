#include "game/meta/hangar/parts/hangar_parts.h"

#include <algorithm>

#include "engine/time/time.h"
#include "game/ui/screen/camera_scaler.h"
#include "game/ui/screen/safe_area.h"
#include "game/ui/widgets/living_text.h"

namespace orbitfall {

float ZoomOfBay(const BoardFrame& frame) {
    constexpr float usual = 14.8f, share = 0.05f;
    return std::clamp(1 + share * (frame.room.Size().y - usual), 1.f, 1.3f);
}

Node& BuildBay(Node& board, std::string_view sky, float platform, float zoom) {
    Picture(board, "white", {0, 0, DepthOfBay}, {40, 40}).look.tint = Colour(0x171544u);
    Node& bay = Holder(board, {0, platform, DepthOfBay - 0.2f});
    bay.SetLocalScale(zoom);
    Picture(bay, "bay_" + std::string(sky), {0, 0});
    Node& stand = Holder(bay, {0, 0, -1});
    Light(stand, "fx_glow", {0, 0.2, 0.2}, {6, 2.6}, Colour(0x2fe0ffu, 0.35f));
    return stand;
}

Label& AddFootNote(const BoardFoot& foot, std::string_view text) {
    Node& plate = Picture(foot.node, "ui_button_slate", {foot.Middle(), 0, -0.1}, {foot.Rest(), 1.34}).node;
    Label& note = Text(plate, text, {0, 0.04, -0.1}, 0.46f);
    note.box = {foot.Rest() - 0.8f, 1};
    return note;
}

UnitTitle& AddUnitTitle(Node& board, float room) {
    const float edge = std::min(CameraScaler::Size() * Camera::Aspect(), 6.8f);
    Node& node = Holder(board, {0.24f - edge, SafeArea::top() - 2.14f, -0.3});
    UnitTitle& title = node.Add<UnitTitle>();
    title.rank = AddRankBadge(node, {0.5, 0}, 0, 0.93f);
    title.name = Heading(node, "", {1.12f + (room - 1.2f) / 2, 0.06}, {room - 1.2f, 0.8}, 0.68f);
    title.name->side = Label::Side::Left;
    title.name->foot = Colour(0xc9d6ffu);
    title.stars = AddStars(node, {1.14, -0.62}, 0.4f, Label::Side::Left);
    return title;
}

void UnitTitle::Show(int newRank, std::string_view newName, float newStars, bool isLegendary) {
    rank->Show(newRank);
    stars->tint = isLegendary ? Colour(0xff7a86u) : White;
    if (newName == shown) return;
    shown = newName;
    TypeText(*name, newName, 0.03f);
    allStars = newStars;
    since = Time::Real();
    stars->count = 0;
}

void UnitTitle::Frame() {
    if (stars->count != allStars) stars->count = std::min(allStars, float(int((Time::Real() - since) / 0.1)));
}

}  // namespace orbitfall
