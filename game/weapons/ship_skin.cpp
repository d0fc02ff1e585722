#include "engine/motion/clips.h"
#include "game/battle/field/rotate.h"
#include "game/data/ships/player_get_datas.h"
#include "game/data/ships/player_saved_datas.h"
#include "game/ui/make.h"
#include "game/weapons/ship_skin.h"

#include <algorithm>
#include <cmath>

#include "engine/time/time.h"

namespace orbitfall {

void ShipSkin::Wear(int skin) {
    const std::string number = "_" + std::to_string(std::clamp(skin, 1, 5));
    body->picture = &Pictures::Get(name + number);
    if (ring) ring->picture = &Pictures::Get(name + "_ring" + number);
}

Colour ShipSkin::Core() const {
    static constexpr Colour cores[] = {Colour(0x2fe0ffu), Colour(0x4dffb0u), Colour(0x2fe0ffu), Colour(0xb98affu), Colour(0xffc52eu)};
    const int skin = body->picture->name.back() - '1';
    const bool isGreenFirst = name == "ship_bastion" && skin < 2;
    return cores[std::clamp(isGreenFirst ? 1 - skin : skin, 0, 4)];
}

Vec2 NozzleOf(int ship) {
    static constexpr Vec2 nozzles[] = {{0.125f, -0.63f}, {0.41f, -0.62f}, {0.18f, -0.59f}, {0.26f, -0.65f}, {0.56f, -0.65f}, {0.22f, -0.67f},
                                       {0, -0.73f},      {0.18f, -0.63f}, {0, -0.67f},     {0.19f, -0.77f}, {0.29f, -0.63f}, {0.14f, -0.68f},
                                       {0.16f, -0.67f},  {0.16f, -0.75f}, {0, -0.61f},     {0.23f, -0.47f}, {0, -0.75f},     {0.32f, -0.5f},
                                       {0.23f, -0.67f},  {0.17f, -0.67f}, {0.2f, -0.69f},  {0.25f, -0.62f}, {0, -0.75f},     {0.1f, -0.4f}};
    return nozzles[std::clamp(ship - 10001, 0, int(std::size(nozzles)) - 1)];
}

void ShipFlame::Frame() {
    const float y = node.Position().y, wanted = y > lastY + 0.02f ? 1.35f : y < lastY - 0.02f ? 0.7f : 1;
    lastY = y;
    length += (wanted - length) * 0.2f;
    node.SetLocalScale(Vec2{0.9f, length * (1 + 0.08f * std::sin(float(Time::Real()) * 40))});
}

Node& BuildHull(Node& node, int ship) {
    Node& hull = node.AddChild("hull");
    const Vec2 nozzle = NozzleOf(ship);
    for (const float side : {-1.f, 1.f}) {
        if (side > 0 && nozzle.x == 0) continue;
        Sprite& flame = Picture(hull, "fx_flame", {side * nozzle.x, nozzle.y, 0.1});
        flame.look.isLight = true;
        flame.node.Add<ShipFlame>();
    }
    const std::string_view picture = Player_Get_Datas::GetListPlayers()[size_t(ship - Player_Saved_Datas::FirstId)].Sprite;
    ShipSkin& skin = node.Add<ShipSkin>();
    skin.body = Picture(hull, picture, {0, 0});
    skin.name = picture.substr(0, picture.rfind('_'));
    if (Pictures::Find(skin.name + "_ring_1")) {
        Sprite& ring = Picture(hull, skin.name + "_ring_1", {0, 0, 0.05});
        ring.node.Add<Rotate>().speedRotate = 40;
        skin.ring = ring;
    }

    Clips& clips = node.Add<Clips>();
    clips.Add("Idle", 0.12f).Scale(hull, {{0.12f, 1, Ease::OutQuad}});
    clips.Add("Right", 0.12f).Stretch(hull, {{0.12f, {0.86f, 1}, Ease::OutQuad}});
    clips.Add("Left", 0.12f).Stretch(hull, {{0.12f, {0.86f, 1}, Ease::OutQuad}});
    clips.Add("Show", 0.3f).Scale(hull, {{0, 0.4f}, {0.18f, 1.15f, Ease::OutQuad}, {0.3f, 1, Ease::InOutSine}});
    clips.Add("Hide", 0.1f).Scale(hull, {{0, 1}, {0.1f, 0.3f, Ease::InQuad}});
    return hull;
}

}  // namespace orbitfall
