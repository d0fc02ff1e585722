#include "engine/draw/camera.h"
#include "engine/scene/templates.h"
#include "game/bosses/boss_warning.h"
#include "game/bosses/bosses.h"
#include "game/enemies/hazards.h"
#include "game/bullets/bullets.h"
#include "game/data/enemies/enemy_ids.h"
#include "game/framework/base/layers.h"
#include "game/ui/make.h"
#include "game/ui/screen/camera_scaler.h"

namespace orbitfall {

#define BOSS(enemy, build) void build(Node& node);
#define PIECES(add) void add();
#include "game/bosses/boss_list.h"
#undef BOSS
#undef PIECES

static void BuildStrike(Node& node) {
    const float edge = CameraScaler::Size() * Camera::Aspect() - 0.6f;
    BossStrike::Build(node, {-8, 0}, {8, 0}, {{{-edge, 0}, {edge, 0}}});
}

static void BuildCircle(Node& node) {
    BulletCircle& circle = node.Add<BulletCircle>();
    circle.bullet = EnemyBullet::Star;
    Sprite& glow = Picture(node, "fx_glow", {0, 0}, {3, 3});
    glow.look.tint = Colour(0xff2d78u);
    glow.look.isLight = true;
    Clips& clips = node.Add<Clips>();
    clips.first = "Gather";
    clips.Add("Gather", 0.4f).Scale(glow.node, {{0, 1.6f}, {0.4f, 0.3f, Ease::InQuad}}).Fade(glow.node, {{0, 0}, {0.3f, 1}});
}

static void BuildBossBlast(Node& node) {
    node.Add<BossBlast>();
    Sprite& flash = Picture(node, "fx_glow", {0, 0, -0.5}, {14, 14});
    flash.look.tint = Colour(0xffe9b0u);
    flash.look.isLight = true;
    Sprite& ring = Picture(node, "fx_ring", {0, 0, -0.4}, {4, 4});
    ring.look.tint = Colour(0xffc95eu);
    ring.look.isLight = true;
    Clips& clips = node.Add<Clips>();
    clips.first = "Flash";
    clips.Add("Flash", 2.5f)
        .Fade(flash.node, {{0, 0}, {1.8f, 0}, {1.9f, 1}, {2.4f, 0}})
        .Fade(ring.node, {{0, 0}, {1.85f, 0}, {1.9f, 1}, {2.5f, 0}})
        .Scale(ring.node, {{0, 0.3f}, {1.85f, 0.3f}, {2.5f, 4, Ease::OutQuad}});
}

void AddBosses() {
    const auto add = [](int id, Builder build) { Templates::Add(PoolingManager::PathOf(id), build); };
#define BOSS(enemy, build) add(Enemy::enemy, build);
#define PIECES(add) add();
#include "game/bosses/boss_list.h"
#undef BOSS
#undef PIECES
    AddBossWarnings();
    add(BossEffect::Strike, BuildStrike);
    add(BossEffect::Circle, BuildCircle);
    add(BossEffect::Blast, BuildBossBlast);
}

}  // namespace orbitfall
