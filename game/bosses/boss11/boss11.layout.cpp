#include "engine/draw/line.h"
#include "engine/motion/rigs.h"
#include "engine/scene/templates.h"
#include "game/battle/field/sub_effect.h"
#include "game/bosses/boss11/boss11_director.h"
#include "game/bosses/boss_parts.h"
#include "game/bullets/bullets.h"
#include "game/enemies/enemy_look_at_player.h"
#include "game/enemies/hazards.h"
#include "game/framework/base/layers.h"
#include "game/ui/make.h"

namespace orbitfall {

using Boss11 = Boss11_Director;

struct Boss11Trap {
    Node &left, &right, &knot;
    float side;

    void Open(Clip& clip, float at, float turn, Vec2 by, Ease ease = Ease::InOutSine) const {
        clip.TurnBy(left, {{at, -turn, ease}}).TurnBy(right, {{at, turn, ease}});
        for (Node* piece : {&left, &right, &knot}) clip.MoveBy(*piece, {{at, {side * by.x, by.y}, ease}});
    }
    void Snap(Clip& clip, float at) const {  // it opens, shuts, and spits
        Open(clip, at - 0.7f, 0, {0, 0});
        Open(clip, at - 0.2f, 16, {0.1f, 0.5f}, Ease::OutQuad);
        Open(clip, at, -14, {0, -0.2f}, Ease::InQuad);
        Open(clip, at + 0.4f, 0, {0, 0});
    }
};

static void AddBoss11Clips(Skeleton& s, Line& thread) {
    const auto bone = [&](const std::string& name) -> Node& { return s.Bone("boss_gullet_" + name); };
    Node &lid = bone("lid"), &crest = bone("crest"), &lip = bone("lip"), &belly = bone("belly"), &husk = bone("husk"),
        &heart = bone("heart");
    Node& tongue = bone("tongue");
    const Boss11Trap traps[] = {{bone("lobe_l"), bone("lobe_r"), bone("knot"), -1},
                                {bone("lobe_l_2"), bone("lobe_r_2"), bone("knot_2"), 1}};
    const std::pair<Node*, float> leaves[] = {{&bone("leaf_l"), 1}, {&bone("leaf_r"), -1}, {&bone("leaf_l_2"), 1}, {&bone("leaf_r_2"), -1}};
    const auto spread = [&](Clip& clip, float at, float turn) {
        for (const auto& [leaf, side] : leaves) clip.TurnBy(*leaf, {{at, side * turn, Ease::InOutSine}});
    };
    const auto nod = [&](Clip& clip, float at, float turn, float up = 0) {
        for (Node* part : {&lid, &crest}) clip.TurnBy(*part, {{at, turn, Ease::InOutSine}}).MoveBy(*part, {{at, {0, up}, Ease::InOutSine}});
    };

    Clip& breathe = s.Add("Breathe", 2.8f).Scale(belly, {{0, 1}, {1.4f, 1.03f, Ease::InOutSine}, {2.8f, 1, Ease::InOutSine}});
    spread(breathe, 1.4f, -4), spread(breathe, 2.8f, 0);
    breathe.Loop();
    AddEntrance(s, 3);
    Clip& idle = s.Add("Idle", 1.1f);
    nod(idle, 0.3f, -5), nod(idle, 0.75f, 5), nod(idle, 1.1f, 0);

    for (const bool isRight : {false, true}) {
        Clip& hand = s.Add(isRight ? "Attack2" : "Attack1", 2.8f);
        for (const float at : {0.8f, 1.9f}) {
            traps[isRight].Snap(hand, at);
            hand.Call(at, &Boss11::Attack12, isRight);
        }
    }
    Clip& both = s.Add("Attack3", 3.6f);
    for (const float at : {0.8f, 1.8f, 2.8f}) {
        for (const Boss11Trap& trap : traps) trap.Snap(both, at);
        both.Call(at, &Boss11::CallAttack3);
    }
    const auto gape = [&](Clip& clip, float at) {
        clip.Scale(lip, {{at, 1}, {at + 0.4f, 1.15f, Ease::OutBack}});
        nod(clip, at, 0), nod(clip, at + 0.4f, 0, 0.3f);
    };
    const auto shut = [&](Clip& clip, float at) {
        clip.Scale(lip, {{at, 1.15f}, {at + 0.3f, 1}});
        nod(clip, at, 0, 0.3f), nod(clip, at + 0.3f, 0);
    };
    Clip& spit = s.Add("Attack5", 3.2f);
    gape(spit, 0.2f), shut(spit, 2.7f);
    for (int i = 0; i < 5; ++i) spit.Call(0.9f + 0.4f * float(i), &Boss11::Spit);

    // The mouth stays open from the first of these to the last.
    gape(s.Add("Attack4.0", 0.5f), 0.1f);
    Clip& spray = s.Add("Attack4.1", 1.7f).Call(0.4f, &Boss11::Spray, true).Call(1.3f, &Boss11::Spray, false);
    nod(spray, 0.35f, 0, 0.55f), nod(spray, 0.45f, 0, 0.2f), nod(spray, 1.5f, 0, 0.3f);
    Clip& loot = s.Add("Attack4.2", 5).Call(0.2f, &Boss11::Loot, true).Call(3.6f, &Boss11::Loot, false);
    nod(loot, 1.2f, -10, 0.3f), nod(loot, 3.6f, 10, 0.3f), nod(loot, 4.8f, 0, 0.3f);
    Shiver(loot, belly, 1.6f, 3);
    shut(s.Add("Attack4.MixToIdle", 0.4f), 0);

    // A thread from trap to trap; drops fall from it.
    Clip& drip = s.Add("Attack6", 5).Call(1.4f, &Boss11::Drip, true).Call(4.2f, &Boss11::Drip, false);
    drip.Change(thread, &Line::widthFactor, {{0.6f, 0.f}, {1, 1.f}, {4.1f, 1.f}, {4.4f, 0.f}});
    for (const Boss11Trap& trap : traps) {
        trap.Open(drip, 0.6f, 14, {0.5f, 0.3f}, Ease::OutQuad);
        trap.Open(drip, 4.4f, 14, {0.5f, 0.3f});
        trap.Open(drip, 4.9f, 0, {0, 0});
    }

    // The tongue hangs out, swings, and shoots to both sides.
    Clip& lick = s.Add("Attack7", 4.8f).Call(1.2f, &Boss11::Lick, true).Call(3.9f, &Boss11::Lick, false);
    gape(lick, 0.2f), shut(lick, 4.4f);
    lick.Stretch(tongue, {{0.5f, {1, 1}}, {0.9f, {1, 2.4f}, Ease::OutBack}, {4, {1, 2.4f}}, {4.4f, {1, 1}, Ease::InQuad}})
        .TurnBy(tongue, {{0.9f, 0}, {1.6f, 16, Ease::InOutSine}, {2.8f, -16, Ease::InOutSine}, {4, 0, Ease::InOutSine}});

    const auto shed = [&](std::string_view name, Node& old) {
        Clip& clip = s.Add(name, 2.2f);
        Shiver(clip, s.node, 0.1f, 0.9f);
        clip.MoveBy(old, {{0.3f, {0, 0}}, {1.5f, {0.6f, -6}, Ease::InQuad}}).TurnBy(old, {{0.3f, 0}, {1.5f, -50}})
            .Fade(old, {{1, 1}, {1.5f, 0}});
        spread(clip, 0.8f, 14), spread(clip, 1.6f, 14), spread(clip, 2.1f, 0);
        return &clip;
    };
    shed("Die1", husk)->Show(0.3f, heart);
    shed("Die2", crest);
    Clip& die = s.Add("Die", 2.2f);
    for (const auto& [leaf, side] : leaves) die.TurnBy(*leaf, {{0, 0}, {1.8f, 50 * side, Ease::InQuad}});
    Shiver(die, belly, 0, 1.6f);
    die.Scale(belly, {{0, 1}, {1.9f, 1.25f, Ease::InQuad}}).Show(2.1f, s.node, false);
}

void BuildBoss11(Node& node) {
    Boss11& boss = node.Add<Boss11>();
    Skeleton& s = AddBossBody(boss, "gullet");
    boss.barrels = {Holder(s.Bone("boss_gullet_knot"), {0, -1.3}), Holder(s.Bone("boss_gullet_knot_2"), {0, -1.3})};
    Node& mouth = AddMuzzle(s.Bone("boss_gullet_lip"), {0, -0.1});
    Enemy_LookAtPlayer& aim = mouth.Add<Enemy_LookAtPlayer>();
    aim.offsetAngle = -90;
    aim.minAngle = 200, aim.maxAngle = 340;
    aim.lerpAngleSpeed = 3;
    boss.mouth = mouth;
    boss.heart = s.Bone("boss_gullet_heart");
    boss.tongue = s.Bone("boss_gullet_tongue");
    Line& thread = Holder(s.node, {0, -1.7, -0.1}).Add<Line>("beam", 0.35f);
    thread.points = {{-3.3f, 0}, {3.3f, 0}};
    thread.widthFactor = 0;
    thread.isInWorld = false;
    thread.repeat = 1;
    thread.look.tint = Colour(0xb6ff4au);
    thread.look.isLight = true;
    boss.allPointsTentacle = {{-3.4f, -0.5f}, {0, -2.2f}, {3.4f, -0.5f}, {-3.1f, -5.2f}, {3.1f, -5.2f}};
    AddHpPart(boss, {.turn = 0, .health = 600000, .pieces = {"boss_gullet_husk"}});
    AddHpPart(boss, {.turn = 1, .health = 600000, .pieces = {"boss_gullet_crest"}});
    AddHpPart(boss, {.turn = 2, .health = 600000, .pieces = {"boss_gullet_heart"}});
    AddHitBox(boss, "boss_gullet_belly", {2.4f, 2.6f}, {0, -0.8f});
    AddHitBox(boss, "boss_gullet_lid", {2.2f, 1.6f}, {0, 0.5f});
    AddBoss11Clips(s, thread);
}

// --- roots

static void BuildRoot(Node& node) {
    Enemy_DestroyDelayed& destroy = node.Add<Enemy_DestroyDelayed>();
    const EnemyParts parts = AddEnemyParts(node, false);
    node.tag = BossTag;  // its touch alone hurts
    node.Get<Enemy_Datas>()->StartHealthPoint = 30000;
    Skeleton& s = Holder(parts.body).Add<Skeleton>();
    s.Build(RigOf("gullet_root"));
    Tentacle_Destroy1& root = node.Add<Tentacle_Destroy1>();
    root.delayDestroy = destroy, root.animator = s;
    for (Sprite* piece : s.node.AllBelow<Sprite>()) node.Get<Enemy_Display>()->hitableRenderers.push_back(*piece);
    Node& bud = s.Bone("enemy_gullet_bud");
    Shape& shape = node.Add<Shape>().SetBox({1, 2.4f}, {0, 1.3f});
    shape.mask = MaskOf(PlayerLayer);
    node.Add<BossTouch>(500.f);
    node.Add<Obj_Collider>(node);
    Node& gun = AddBossGun(bud, {0, 0}, {0, 60, 120, 180, 240, 300},
                           {EnemyBullet::Star, 3.6f, 300, {.timeReload = 2.4f, .countMags = 0}, AllClipName::Sfx_EnemyShoot3}).node;

    constexpr std::string_view pieces[] = {"enemy_gullet_stem", "enemy_gullet_stem_2", "enemy_gullet_tendril", "enemy_gullet_tendril_2",
                                           "enemy_gullet_bud"};
    Node& rosette = s.Bone("enemy_gullet_rosette");
    Clip& appear = s.Add("Appear", 1.6f).Enable(0, shape, false).Show(0, gun, false).Scale(rosette, {{0, 0}, {0.6f, 1, Ease::OutBack}});
    Clip& die = s.Add("Die", 0.9f).Show(0, gun, false).Scale(rosette, {{0.5f, 1}, {0.9f, 0}}).Call(0.9f, &Tentacle_Destroy1::Die);
    for (size_t i = 0; i < std::size(pieces); ++i) {
        Node& piece = s.Bone(pieces[i]);
        const float at = 0.7f + 0.1f * float(i), gone = 0.5f - 0.1f * float(i);
        appear.Scale(piece, {{0, 0}, {at, 0}, {at + 0.2f, 1, Ease::OutBack}});
        die.Scale(piece, {{gone, 1}, {gone + 0.15f, 0}});
    }
    appear.Enable(1, shape).Show(1.3f, gun).Then("Sway");
    Clip& sway = s.Add("Sway", 3);
    for (const std::string_view piece : {pieces[3], pieces[4]})
        sway.MoveBy(s.Bone(piece), {{0, {0, 0}}, {0.75f, {0.08f, 0}, Ease::InOutSine}, {2.25f, {-0.08f, 0}, Ease::InOutSine},
                                    {3, {0, 0}, Ease::InOutSine}});
    sway.Loop();
}

// A rosette opens, and then a long whip shoots down out of it.
static void BuildRootStrike(Node& node) {
    constexpr int links = 15;
    constexpr float warned = 0.9f, life = 2;
    node.layer = EnemyBulletLayer;
    node.Add<Sub_Effect>().life = life;
    Sprite& line = Picture(node, "white", {0, -4, 0.3}, {0.5, 8.5});
    line.look.tint = Colour(0xff2d4au, 0.35f);
    Sprite& rosette = Picture(node, "enemy_gullet_rosette", {0, 0});
    Shape& area = node.Add<Shape>().SetBox({0.6f, 8}, {0, -4});
    area.mask = MaskOf(PlayerLayer);
    node.Add<BossTouch>(600.f);
    Clips& clips = node.Add<Clips>();
    clips.first = "Attack";
    Clip& clip = clips.Add("Attack", life);
    AddSound(clip, node, warned, AllClipName::Sfx_Whoosh2);
    clip.Enable(0, area, false).Enable(warned + 0.1f, area).Enable(1.5f, area, false);
    clip.Scale(rosette.node, {{0, 0}, {0.4f, 1.3f, Ease::OutBack}, {1.7f, 1.3f}, {life, 0}})
        .Fade(line.node, {{0, 0}, {0.3f, 1}, {warned, 1}, {warned + 0.1f, 0}});
    for (int i = 0; i <= links; ++i) {
        const bool isTip = i == links;
        Node& link = Picture(node, isTip ? "enemy_gullet_thorn" : "enemy_gullet_whip", {i % 2 ? 0.07 : -0.07, -0.5 * i, -0.01 * i}).node;
        link.SetLocalAngle(i % 2 ? 8.f : -8.f);
        const float out = warned + 0.012f * float(i), in = 1.75f - 0.015f * float(i);
        clip.Scale(link, {{0, 0}, {out, 0}, {out + 0.05f, 1}, {in, 1}, {in + 0.08f, 0}});
    }
}

void AddBoss11Pieces() {
    Templates::Add(PoolingManager::PathOf(Boss11::Root), BuildRoot);
    Templates::Add(PoolingManager::PathOf(Boss11::Strike), BuildRootStrike);
}

}  // namespace orbitfall
