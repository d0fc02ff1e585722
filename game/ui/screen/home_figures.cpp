#include "game/ui/screen/home_figures.h"

#include <algorithm>

#include "engine/draw/particles.h"
#include "engine/motion/clips.h"
#include "engine/scene/templates.h"
#include "game/data/ships/drone_get_datas.h"
#include "game/data/ships/player_get_datas.h"
#include "game/data/ships/player_saved_datas.h"
#include "game/data/ships/ship_trial.h"
#include "game/ui/make.h"
#include "game/ui/rewards/data_shop.h"

namespace orbitfall {

static constexpr Colour skinLights[] = {Colour(0x2fe0ffu), Colour(0x4dffb0u), Colour(0x2fe0ffu), Colour(0xc89affu), Colour(0xffc84au)};

void HomeShip::SetSkin(int skin) {
    skin = std::clamp(skin, 1, int(std::size(skinLights)));
    std::string picture(Player_Get_Datas::GetListPlayers()[size_t(index)].Sprite);
    picture.back() = char('0' + skin);
    hull->picture = &Pictures::Get(picture + "_big");
    if (ring) ring->picture = &Pictures::Get("ship_halo_ring_" + std::to_string(skin) + "_big");
    glow->look.tint = skinLights[skin - 1].Faded(0.5f);
}

// Where the flames leave a hull, on both sides; on the middle line if x is 0.
struct ShipNozzles {
    float x, y;
    bool hasMiddle = false;
};
static constexpr ShipNozzles shipNozzles[] = {
    {0.125f, -0.63f}, {0.41f, -0.62f}, {0.18f, -0.59f}, {0.26f, -0.65f}, {0.56f, -0.65f, true}, {0.22f, -0.67f}, {0, -0.73f}, {0.18f, -0.63f},
    {0, -0.67f}, {0.195f, -0.77f}, {0.29f, -0.63f}, {0.14f, -0.7f}, {0.16f, -0.67f}, {0.16f, -0.75f}, {0, -0.61f}, {0.23f, -0.47f},
    {0, -0.75f}, {0.32f, -0.52f}, {0.235f, -0.67f}, {0.17f, -0.67f}, {0.195f, -0.69f}, {0.26f, -0.65f}, {0, -0.75f}, {0, -0.4f}};
constexpr int RingShip = 14;
static_assert(std::size(shipNozzles) == Player_Get_Datas::Count);

static void BuildHomeFlame(Node& under, Vec2 nozzle) {
    Sprite& flame = Picture(under, "fx_flame", {nozzle.x, nozzle.y, 0.1});
    flame.look.isLight = true;
    Clips& clips = flame.node.Add<Clips>();
    clips.isRealTime = true;
    clips.first = "Burn";
    clips.Add("Burn", 0.2f).Stretch(flame.node, {{0, {0.78f, 0.78f}}, {0.07f, {0.7f, 0.92f}}, {0.13f, {0.8f, 0.8f}}, {0.2f, {0.78f, 0.78f}}}).Loop();
    Spray spray{.picture = "fx_glow", .rate = 24, .life = {0.25f, 0.4f}, .speed = {1.6f, 2.4f}, .size = {0.1f, 0.2f}, .angle = -90, .spread = 8};
    spray.colour = {Colour(0x8ff4ffu, 0.7f), Colour(0x2fe0ffu, 0)};
    spray.isLight = spray.staysWithNode = true;
    flame.node.AddChild("sparks", {0, -0.1}).Add<Particles>(spray).isRealTime = true;
}

// Each at a pace of its own, so that two beside each other are never in step.
static void Hover(Node& figure, Node& body, int index, float height) {
    const float pace = 3.1f + 0.23f * float(index * 5 % 7);
    Clips& clips = figure.Add<Clips>();
    clips.isRealTime = true;
    clips.first = "Hover";
    clips.Add("Hover", pace)
        .MoveBy(body, {{0, {0, 0}}, {pace * 0.5f, {0, height}, Ease::InOutSine}, {pace, {0, 0}, Ease::InOutSine}})
        .TurnBy(body, {{0, 0.f}, {pace * 0.25f, 1.2f, Ease::InOutSine}, {pace * 0.75f, -1.2f, Ease::InOutSine}, {pace, 0, Ease::InOutSine}})
        .Loop();
}

static void BuildHomeShip(Node& node, int index) {
    HomeShip& ship = node.Add<HomeShip>();
    ship.index = index;
    Node& body = Holder(node);
    ship.glow = Light(body, "fx_glow", {0, 0, 0.2}, {3.6, 3.6});
    const ShipNozzles& nozzles = shipNozzles[size_t(index)];
    if (nozzles.x == 0 || nozzles.hasMiddle) BuildHomeFlame(body, {0, nozzles.y});
    if (nozzles.x > 0)
        for (const float side : {-1.f, 1.f}) BuildHomeFlame(body, {side * nozzles.x, nozzles.y});
    if (index == RingShip) {
        Node& ring = Holder(body, {0, 0, 0.05});
        ship.ring = ring.Add<Sprite>("white");
        Clips& clips = ring.Add<Clips>();
        clips.isRealTime = true;
        clips.first = "Turn";
        clips.Add("Turn", 9).Turn(ring, {{0, 0}, {9, 360}}).Loop();
    }
    ship.hull = Picture(body, "white", {0, 0});
    ship.SetSkin(1);
    Hover(node, body, index, 0.06f);
}

static void BuildHomeDrone(Node& node, int index) {
    Node& body = Holder(node);
    Light(body, "fx_glow", {0, 0, 0.1}, {1.3, 1.3}, Colour(0x2fe0ffu, 0.4f));
    Picture(body, std::string(DataShopPack::listSpriteDrones[size_t(index)]) + "_big", {0, 0});
    Hover(node, body, index + 3, 0.14f);
}

HomeShip& AddHomeShip(Node& under, int id, At at, float scale, int skin) {
    Node& node = under.Make(Builder(BuildHomeShip, id - Player_Saved_Datas::FirstId), at);
    node.SetLocalScale(scale);
    HomeShip& ship = *node.Get<HomeShip>();
    ship.SetSkin(skin);
    return ship;
}

void ShowHomeUnit(Node& place, int id, int skin) {
    place.DestroyChildren();
    if (id < 1) return;
    if (ShipTrial::IsDrone(id)) Templates::Make("Prefabs/HomeDrones/Drone_" + std::to_string(id), place);
    else AddHomeShip(place, id, {0, 0}, 1, skin ? skin : Player_Saved_Datas::GetPlayerSkin(id));
}

void AddHomeFigures() {
    for (int i = 0; i < Player_Get_Datas::Count; ++i)
        Templates::Add("Prefabs/HomePlayers/Player_" + std::to_string(Player_Saved_Datas::FirstId + i), Builder(BuildHomeShip, i));
    for (int i = 0; i < Drone_Get_Datas::CountDrones; ++i)
        Templates::Add("Prefabs/HomeDrones/Drone_" + std::to_string(Drone_Get_Datas::FirstId + i), Builder(BuildHomeDrone, i));
}

}  // namespace orbitfall
