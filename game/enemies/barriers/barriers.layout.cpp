#include "engine/motion/clips.h"
#include "engine/scene/templates.h"
#include "game/battle/field/effects.h"
#include "game/data/enemies/enemy_ids.h"
#include "game/enemies/barriers/barriers.h"
#include "game/enemies/enemy_behaviours.h"
#include "game/enemies/enemy_controller.h"
#include "game/enemies/enemy_sub.h"
#include "game/enemies/hazards.h"
#include "game/framework/base/layers.h"
#include "game/ui/make.h"

namespace orbitfall {

// An enemy that neither burns nor can be stunned.
template <class T>
static T& AddBarrier(Node& node) {
    node.layer = EnemyLayer;
    node.tag = EnemyTag;
    node.Add<Enemy_Datas>();
    node.Add<Enemy_Health>();
    node.Add<Enemy_Display>();
    node.Add<Enemy_Physics>();
    Enemy_Movement& movement = node.Add<Enemy_Movement>();
    movement.fixedAngle = movement.isTurret = true;
    movement.facingMove = false;
    node.Add<Enemy_Appear>();
    node.Add<Enemy_Destroy>();
    node.Add<Enemy_Sub>();
    node.Add<Enemy_Controller>();
    node.Add<Obj_Collider>(node);
    return node.Add<T>();
}

static Shape& AddSolid(Node& part, Node& barrier) {
    part.tag = EnemyTag;
    part.Add<Obj_Collider>(barrier);
    return part.Add<Shape>();
}
static void AddSolidBox(Node& under, Node& barrier, float x, Vec2 size) { AddSolid(Holder(under, {x, 0.f}), barrier).SetBox(size); }

struct BarrierRowLook {
    std::string_view piece, left, right;  // no left one: the right one, turned
    float inset, height;
};
static void BuildBarrierRow(Node& node, const BarrierRowLook& look) {
    BarrierRow& row = AddBarrier<BarrierRow>(node);
    row.inset = look.inset;
    for (int i = 0; i < Barrier::Longest; ++i) {
        Node& box = Holder(node);
        AddSolid(box, node).SetBox({0.86f, look.height});
        row.boxes.push_back(box);
        row.pieces.push_back(Picture(node, look.piece, {0, 0, 0.02}).node);
    }
    row.ends[0] = Picture(node, look.left.empty() ? look.right : look.left, {0, 0}).node;
    if (look.left.empty()) row.ends[0]->SetLocalAngle(180);
    row.ends[1] = Picture(node, look.right, {0, 0}).node;
    row.Fit(Barrier::Usual, false);
}
static void BuildWall(Node& node) { BuildBarrierRow(node, {"wall_piece", "", "wall_end", 0.5f, 0.62f}); }
static void BuildRaft(Node& node) {
    BuildBarrierRow(node, {"block_m", "block_l", "block_r", 1, 0.84f});
    node.Add<Enemy_Drift>();
}

static void BuildGate(Node& node) {
    Gate& gate = AddBarrier<Gate>(node);
    Node& body = Holder(node);
    gate.body = body;
    Picture(body, "gate_house", {0, 0});
    AddSolidBox(body, node, 0, {0.9f, 0.86f});
    gate.open = Picture(body, "gate_lamp_open", {-0.12, 0, -0.01}).node;
    gate.shut = Picture(body, "gate_lamp_shut", {-0.12, 0, -0.01}).node;
    Node& leaf = Holder(body, {Gate::Front, 0, 0.04});
    gate.leaf = leaf;
    Picture(leaf, "gate_edge_a", {-0.3, 0, -0.01});
    for (int i = 0; i < 3; ++i) {
        const float at = -0.8f - float(i);
        Picture(leaf, "gate_piece", {at, 0});
        AddSolidBox(leaf, node, at + 0.35f, {0.86f, 0.5f});
    }
    gate.Fit(Barrier::Usual, false);
}

static void BuildBoulder(Node& node) {
    constexpr int reach = 5;
    Boulder& boulder = AddBarrier<Boulder>(node);
    Node& rail = Holder(node, {0, 0, 2});
    boulder.rail = rail;
    for (int i = -reach; i <= reach; ++i) Picture(rail, "track_piece", {i, 0});
    Node& stone = Holder(node);
    boulder.stone = stone;
    boulder.face = Picture(stone, "boulder_l", {0, 0}).node;
    Picture(stone, "boulder_light", {0, 0, -0.01}).node.SetLocalScale(1.48f);
    AddSolid(stone, node).SetCircle(Boulder::Radius * 0.92f);
}

// A long arm, and a short one that balances it.
static void BuildTurningBar(Node& node) {
    TurningBar& bar = AddBarrier<TurningBar>(node);
    Node& wheel = Holder(node, {0, 0, 0.02});
    bar.wheel = wheel.Add<Rotate>();
    for (const float x : {0.9f, 1.9f, -0.9f}) {
        Picture(wheel, "bar_piece", {x, 0, 0.02});
        AddSolidBox(wheel, node, x, {0.96f, 0.36f});
    }
    for (const float x : {2.4f, -1.4f}) {
        Node& tip = Picture(wheel, "bar_tip", {x, 0}).node;
        if (x < 0) tip.SetLocalAngle(180);
        AddSolid(Holder(tip, {0.26, 0}), node).SetCircle(0.32f);
    }
    Picture(node, "bar_hub", {0, 0});
    AddSolid(Holder(node), node).SetCircle(0.46f);
    bar.Fit(Barrier::Usual, false);
}

static void BuildFence(Node& node) {
    Fence& fence = AddBarrier<Fence>(node);
    for (const bool isRight : {false, true}) {
        Node& post = Picture(node, isRight ? "post_end" : "post_head", {0, 0}).node;
        if (isRight) post.SetLocalAngle(180);
        AddSolid(post, node).SetCircle(0.34f);
        fence.posts[isRight] = post;
    }
    Node& light = Holder(node, {0, 0, 0.02});
    const auto line = [&](std::string_view picture, float width) -> Line& {
        Line& made = light.Add<Line>(picture, width);
        made.isInWorld = false;
        made.repeat = 0.64f;
        return made;
    };
    fence.aim = line("beam_aim", 0.32f);
    fence.beam = line("beam_post", 0.42f);
    Node& area = Holder(light);
    fence.area = area.Add<Shape>();
    fence.area->mask = MaskOf(PlayerLayer);
    area.Add<Obj_Collider>(node);
    area.Add<BossTouch>(1000);
    fence.Fit(Barrier::Usual, false);
}

static void BuildCrate(Node& node) {
    AddEnemyParts(node);
    node.Get<Enemy_Movement>()->fixedAngle = true;
    Sprite& crate = Picture(node, "block_one", {0, 0});
    crate.look.tint = Colour(0xffb45cu);
    node.Get<Enemy_Display>()->hitableRenderers = {crate};
    Sprite& glow = Picture(node, "fx_glow", {0, 0, 0.1}, {2, 2});
    glow.look.tint = Colour(0xff9a2eu, 0.7f);
    glow.look.isLight = true;
    node.Add<Shape>().SetBox({0.9f, 0.86f});
    node.Add<Obj_Collider>(node);
    node.Add<AutoHideCollider2D>();
    Enemy_EfxDestroyed& death = node.Add<Enemy_EfxDestroyed>();
    death.soundDestroy = {AllClipName::Sfx_Destroy2};
    death.allDestroyEffects = {Effect::SmallBlast};
}

void AddBarriers() {
    const std::pair<int, Builder> templates[] = {{Enemy::Crate, BuildCrate}, {Enemy::Wall, BuildWall}, {Enemy::Gate, BuildGate},
                                                 {Enemy::Boulder, BuildBoulder}, {Enemy::TurningBar, BuildTurningBar},
                                                 {Enemy::Fence, BuildFence}, {Enemy::Raft, BuildRaft}};
    for (const auto& [id, build] : templates) Templates::Add(PoolingManager::PathOf(id), build);
}

}  // namespace orbitfall
