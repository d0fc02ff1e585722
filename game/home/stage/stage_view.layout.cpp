#include "game/home/stage/stage_view.h"
#include "game/ui/popup.h"
#include "game/ui/screen/camera_scaler.h"

namespace orbitfall {

Stage_View& BuildStageView(Node& under, At at, Vec2 room) {
    Node& node = Holder(under, at);
    Stage_View& view = node.Add<Stage_View>();
    view.room = room;
    const float wide = std::max(1.f, CameraScaler::Size() * Camera::Aspect() / 5.4f);
    view.ground = Picture(under, "map_mesa", {0, 0, 30}, {10.8f, 2 * CameraScaler::Size() / wide});
    view.ground->anchor = {0.5f, 0.5f};
    view.ground->fit = Sprite::Tile;
    view.ground->node.SetLocalScale(wide);
    view.glow = Picture(node, "fx_glow", {0, 0.4, 4}, {room.x * 1.5f, room.y * 1.9f});
    view.glow->look.isLight = true;
    Spray embers{.picture = "fx_glow", .rate = 16, .life = {1.6f, 2.6f}, .speed = {0.8f, 2}, .size = {0.08f, 0.24f}, .angle = 90, .spread = 30, .radius = 4.5f};
    embers.colour = {Colour(0xffb03au, 0), Colour(0xff7a3cu, 0.9f), Colour(0xff2a3cu, 0)};
    embers.isLight = true;
    view.bossFx = node.AddChild("embers", {0, -room.y / 2, 2}).Add<Particles>(embers);
    view.bossFx->isRealTime = true;
    view.crowd = Holder(node, {0, 0, 1});
    view.ships = Holder(node);
    Sprite& plate = Picture(node, "ui_pill", {0, -room.y / 2 + 0.5f, -1}, {4.4, 0.72});
    view.textBoss = Heading(plate.node, "", {0, 0.02, -0.1}, {4, 0.6}, 0.44f);
    view.textBoss->look.tint = Colour(0xff8a7au);
    return view;
}

}  // namespace orbitfall
