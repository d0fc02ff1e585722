#include "engine/motion/rigs.h"
#include "engine/scene/templates.h"
#include "game/bosses/turnkey/demo_player8.h"
#include "game/bosses/turnkey/mothership.h"
#include "game/bullets/bullets.h"
#include "game/data/enemies/enemy_ids.h"
#include "game/enemies/enemy_rows.h"
#include "game/enemies/enemy_sub.h"
#include "game/enemies/hazards.h"
#include "game/weapons/flame_particles.h"
#include "game/weapons/ship.h"

namespace orbitfall {

// A piece of the figure that can be shot away; what is left of it lies behind it.
static Node& AddTurnkeyPart(Skeleton& figure, const std::string& bone, std::string_view picture, float health, float radius) {
    Node &part = figure.Bone(bone), &holder = bone == "mini_turnkey_lock" ? figure.Bone("mini_turnkey_jaw") : figure.node;
    Picture(holder, std::string(picture) + "_wreck", Vec3(holder.ToLocal(part.Position()), 0.02f));
    AddEnemyParts(part);
    part.Get<Enemy_Datas>()->StartHealthPoint = health;
    part.Get<Enemy_Display>()->hitableRenderers = {*figure.Piece(bone)};
    part.Add<Shape>().SetCircle(radius);
    part.Add<Obj_Collider>(part);
    Enemy_EfxDestroyed& death = part.Add<Enemy_EfxDestroyed>();
    death.allDestroyEffects = {Effect::MiddleBlast};
    death.soundDestroy = {AllClipName::Sfx_Destroy11};
    return part;
}

// Glows for a second, then burns.
static Node& AddTurnkeyFlame(Node& torch) {
    Node& flame = Holder(torch, {0, -0.4, -0.1});
    const Spray spray{.picture = "fx_flame",
                      .rate = 34,
                      .life = {0.7f, 0.9f},
                      .speed = {6, 7.5f},
                      .size = {0.4f, 0.7f},
                      .turn = 0,
                      .angle = -90,
                      .spread = 9,
                      .endSize = 2,
                      .colour = {Colour(0xffd060u), Colour(0xff7a20u, 0.9f), Colour(0xd83a00u, 0)},
                      .isLight = true,
                      .hits = MaskOf(PlayerLayer)};
    Particles& fire = flame.Add<Particles>(spray);
    fire.playsWhenShown = false;
    flame.Add<FlameParticles>();
    Sprite& glow = Light(flame, "fx_glow", {0, 0}, {1.6, 1.6}, Colour(0xff9a3cu));
    Clips& clips = flame.Add<Clips>();
    clips.first = "Burn";
    clips.Add("Burn", 5)
        .Fade(glow.node, {{0, 0}, {1.5f, 0}, {2.5f, 1}, {4, 1}, {4.3f, 0}})
        .Call(2.5f, &Particles::Play)
        .Call(4, &Particles::Stop)
        .Loop();
    return flame;
}

static void AddTurnkeyClips(Skeleton& figure) {
    Node &jaw = figure.Bone("mini_turnkey_jaw"), &bars = figure.Bone("mini_turnkey_bars");
    figure.first = "Breathe";
    figure.Add("Breathe", 2.2f).MoveBy(jaw, {{0, {0, 0}}, {1.1f, {0, -0.04f}, Ease::InOutSine}, {2.2f, {0, 0}, Ease::InOutSine}}).Loop();
    Clip& free = figure.Add("Free", 3);
    free.MoveBy(jaw, {{0.3f, {0, 0}}, {0.8f, {0, -1.2f}, Ease::OutQuad}}).Stretch(bars, {{0, {1, 1}}, {0.5f, {1, 0}, Ease::InQuad}});
    for (const char* chain : {"mini_turnkey_chain_l", "mini_turnkey_chain_r"})
        free.MoveBy(figure.Bone(chain), {{0, {0, 0}}, {0.8f, {0, -6}, Ease::InQuad}}).Fade(figure.Bone(chain), {{0.4f, 1}, {0.8f, 0}});
    free.MoveBy(figure.node, {{1.2f, {0, 0}}, {1.3f, {0.12f, 0}}, {1.4f, {-0.12f, 0}}, {1.5f, {0.08f, 0}}, {3, {0, 11}, Ease::InQuad}});
}

static void BuildCaptive(Node& node) {
    BuildHull(node, ShipId::Gaff);
    DemoPlayer8& captive = node.Add<DemoPlayer8>();
    captive.Enable(false);
    Node& saw = Holder(node, {0, 0, 0.2});
    saw.layer = PlayerBulletLayer;
    captive.sawParent = saw;
    captive.sawSprites = {"ally_saw", "ally_saw_super"};
    captive.sawRenderer = Picture(saw, captive.sawSprites[0], {0, 0});
    captive.sawPhysics = saw.Add<Saw_Physics>();
    saw.Add<Shape>().SetCircle(0.6f);
    saw.Hide();
    for (int i = 0; i < 3; ++i) captive.bolts.lines.push_back(AddLightning(node, "fx_arc", 0.4f, -5));
}

static void BuildMothership(Node& node) {
    Mothership& mothership = node.Add<Mothership>();
    Node& hull = Holder(node);
    mothership.body = hull;
    hull.layer = EnemyLayer;
    hull.Add<Shape>().SetBox({3.4f, 2.2f}, {0, 0.9f}).mask = MaskOf(PlayerLayer);
    hull.Add<BossTouch>(1000);
    Skeleton& figure = Holder(hull).Add<Skeleton>();
    figure.Build(RigOf("turnkey"));
    mothership.animator = figure;
    AddTurnkeyClips(figure);

    Node& lock = AddTurnkeyPart(figure, "mini_turnkey_lock", "mini_turnkey_lock", 90000, 0.5f);
    AddEnemyHealthBar(lock, 1.2f, -0.8f);
    lock.Add<ObjectPool>(-1);  // awaited like an enemy, but never handed out by itself
    mothership.hpParent = lock;
    using namespace EnemyTiming;
    const EnemyGun needles{.bullet = EnemyBullet::Needle, .speed = 6, .damage = 600, .timing = Burst(2, 0.2f, 3), .aims = true,
                           .muzzle = 0.4f, .warning = 0.7f, .sound = AllClipName::Sfx_EnemyShoot2};
    for (const char* gun : {"mini_turnkey_gun", "mini_turnkey_gun_2", "mini_turnkey_gun_3", "mini_turnkey_gun_4"}) {
        Node& part = AddTurnkeyPart(figure, gun, "mini_turnkey_gun", 16000, 0.34f);
        AddEnemyGun(part, part, needles);
        mothership.allGuns.push_back(part);
    }
    for (const char* torch : {"mini_turnkey_torch", "mini_turnkey_torch_2"}) {
        Node& part = AddTurnkeyPart(figure, torch, "mini_turnkey_torch", 24000, 0.4f);
        mothership.flames.push_back(AddTurnkeyFlame(part));
        mothership.allGuns.push_back(part);
    }

    Node& captive = Holder(node, {0, 0.02, 0.7});
    mothership.player = captive;
    BuildCaptive(captive);
    mothership.shield = Light(captive, "fx_ring", {0, 0, -0.1}, {2.4, 2.4}, Colour(0x4dffb0u, 0.7f)).node;
    mothership.objText = Picture(captive, "icon_shield", {0, 1.3, -0.1}, {0.7, 0.7}).node;
    mothership.objTextHelp = Picture(node, "sign_help", {0, 2.9, -0.2}).node;
    mothership.objLock = Light(node, "fx_glow", {0, -1.04, 0.15}, {2.8, 2.8}, Gold).node;
    mothership.shield->Hide();
    mothership.objText->Hide();
}

void AddMothership() { Templates::Add(PoolingManager::PathOf(Hazard::Mothership), BuildMothership); }

}  // namespace orbitfall
