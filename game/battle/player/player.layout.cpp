#include "engine/scene/templates.h"
#include "game/battle/field/effects.h"
#include "game/battle/field/explosion.h"
#include "game/battle/field/ship_wreck.h"
#include "game/battle/field/sub_effect.h"
#include "game/battle/player/player.h"
#include "game/battle/player/player_ability.h"
#include "game/battle/player/player_controller.h"
#include "game/battle/player/player_health.h"
#include "game/battle/player/player_physics.h"
#include "game/battle/player/player_talent.h"
#include "game/battle/player/player_touch_ability.h"
#include "game/battle/player/sub_player.h"
#include "game/data/game_mode.h"
#include "game/framework/base/layers.h"
#include "game/ui/make.h"
#include "game/weapons/player_ingame.h"

namespace orbitfall {

static Node& BuildShield(Node& under, float size, Colour colour) {
    Node& shield = Holder(under, {0, 0, -0.2});
    Light(shield, "fx_ring", {0, 0}, {size, size}, colour);
    Light(shield, "fx_glow", {0, 0, 0.1}, {size * 1.2f, size * 1.2f}, colour.Faded(0.3f));
    Clips& clips = shield.Add<Clips>();
    clips.first = "Breathe";
    clips.Add("Breathe", 1).Scale(shield, {{0, 0.6f}, {0.12f, 1.06f, Ease::OutQuad}, {0.5f, 1}, {1, 1.06f}}).Then("Hold");
    clips.Add("Hold", 1).Scale(shield, {{0, 1.06f}, {0.5f, 1}, {1, 1.06f}}).Loop();
    shield.Hide();
    return shield;
}

static Particles& BuildSparks(Node& under, Colour colour, float rate) {
    Spray sparks{.picture = "fx_glow", .rate = rate, .life = {0.4f, 0.7f}, .speed = {0.6f, 1.6f}, .size = {0.12f, 0.3f}, .angle = 90, .spread = 40, .radius = 0.6f};
    sparks.colour = {colour, colour.Faded(0)};
    sparks.isLight = sparks.staysWithNode = true;
    Particles& particles = under.AddChild("sparks", {0, 0, -0.1}).Add<Particles>(sparks);
    particles.playsWhenShown = false;
    return particles;
}

static void BuildShields(Node& ship, Player_Ability& ability) {
    ability.parentPlayerSkills = Holder(ship, {0, 0, 1});
    ability.shieldObject = BuildShield(ship, 2.6f, Colour(0x2fe0ffu, 0.8f));
    ability.shieldDroidObject101 = BuildShield(ship, 2.7f, Colour(0x1fb877u, 0.8f));
    ability.shieldDroidObject103 = BuildShield(ship, 2.8f, Colour(0x9455ffu, 0.8f));
    ability.shieldOneHit = BuildShield(ship, 2.3f, Colour(0x2388ffu, 0.9f));
}

Player_Ability& BuildSkillDemo(Node& under) {
    Node& ship = Holder(under);
    ship.Add<Player_Ingame>();
    Player_Ability& ability = ship.Add<Player_Ability>();
    ability.demo = true;
    BuildShields(ship, ability);
    return ability;
}

Node& BuildPlayerShip(Node& under) {
    Node& root = under.AddChild("player", {0, -6, GameLayer::layerPlayer});
    root.layer = PlayerLayer;
    root.tag = PlayerTag;
    root.Add<ObjectPool>();
    Sub_Player& ship = root.Add<Sub_Player>();
    Player_Health& health = root.Add<Player_Health>();
    Player_Controller& controller = root.Add<Player_Controller>();
    Player_Ingame& ingame = root.Add<Player_Ingame>();
    Player_Physics& physics = root.Add<Player_Physics>();
    Player_TouchAbility& touch = root.Add<Player_TouchAbility>();
    Player_Talent& talent = root.Add<Player_Talent>();
    Player_Ability& ability = root.Add<Player_Ability>();
    ship.heathScript = health;
    ship.controller = controller;

    // Bullets only meet the small heart; items are caught by the whole ship.
    Node& heart = root.AddChild("heart", {0, -0.1});
    Shape& hitBox = heart.Add<Shape>().SetCircle(0.17f);
    heart.Add<Obj_Collider>(root);
    hitBox.mask = MaskOf(EnemyLayer);
    hitBox.hearer = root;
    Node& reach = root.AddChild("reach");
    reach.layer = SensorLayer;
    Shape& reachBox = reach.Add<Shape>().SetCircle(0.55f);
    reachBox.mask = MaskOf(ItemLayer);
    reachBox.hearer = root;

    health.effectPlace = heart;
    health.fxHealHpBar = BuildSparks(root, Colour(0x4dffb0u), 30);
    health.fxHealOneHit = BuildSparks(root, Colour(0x4dffb0u), 12);
    health.fxHealOneHit->spray.duration = 0.3f;

    controller.parentPlayers = root.AddChild("ships");
    controller.parentDrones = root.AddChild("drones");
    for (const float x : {-1.35f, 1.35f}) Holder(*controller.parentDrones, {x, -0.35, 0.2});
    controller.playerPhysicsScript = physics;
    controller.playerIngameScript = ingame;
    controller.playerAbilityScript = ability;
    controller.playerHealthScript = health;
    controller.boxPlayer = hitBox;

    ingame.fxSupperPower = BuildShield(root, 2.4f, Colour(0xffb01fu, 0.6f));
    ingame.empEffect = BuildShield(root, 1.9f, Colour(0x9455ffu, 0.9f));
    Picture(*ingame.empEffect, "sign_jammed", {0, 1.1, -0.1});
    ingame.invisibleShield = BuildShield(root, 2.1f, Colour(0xc2cfebu, 0.7f));

    BuildShields(root, ability);

    // Five groups of muzzles around the ship, opening from its nose to its sides.
    Node& groups = Holder(root, {0, 0, -0.1});
    for (int group = 0; group < 5; ++group) {
        Node& barrels = Holder(groups);
        const float side = group == 0 ? 0.f : (group % 2 ? -1.f : 1.f) * float((group + 1) / 2);
        Light(barrels, "fx_flare", {side * 0.45f, 0.5 - std::abs(side) * 0.2}, {0.7, 0.7}, Colour(0x2fe0ffu));
        for (int i = 0; i < 10; ++i) Holder(barrels, {side * 0.45f + 0.05f * float(i % 3 - 1), 0.5 - std::abs(side) * 0.2}).SetLocalAngle(-side * 9);
        barrels.Hide();
    }
    touch.parentRocketBarrels = groups;
    touch.ps_EnergyCharging = BuildSparks(root, Colour(0x2fe0ffu), 60);

    Node& points = Holder(root, {0, -1.05, -0.1});
    for (int i = 0; i < 4; ++i) {
        Node& point = Holder(points, {(float(i) - 1.5f) * 0.26f, 0});
        Light(point, "fx_glow", {0, 0}, {0.5, 0.5}, Colour(0xffb01fu));
        Picture(point, "pickup_coin", {0, 0, -0.1}, {0.2, 0.2});
    }
    talent.parentTalentPoints = points;
    return root;
}

// --- pooled effects

static void BuildChangeEffect(Node& node) {
    node.Add<Sub_Effect>();  // stays with the ship
    Node& rim = Holder(node, {0, 0.2});
    Sprite& ring = Light(node, "fx_ring", {0, 0}, {1, 1}, Colour(0x2fe0ffu));
    Clips& clips = node.Add<Clips>();
    clips.first = "Open";
    clips.Add("Open", 0.5f)
        .Scale(ring.node, {{0, 0.5f}, {0.5f, 7, Ease::OutQuad}})
        .Fade(ring.node, {{0, 1}, {0.5f, 0}})
        .Move(rim, {{0, {0, 0.2f}}, {0.5f, {0, 3.2f}, Ease::OutQuad}})
        .Call(0.5f, &Sub_Effect::OnHide);
}

static void BuildShockwave(Node& node, float reach, float damage, Colour colour) {
    Energy_Shockwave& wave = node.Add<Energy_Shockwave>();
    node.Add<Sub_Effect>().life = 0.9f;
    Node& rim = Holder(node, {0, 0.3});
    wave.borderPoint = rim;
    wave.damageClear = damage;
    Sprite& ring = Light(node, "fx_ring", {0, 0}, {2, 2}, colour);
    Sprite& flash = Light(node, "fx_glow", {0, 0, 0.1}, {8, 8}, colour.Faded(0.5f));
    Clips& clips = node.Add<Clips>();
    clips.first = "Grow";
    clips.Add("Grow", 0.85f)
        .Move(rim, {{0, {0, 0.3f}}, {0.8f, {0, reach}, Ease::OutQuad}})
        .Scale(ring.node, {{0, 0.3f}, {0.8f, reach, Ease::OutQuad}})
        .Fade(ring.node, {{0.5f, 1}, {0.85f, 0}})
        .Fade(flash.node, {{0, 1}, {0.3f, 0}});
}

// Words that rise and fade, whatever the pace of the battle; their label is below the first child.
static void BuildFloatingText(Node& node, Colour colour, float size) {
    node.Add<Sub_Effect>();
    Node& riser = Holder(node);
    Label& label = Text(riser, "", {0, 0}, size);
    label.look.tint = colour;
    Clips& clips = node.Add<Clips>();
    clips.isRealTime = true;
    clips.first = "Rise";
    clips.Add("Rise", 1)
        .Move(riser, {{0, {0, 0.3f}}, {1, {0, 1.4f}, Ease::OutQuad}})
        .Scale(riser, {{0, 0.5f}, {0.12f, 1.2f}, {0.2f, 1}})
        .Fade(riser, {{0, 1}, {0.7f, 1}, {1, 0}})
        .Call(1, &Sub_Effect::Pool);
}

static void BuildItemSign(Node& node, int item) {
    node.Add<Sub_Effect>().life = 0.7f;
    Sprite& icon = Picture(node, "icon_booster_" + std::to_string(item), {0, 1.2}, {1.1, 1.1});
    Clips& clips = node.Add<Clips>();
    clips.first = "Pop";
    clips.Add("Pop", 0.68f).Scale(icon.node, {{0, 0}, {0.15f, 1.2f, Ease::OutQuad}, {0.25f, 1}, {0.5f, 1}, {0.68f, 0}});
}

static void BuildFlash(Node& node, Colour colour, float size, float life) {
    node.Add<Sub_Effect>().life = life;
    Sprite& ring = Light(node, "fx_ring", {0, 0}, {size, size}, colour);
    Sprite& glow = Light(node, "fx_glow", {0, 0, 0.1}, {size * 1.6f, size * 1.6f}, colour);
    Clips& clips = node.Add<Clips>();
    clips.isRealTime = true;
    clips.first = "Flash";
    clips.Add("Flash", life)
        .Scale(ring.node, {{0, 0.2f}, {life, 1.3f, Ease::OutQuad}})
        .Fade(ring.node, {{0, 1}, {life, 0}})
        .Fade(glow.node, {{0, 1}, {life, 0}});
}

static void BuildShipWreck(Node& node) {
    ShipWreck& wreck = node.Add<ShipWreck>();
    Sprite& shade = Picture(node, "white", {0, 0, 0.6}, {60, 60});
    shade.look.tint = Ink.Faded(0.62f);
    wreck.shade = shade.node;
    Node& fire = Holder(node, {0, 0, -0.1});
    fire.Add<Explosion>().size = 2.3f;
    fire.Hide();
    wreck.fire = fire;
    Sprite &ring = Light(node, "fx_ring", {0, 0, 0.2}, {2, 2}), &wave = Light(node, "fx_ring", {0, 0, 0.2}, {2, 2}),
           &glow = Light(node, "fx_glow", {0, 0, 0.3}, {9, 9}), &flare = Light(node, "fx_flare", {0, 0, -0.2}, {7, 7});
    wreck.lights = {ring, wave, glow, flare};
    Spray splinters{.picture = "fx_spark", .burst = 34, .life = {0.5f, 1.1f}, .speed = {4, 13}, .size = {0.4f, 0.9f}, .drag = 2.2f};
    Spray embers{.picture = "fx_glow", .rate = 60, .duration = 0.7f, .life = {0.6f, 1.2f}, .speed = {0.5f, 3}, .size = {0.12f, 0.34f}, .radius = 0.7f,
                 .gravity = 2};
    for (Spray* spray : {&splinters, &embers}) {
        spray->isLight = true;
        spray->isAlong = spray == &splinters;
        wreck.sparks.push_back(node.AddChild({}, {0, 0, -0.15}).Add<Particles>(*spray));
    }
    Clips& clips = node.Add<Clips>();
    clips.first = "Break";
    clips.Add("Break", 1.7f)
        .Fade(shade.node, {{0, 1}, {0.3f, 1}, {1.5f, 0, Ease::InOutSine}})
        .Scale(flare.node, {{0, 1}, {0.06f, 1.5f}, {0.35f, 0.2f}})
        .Fade(flare.node, {{0, 1}, {0.06f, 1}, {0.35f, 0}})
        .Fade(glow.node, {{0, 0.9f}, {0.1f, 1}, {0.9f, 0}})
        .Scale(ring.node, {{0, 0.9f}, {0.06f, 0.6f}, {0.7f, 9, Ease::OutQuad}})
        .Fade(ring.node, {{0, 1}, {0.1f, 1}, {0.7f, 0}})
        .Scale(wave.node, {{0, 0}, {0.2f, 0.5f}, {0.8f, 4, Ease::OutQuad}})
        .Fade(wave.node, {{0, 0}, {0.2f, 0.8f}, {0.8f, 0}});
}

static void BuildMine(Node& node) {
    node.Add<Talent_DropBomb>();
    Light(node, "fx_glow", {0, 0, 0.1}, {1.6, 1.6}, Colour(0xffb01fu));
    Picture(node, "bullet_rocket", {0, 0});
}

static void BuildStunRing(Node& node) {
    Talent_Stun& stun = node.Add<Talent_Stun>();
    node.Add<Sub_Effect>().life = 0.6f;
    Node& ring = Holder(node);
    stun.parent = ring;
    Sprite& light = Light(ring, "fx_ring", {0, 0}, {16, 16}, Colour(0x9455ffu));
    Clips& clips = node.Add<Clips>();
    clips.first = "Flash";
    clips.Add("Flash", 0.6f).Scale(light.node, {{0, 0.2f}, {0.4f, 1, Ease::OutQuad}}).Fade(light.node, {{0.3f, 1}, {0.6f, 0}});
}

static void BuildTalentLaser(Node& node) {
    Talent_Lasers& laser = node.Add<Talent_Lasers>();
    Node& root = Holder(node);
    laser.plasmaPoint = root;
    Sprite& light = Light(root, "beam", {0, 10}, {1.4, 20}, Colour(0x2fe0ffu));
    light.fit = Sprite::Tile;
    Clips& clips = node.Add<Clips>();
    clips.first = "Burn";
    clips.Add("Burn", 3.2f)
        .Stretch(light.node, {{0, {0, 1}}, {0.2f, {0.15f, 1}}, {0.5f, {0.15f, 1}}, {0.6f, {1.2f, 1}}, {3, {1, 1}}, {3.2f, {0, 1}}})
        .Call(0.55f, &Talent_Lasers::ActiveLaser)
        .Call(3.2f, &Talent_Lasers::Off);
}

static void BuildMegaBomb(Node& node) {
    node.Add<Talent_MegaBomb>();
    BuildFlash(node, Colour(0xffb01fu), 20, 0.8f);
}

static void BuildZone(Node& node, bool heals) {
    Talent_Invisible& zone = node.Add<Talent_Invisible>(heals);
    Node& picture = Holder(node, {0, 0, 2});
    zone.picture = picture;
    const Colour colour = heals ? Colour(0x1fb877u, 0.5f) : Colour(0x5c57b8u, 0.7f);
    Light(picture, "fx_ring", {0, 0}, {16, 16}, colour);
    Light(picture, "fx_glow", {0, 0}, {18, 18}, colour.Faded(0.4f));
}

void AddPlayerEffects() {
    const auto add = [](int id, const Builder& build) { Templates::Add(PoolingManager::PathOf(id), build); };
    add(Effect::ShipChange, BuildChangeEffect);
    add(Effect::Words, [](Node& node) { BuildFloatingText(node, White, 0.42f); });
    for (int item = 1; item <= 3; ++item) add(Effect::ItemSigns + item, Builder(BuildItemSign, item));
    add(Effect::Shockwave, [](Node& node) { BuildShockwave(node, 12, 64000, Colour(0x8ff4ffu)); });
    add(Effect::GoldWords, [](Node& node) { BuildFloatingText(node, Gold, 0.5f); });
    add(Effect::BlueWords, [](Node& node) { BuildFloatingText(node, Colour(0x8ff4ffu), 0.4f); });
    add(Effect::BoardWords, [](Node& node) {  // over boards
        node.layer = InterfaceLayer;
        BuildFloatingText(node, Colour(0xff5a5au), 0.46f);
    });
    add(Effect::ExtraLife, [](Node& node) { BuildFlash(node, Gold, 6, 1); });
    add(Effect::SmallShockwave, [](Node& node) { BuildShockwave(node, 3.2f, 0, Colour(0xff947eu)); });
    add(Effect::ShipBlast, BuildShipWreck);
    add(94001, BuildMine);
    add(94003, BuildStunRing);
    add(94005, BuildTalentLaser);
    add(94006, BuildMegaBomb);
    add(94004, [](Node& node) { BuildZone(node, false); });
    add(94007, [](Node& node) { BuildZone(node, true); });
}

}  // namespace orbitfall
