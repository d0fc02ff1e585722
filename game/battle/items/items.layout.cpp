#include "engine/motion/clips.h"
#include "engine/scene/templates.h"
#include "game/battle/field/effects.h"
#include "game/battle/field/explosion.h"
#include "game/battle/field/rotate.h"
#include "game/battle/field/sub_effect.h"
#include "game/battle/items/item_ability.h"
#include "game/battle/items/item_movement.h"
#include "game/battle/items/items.h"
#include "game/data/enemies/enemy_ids.h"
#include "game/data/pickups.h"
#include "game/framework/base/layers.h"
#include "game/framework/base/unique.h"
#include "game/enemies/hazards.h"
#include "game/ui/make.h"
#include "game/ui/screen/camera_scaler.h"

namespace orbitfall {

struct ItemRow {
    int id;
    std::string_view picture;
    float size;
};
static constexpr ItemRow itemRows[] = {
    {Pickup::Coin, "pickup_coin", 0.75f},         {Pickup::LargeCoin, "pickup_coin", 1.15f},   {Pickup::Overdrive, "pickup_overdrive", 1},
    {Pickup::PowerLevel, "pickup_power", 1},      {Pickup::SuperPower, "pickup_super", 1},     {Pickup::Health, "pickup_heal", 1},
    {Pickup::DroneCard, "icon_drone_card", 0.6f}, {Pickup::LuckyStar, "icon_star", 0.6f},      {Pickup::MissionStar, "icon_star", 1.25f},
    {Pickup::EventCoin, "icon_event_coin", 0.5f},  {Pickup::Droid1, "pickup_guard", 1},         {Pickup::Droid2, "pickup_guard", 1},
    {Pickup::Droid3, "pickup_guard", 1},          {Pickup::Ability, "pickup_overdrive", 1.2f},
};
static_assert(Unique(itemRows));

static void BuildItem(Node& node, int index) {
    const ItemRow& row = itemRows[index];
    node.layer = ItemLayer;
    node.tag = ItemTag;
    node.Add<Shape>().SetCircle(0.3f);
    Sub_Item& item = node.Add<Sub_Item>();
    Item_Movement& movement = node.Add<Item_Movement>();
    movement.isCoin = row.id == Pickup::Coin || row.id == Pickup::LargeCoin;
    item.movementScript = movement;
    Node& body = Holder(node);
    Sprite& picture = Picture(body, row.picture, {0, 0});
    picture.size = picture.picture->size * row.size;
    Clips& clips = node.Add<Clips>();
    clips.first = "Bob";
    if (movement.isCoin) {
        clips.Add("Bob", 0.8f).Stretch(body, {{0, {1, 1}}, {0.2f, {0.15f, 1}}, {0.4f, {1, 1}}, {0.8f, {1, 1}}}).Loop();
        return;
    }
    Sprite& glow = Picture(body, "fx_glow", {0, 0, 0.1}, {2, 2});
    glow.look.tint = Colour(0x4dffb0u, 0.45f);
    glow.look.isLight = true;
    clips.Add("Bob", 1.2f).MoveBy(body, {{0.3f, {0, 0.06f}}, {0.9f, {0, -0.06f}}, {1.2f, {0, 0}}}).Loop();
    if (row.id == Pickup::Ability) {
        ItemAbility& ability = node.Add<ItemAbility>();
        ability.icon = Picture(body, "icon_ability_0", {0, 0, -0.1}, {0.6, 0.6});
    }
}

// Light and a few sparks where something was hit.
static void BuildHitEffect(Node& node) {
    node.Add<Sub_Effect>().life = 0.16f;
    Sprite& flash = Picture(node, "fx_flare", {0, 0}, {0.7, 0.7});
    flash.look.tint = Colour(0xbfeeffu, 0.9f);
    flash.look.isLight = true;
    Clips& clips = node.Add<Clips>();
    clips.first = "Flash";
    clips.Add("Flash", 0.14f).Scale(flash.node, {{0, 0.6f}, {0.14f, 1.3f, Ease::OutQuad}}).Fade(flash.node, {{0, 1}, {0.14f, 0}});
}

static void BuildBlast(Node& node, int index) { node.Add<Explosion>().size = 0.7f + 0.35f * float(index); }

// From the upper edge down through the whole field.
static void BuildLaserStrike(Node& node) {
    constexpr float top = 10;  // where it is put
    BossStrike::Build(node, {0, 1}, {0, -26}, {{{0, 7.6f - top}, {0, 10.2f - 2 * CameraScaler::Size() - top}}});
}

void AddItems() {
    for (int i = 0; i < int(std::size(itemRows)); ++i) Templates::Add(PoolingManager::PathOf(itemRows[i].id), Builder(BuildItem, i));
    Templates::Add(PoolingManager::PathOf(Effect::Hit), BuildHitEffect);
    Templates::Add(PoolingManager::PathOf(Hazard::Laser), BuildLaserStrike);
    for (int i = 0; i < 3; ++i) Templates::Add(PoolingManager::PathOf(Effect::SmallBlast + i), Builder(BuildBlast, i));
}

}  // namespace orbitfall
