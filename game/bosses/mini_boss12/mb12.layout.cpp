#include "engine/scene/templates.h"
#include "game/bosses/boss_parts.h"
#include "game/bosses/mini_boss12/mb12_director.h"
#include "game/bullets/bullet_linearly.h"
#include "game/ui/make.h"

namespace orbitfall {

using MB12 = MB12_Director;

struct TollSide {
    bool isLeft;
    Node &fist, &sling, &tower;

    float Side() const { return isLeft ? -1.f : 1.f; }
    void AddPunch(Clip& clip, float at) const {  // the fist is drawn back before
        clip.TurnBy(fist, {{at - 0.6f, 0}, {at - 0.35f, Side() * 40, Ease::OutQuad}, {at - 0.08f, Side() * 46}, {at, 0, Ease::InQuad}})
            .MoveBy(fist, {{at - 0.08f, {0, 0.2f}}, {at, {0, -0.5f}, Ease::InQuad}, {at + 0.3f, {0, 0}, Ease::OutQuad}})
            .Call(at, &MB12::OnPunch, isLeft);
    }
    void AddThrow(Clip& clip, float at) const {  // a handful: the swing of the arm spreads the stones
        constexpr float swing = 0.35f, back = 20, stretched = -50;
        clip.TurnBy(sling, {{at - 0.7f, 0}, {at - 0.3f, Side() * 15, Ease::OutQuad}, {at, Side() * back}, {at + swing, Side() * stretched},
                            {at + 0.75f, 0, Ease::InOutSine}});
        for (const float turn : {-10.f, -20.f, -30.f, -40.f, stretched})
            clip.Call(at + swing * (back - turn) / (back - stretched), &MB12::OnThrow, isLeft);
    }
};

static void AddMB12Clips(Skeleton& s, std::span<const TollSide> sides) {
    Node &body = s.Bone("mini_toll_body"), &head = s.Bone("mini_toll_head"), &gate = s.Bone("mini_toll_gate");
    const TollSide &left = sides[0], &right = sides[1];
    Clip& breathe = s.Add("Breathe", 2.6f).Loop().MoveBy(head, {{1.3f, {0, -0.05f}, Ease::InOutSine}, {2.6f, {0, 0}, Ease::InOutSine}});
    AddEntrance(s, 2.4f);

    // Before his gate he fights by habit: stones from each side, then the fists.
    Clip& guard = s.Add("Guard", 6).Loop();
    left.AddThrow(guard, 1), right.AddThrow(guard, 2);
    for (const float at : {3.8f, 4.8f}) left.AddPunch(guard, at), right.AddPunch(guard, at + 0.5f);

    // He beats his breast, the gate falls, the brow comes down.
    Clip& transform = s.Add("Transform", 2.6f);
    for (const TollSide& one : sides) {
        breathe.MoveBy(one.tower, {{0.1f, {0, 0}}, {1.4f, {0, -0.05f}, Ease::InOutSine}, {2.6f, {0, 0}, Ease::InOutSine}});
        transform.TurnBy(one.sling, {{0.3f, 0}});
        for (const float at : {0.5f, 0.9f, 1.3f})
            transform.MoveBy(one.fist, {{at - 0.15f, {0, 0}}, {at, {one.Side() * -0.5f, 0}, Ease::InQuad},
                                        {at + 0.15f, {0, 0}, Ease::OutQuad}})
                .TurnBy(one.fist, {{at - 0.15f, 0}, {at, one.Side() * -18, Ease::InQuad}, {at + 0.15f, 0, Ease::OutQuad}});
    }
    transform.MoveBy(gate, {{1.3f, {0, 0}}, {2, {0, -3}, Ease::InQuad}}).TurnBy(gate, {{1.3f, 0}, {2, -35}}).Fade(gate, {{1.7f, 1}, {2, 0}})
        .MoveBy(head, {{1.4f, {0, 0}}, {1.7f, {0, -0.1f}, Ease::OutBack}});

    for (const TollSide& one : sides) {
        one.AddThrow(s.Add(one.isLeft ? "ThrowL" : "ThrowR", 1.5f), 0.7f);
        // He leans over, the tower sinks under the wall that grows out of it, and lets it go.
        s.Add(one.isLeft ? "SlideL" : "SlideR", 1.5f)
            .TurnBy(s.node, {{0.5f, one.Side() * -7, Ease::InOutSine}, {1.1f, 0, Ease::InOutSine}})
            .MoveBy(one.tower, {{0.1f, {0, 0}}, {0.6f, {0, -0.2f}, Ease::InOutSine}, {1.1f, {0, -0.2f}}, {1.3f, {0, 0}, Ease::OutBack}})
            .Call(0.1f, &MB12::OnWallSpawn, one.isLeft)
            .Call(1.1f, &MB12::OnWallSlide, one.isLeft);
    }
    Clip& punch = s.Add("Punch", 2.6f);
    for (const float at : {0.7f, 1.7f}) left.AddPunch(punch, at), right.AddPunch(punch, at + 0.5f);

    // The towers crumble; he sits down and covers his face.
    Clip& die = s.Add("Die", 2.2f);
    Shiver(die, s.node, 0, 0.4f);
    for (const TollSide& one : sides)
        die.MoveBy(one.tower, {{0.3f, {0, 0}}, {1.1f, {one.Side() * 0.5f, -2.5f}, Ease::InQuad}})
            .TurnBy(one.tower, {{0.3f, 0}, {1.1f, one.Side() * -60}})
            .Show(1.1f, one.tower, false)
            .TurnBy(one.sling, {{0.6f, one.Side() * -70, Ease::InQuad}})
            .MoveBy(one.fist, {{0.7f, {0, 0}}, {1.2f, {one.Side() * -0.9f, 1.6f}, Ease::InOutSine}});
    for (Node* piece : {&body, &head}) die.MoveBy(*piece, {{0.6f, {0, 0}}, {0.9f, {0, -0.3f}, Ease::InQuad}});
    die.Show(2.15f, s.node, false);
}

void BuildMB12(Node& node) {
    MB12& boss = node.Add<MB12>();
    Skeleton& s = AddBossBody(boss, "toll");
    AddBossAim(boss, 14);
    const TollSide sides[] = {{true, s.Bone("mini_toll_fist_l"), s.Bone("mini_toll_sling_l"), s.Bone("mini_toll_tower")},
                              {false, s.Bone("mini_toll_fist_r"), s.Bone("mini_toll_sling_r"), s.Bone("mini_toll_tower_2")}};
    for (const TollSide& one : sides) {
        const float inwards = -8 * one.Side();  // both meet where he looks
        boss.punchPoints[!one.isLeft] = AddMuzzle(one.fist, {0, -1.9}, 180 + inwards);
        boss.throwPoints[!one.isLeft] = AddMuzzle(one.sling, {one.Side() * 0.62, 1.15}, inwards + one.Side() * 30);
        boss.wallPoints[!one.isLeft] = Holder(one.tower, {0, 0.26});
    }
    AddHitBox(boss, "mini_toll_body", {3.2f, 2.2f});
    AddHitBox(boss, "mini_toll_head", {1.8f, 1.6f});
    AddHpPart(boss, {.turn = 0, .health = 1050000, .pieces = {"mini_toll_gate"}, .core = {0, -0.1f}});
    AddHpPart(boss, {.turn = 1, .health = 1500000, .pieces = {"mini_toll_body"}, .core = {0, -0.52f}});
    AddMB12Clips(s, sides);
}

// Reaches from the edge of the field beyond its middle: the way past it is on the other side.
static void BuildWall(Node& node, int id) {
    constexpr float piece = 1.2f;
    constexpr int pieces = 5;
    const float side = id == MB12::WallLeft ? -1.f : 1.f, inner = side * -1.6f;
    node.layer = EnemyBulletLayer;
    Node& stones = Holder(node);
    for (int i = 0; i < pieces; ++i) Picture(stones, "enemy_toll_wall", {inner + side * piece * (float(i) + 0.5f), 0}).order = 5;
    node.Add<Shape>().SetBox({piece * pieces, 0.7f}, {inner + side * piece * pieces / 2, 0});
    Bullet_Linearly& bullet = node.Add<Bullet_Linearly>();
    bullet.throughAll = true;
    bullet.idDestroyEfx = 0;
    Clips& clips = node.Add<Clips>();
    clips.first = "Grow";
    clips.Add("Grow", 0.9f).Stretch(stones, {{0, {0, 0.4f}}, {0.7f, {1, 0.6f}, Ease::OutQuad}, {0.9f, {1, 1}, Ease::OutBack}});
}

static void BuildMissile(Node& node, int id) {
    const bool isPunch = id == MB12::Punch;
    node.layer = EnemyBulletLayer;
    Sprite& picture = Picture(node, isPunch ? "enemy_toll_punch" : "enemy_toll_stone", {0, 0});
    picture.order = 5;
    if (isPunch) picture.size *= 1.6f;
    node.Add<Shape>().SetCircle(isPunch ? 0.5f : 0.24f);
    Bullet_Linearly& bullet = node.Add<Bullet_Linearly>();
    bullet.pointRadius = 0.24f;
    bullet.idDestroyEfx = 0;
    Sprite& glow = Picture(node, "fx_glow", {0, 0, 0.1}, {1.4, 1.4});
    glow.look.tint = Colour(0xff5a1cu);
    glow.look.isLight = true;
}

void AddMB12Pieces() {
    for (const int id : {MB12::Punch, MB12::Stone}) Templates::Add(PoolingManager::PathOf(id), Builder(BuildMissile, id));
    for (const int id : {MB12::WallLeft, MB12::WallRight}) Templates::Add(PoolingManager::PathOf(id), Builder(BuildWall, id));
}

}  // namespace orbitfall
