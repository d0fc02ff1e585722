#include "engine/draw/particles.h"
#include "engine/motion/clips.h"
#include "engine/scene/templates.h"
#include "game/battle/hud/gp_display_items.h"
#include "game/framework/base/layers.h"
#include "game/framework/base/unique.h"
#include "game/framework/pooling_manager.h"
#include "game/ui/make.h"

namespace orbitfall {

struct FlyingIconRow {
    int id;
    std::string_view picture;
    float size;
    Colour light;
};
static constexpr FlyingIconRow flyingIcons[] = {
    {FlyingIcon::Overdrive, "pickup_overdrive", 0.85f, Colour(0x2fe0ffu)}, {FlyingIcon::Health, "pickup_heal", 0.85f, Colour(0x4dffb0u)},
    {FlyingIcon::PowerLevel, "pickup_power", 0.85f, Colour(0x4dffb0u)},    {FlyingIcon::SuperPower, "pickup_super", 0.7f, Colour(0xffc52eu)},
    {FlyingIcon::DroneCard, "icon_drone_card", 0.6f, Colour(0xb98affu)},   {FlyingIcon::Droid, "pickup_guard", 0.7f, Colour(0xb98affu)},
    {FlyingIcon::LuckyStar, "icon_star", 0.6f, Colour(0xffc52eu)},         {FlyingIcon::EventCoin, "icon_event_coin", 0.6f, Colour(0x2fe0ffu)},
};
static_assert(Unique(flyingIcons));

// A bright thing with a tail of light, which bursts where it arrives.
static void BuildFlyingIcon(Node& node, int index) {
    const FlyingIconRow& icon = flyingIcons[index];
    const Gradient light{White, icon.light, icon.light.Faded(0)};
    node.layer = InterfaceLayer;
    Spray tail{.rate = 90, .life = {0.25f, 0.5f}, .speed = {0, 0.6f}, .size = {0.25f, 0.5f}, .radius = 0.12f, .colour = light, .isLight = true};
    node.Add<Particles>(tail);

    Node& body = Holder(node, {0, 0, -0.1});
    Sprite& glow = Picture(body, "fx_glow", {0, 0, 0.05}, {2.2, 2.2});
    glow.look.tint = icon.light.Faded(0.8f);
    glow.look.isLight = true;
    Fit(Picture(body, icon.picture, {0, 0}), icon.picture, icon.size);

    Node& burst = Holder(node, {0, 0, -0.2});
    Spray sparks{.picture = "fx_spark", .burst = 16, .life = {0.25f, 0.45f}, .speed = {2, 5}, .size = {0.6f, 1.1f}, .drag = 0.9f, .colour = light, .isLight = true, .isAlong = true};
    burst.Add<Particles>(sparks);
    Sprite& ring = Picture(burst, "fx_ring", {0, 0}, {1.2, 1.2});
    ring.look.tint = Mix(icon.light, White, 0.4f);
    ring.look.isLight = true;

    Clips& clips = node.Add<Clips>();
    clips.first = "Fly";
    clips.Add("Fly", 0).Show(0, body).Show(0, burst, false);
    clips.Add("Arrive", 0.45f)
        .Call(0, &Particles::Stop)
        .Show(0, body, false)
        .Show(0, burst)
        .Fade(ring.node, {{0, 1}, {0.35f, 0}})
        .Scale(ring.node, {{0, 0.4f}, {0.35f, 1.4f, Ease::OutQuad}});
}

void AddPickUps() {
    for (int i = 0; i < int(std::size(flyingIcons)); ++i) Templates::Add(PoolingManager::PathOf(flyingIcons[i].id), Builder(BuildFlyingIcon, i));
}

}  // namespace orbitfall
