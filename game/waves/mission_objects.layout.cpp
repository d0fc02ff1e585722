#include "engine/scene/templates.h"
#include "game/battle/field/sub_effect.h"
#include "game/data/enemies/enemy_ids.h"
#include "game/framework/base/layers.h"
#include "game/ui/make.h"
#include "game/waves/mission_objects.h"

namespace orbitfall {

constexpr Colour supplyGreen{0x4dffb0u};

static Sprite& MissionLight(Node& under, std::string_view picture, float size, Colour colour) {
    Sprite& light = Picture(under, picture, {0, 0, 0.1}, {size, size});
    light.look.tint = colour;
    light.look.isLight = true;
    return light;
}

static void BuildSupplyCarrier(Node& node) {
    Supply_Controller& supply = node.Add<Supply_Controller>();
    Sprite& reach = MissionLight(node, "fx_ring", supply.radius * 2.2f, supplyGreen.Faded(0.16f));
    TickRing& ring = Holder(node).Add<TickRing>();
    ring.dark = supplyGreen.Faded(0.25f), ring.lit = supplyGreen;
    for (int i = 0; i < 24; ++i) {
        Sprite& tick = Picture(ring.node, "fx_tick", Turned({0, 1.45f}, -15 * float(i)));
        tick.node.SetLocalAngle(-15 * float(i));
        tick.look.isLight = true;
        ring.ticks.push_back(tick);
    }
    supply.circleLoader = ring;
    Picture(node, "supply_carrier", {0, 0, 0.05});
    Picture(node, "sign_help", {0, 1.9, -0.1}).node.SetLocalScale(0.7f);
    Node& crate = Holder(node);
    Rotate& turning = crate.Add<Rotate>();
    turning.speedRotate = 40;
    supply.rotateScript = turning;
    Picture(crate, "supply_load", {0, 0});
    Line& tether = node.AddChild("tether", {0, 0, 0.2}).Add<Line>("white", 0.08f);
    tether.look.tint = supplyGreen.Faded(0.7f);
    tether.look.isLight = true;
    supply.lineRenderer = tether;
    Clips& clips = node.Add<Clips>();
    supply.anim = clips;
    clips.Add("Touch", 0.3f).Scale(crate, {{0, 1}, {0.12f, 1.25f, Ease::OutQuad}, {0.3f, 1, Ease::InOutSine}}).Tint(reach, {{0.3f, supplyGreen.Faded(0.4f)}});
    clips.Add("PreBreak", 0.5f).Tint(reach, {{0.1f, Colour(0xffb01fu, 0.5f)}, {0.5f, Colour(0xffb01fu, 0.3f)}});
    clips.Add("Break", 0.3f).Tint(reach, {{0.3f, supplyGreen.Faded(0.16f)}});
    clips.Add("Done", 0.3f).Scale(crate, {{0, 1}, {0.3f, 1.3f, Ease::OutQuad}}).Tint(reach, {{0.3f, supplyGreen.Faded(0)}});
}

static void BuildDelivery(Node& node) {
    node.Add<Parcel>();
    Sprite& crate = Picture(node, "supply_parcel", {0, 0});
    Sprite& flash = MissionLight(node, "fx_flare", 5, supplyGreen);
    Clips& clips = node.Add<Clips>();
    clips.first = "Deliver";
    clips.Add("Deliver", 0.8f)
        .Scale(crate.node, {{0, 1}, {0.15f, 1.3f, Ease::OutQuad}, {0.8f, 0.5f, Ease::InQuad}})
        .Scale(flash.node, {{0, 0.3f}, {0.35f, 1.2f, Ease::OutQuad}})
        .Fade(flash.node, {{0, 1}, {0.2f, 1}, {0.6f, 0}});
}

static void BuildEscortShip(Node& node) {
    ShipProtect& ship = node.Add<ShipProtect>();
    Ship_Physics& physics = node.Add<Ship_Physics>();
    ship.physicsScript = physics;
    Node& hull = Holder(node);
    for (const std::string_view look : {"escort_freighter", "escort_ark", "escort_lightship"})
        ship.hitableRenderers.push_back(Picture(hull, look, {0, 0}));
    Picture(ship.hitableRenderers.back()->node, "escort_lightship_lamp", {0, -0.16, -0.01}).node.Add<Rotate>().speedRotate = 60;
    for (const float x : {-0.43f, 0.43f}) Picture(hull, "fx_flame", {x, -1.45f, 0.1f}).look.isLight = true;
    Node& box = Holder(node);
    box.layer = PlayerLayer;
    Shape& shape = box.Add<Shape>().SetBox({1.5, 2.6});
    shape.mask = MaskOf(EnemyLayer);
    shape.hearer = node;
    physics.allHitBoxes = {shape};
    box.Add<Obj_Collider>(node);

    Node& bar = Holder(node, {0, 1.95, -0.3});
    Picture(bar, "white", {0, 0}, {2.1, 0.2}).look.tint = Ink;
    Sprite& health = Picture(bar, "white", {-1, 0, -0.1}, {2, 0.12});
    health.anchor = {0, 0.5f};
    health.look.tint = supplyGreen;
    ship.hpProgressBarRenderer = health;
    ship.size = {2, 0.12f};
    Spray sparks{.burst = 6, .life = 0.7f, .speed = {0.4f, 1}, .size = {0.1f, 0.22f}, .angle = 90, .spread = 60, .radius = 0.8f, .colour = {supplyGreen, supplyGreen.Faded(0)}};
    sparks.isLight = true;
    Particles& healing = node.AddChild("healing", {0, 0, -0.2}).Add<Particles>(sparks);
    healing.playsWhenShown = false;
    ship.fxHeal = healing;

    Clips& clips = node.Add<Clips>();
    ship.animator = clips;
    Clip& idle = clips.Add("Idle", 3).MoveBy(hull, {{0, {0, 0}}, {1.5f, {0, 0.08f}, Ease::InOutSine}, {3, {0, 0}, Ease::InOutSine}}).Loop();
    Clip& warning = clips.Add("Warning", 0.8f).Loop();
    for (const Ref<Sprite>& look : ship.hitableRenderers) {
        idle.Tint(*look, {{0, White}});
        warning.Tint(*look, {{0, White}, {0.3f, Colour(0xff8a7au)}, {0.8f, White}});
    }
}

// Shows what to take care of.
static void BuildEscortSign(Node& node) {
    node.Add<Sub_Effect>().life = 2.4f;
    Node& sign = Holder(node);
    Picture(sign, "icon_shield", {0, 0}, {2.2, 2.2});
    MissionLight(sign, "fx_glow", 5, Colour(0x2fe0ffu, 0.5f));
    Clips& clips = node.Add<Clips>();
    clips.first = "Tell";
    clips.Add("Tell", 2.4f)
        .Scale(sign, {{0, 0.3f}, {0.25f, 1.15f, Ease::OutQuad}, {0.35f, 1}, {1, 1.1f}, {1.2f, 1}, {1.9f, 1}, {2.3f, 0.5f, Ease::InQuad}})
        .Fade(sign, {{0, 0}, {0.15f, 1}, {1.9f, 1}, {2.3f, 0}});
}

void AddMissionObjects() {
    const std::pair<int, Builder> templates[] = {
        {Enemy::SupplyCarrier, BuildSupplyCarrier}, {MissionObject::Delivery, BuildDelivery},
        {MissionObject::EscortShip, BuildEscortShip}, {MissionObject::EscortSign, BuildEscortSign}};
    for (const auto& [id, build] : templates) Templates::Add(PoolingManager::PathOf(id), build);
}

}  // namespace orbitfall
