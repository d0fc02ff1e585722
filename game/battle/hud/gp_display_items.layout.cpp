#include "engine/motion/clips.h"
#include "engine/scene/templates.h"
#include "game/battle/hud/gp_display.h"
#include "game/battle/hud/gp_display_items.h"
#include "game/framework/layers.h"
#include "game/framework/pooling_manager.h"
#include "game/ui/make.h"

namespace orbitfall {

struct FlyingIcon {
    int id;
    std::string_view picture;
    float size;
    Colour light;
};
static constexpr FlyingIcon flyingIcons[] = {
    {90017, "pickup_overdrive", 0.85f, Colour(0x2fe0ffu)}, {90018, "pickup_heal", 0.85f, Colour(0x4dffb0u)}, {90019, "pickup_power", 0.85f, Colour(0x4dffb0u)},
    {93005, "pickup_super", 0.7f, Colour(0xffc52eu)},      {93008, "icon_drone_card", 0.6f, Colour(0xb98affu)}, {93009, "pickup_guard", 0.7f, Colour(0xb98affu)},
    {93012, "icon_star", 0.6f, Colour(0xffc52eu)},         {93013, "icon_wing_coin", 0.6f, Colour(0x2fe0ffu)},
};

// A bright thing with a tail of light.
static void BuildFlyingIcon(Node& node, int index) {
    const FlyingIcon& icon = flyingIcons[index];
    node.layer = InterfaceLayer;
    Spray tail{.rate = 90, .life = {0.25f, 0.5f}, .speed = {0, 0.6f}, .size = {0.25f, 0.5f}, .radius = 0.12f};
    tail.colour = {White, icon.light, icon.light.Faded(0)};
    tail.isLight = true;
    node.AddChild("tail", {0, 0, 0.2}).Add<Particles>(tail);
    Sprite& glow = Picture(node, "fx_glow", {0, 0, 0.1}, {2.2, 2.2});
    glow.look.tint = icon.light.Faded(0.8f);
    glow.look.isLight = true;
    Fit(Picture(node, icon.picture, {0, 0}), icon.picture, icon.size);
}

void BuildPickUps(Node& scene, GP_Display& display) {
    GP_Display_Items& items = scene.Add<GP_Display_Items>();
    items.display = display;
    Node& arrival = scene.AddChild("arrival", {0, 0, 17.8});
    arrival.layer = InterfaceLayer;
    Spray sparks{.picture = "fx_spark", .burst = 14, .life = {0.25f, 0.45f}, .speed = {2, 5}, .size = {0.6f, 1.1f}, .drag = 0.9f};
    sparks.colour = {White, Gold, Gold.Faded(0)};
    sparks.isLight = sparks.isAlong = true;
    items.arrival = arrival.Add<Particles>(sparks);
    items.arrival->playsWhenShown = false;
    Sprite& ring = Picture(arrival, "fx_ring", {0, 0}, {1.2, 1.2});
    ring.look.tint = Colour(0xfff0b0u);
    ring.look.isLight = true;
    ring.node.opacity = 0;
    arrival.Add<Clips>().Add("Ring", 0.35f).Fade(ring.node, {{0, 1}, {0.35f, 0}}).Scale(ring.node, {{0, 0.4f}, {0.35f, 1.5f, Ease::OutQuad}});
}

void AddPickUps() {
    for (int i = 0; i < int(std::size(flyingIcons)); ++i) Templates::Add(PoolingManager::PathOf(flyingIcons[i].id), Builder(BuildFlyingIcon, i));
}

}  // namespace orbitfall
