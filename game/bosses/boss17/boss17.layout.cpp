#include "engine/motion/rigs.h"
#include "engine/scene/templates.h"
#include "game/bosses/boss17/boss17_director.h"
#include "game/bosses/boss_parts.h"
#include "game/bullets/bullets.h"
#include "game/enemies/enemy_look_at_player.h"
#include "game/enemies/enemy_sub.h"
#include "game/enemies/hazards.h"
#include "game/framework/base/layers.h"
#include "game/ui/make.h"

namespace orbitfall {

using Boss17 = Boss17_Director;

static void AddOpenClips(Skeleton& s) {
    const auto bone = [&](const std::string& name) -> Node& { return s.Bone("boss_vesper_" + name); };
    Node &jaw = bone("jaw"), &head = bone("head");
    const std::array<std::array<Node*, 2>, 2> wings = {{{&bone("wing_l"), &bone("sail_l")}, {&bone("wing_r"), &bone("sail_r")}}};
    const auto beat = [&](Clip& clip, bool isRight, float at, float turn, Ease ease = Ease::InOutSine) {
        for (Node* part : wings[isRight]) clip.TurnBy(*part, {{at, isRight ? turn : -turn, ease}});
    };
    Clip& breathe = s.Add("Breathe", 2.4f);
    for (const bool side : {false, true}) beat(breathe, side, 0, 0), beat(breathe, side, 1.2f, 4), beat(breathe, side, 2.4f, 0);
    breathe.MoveBy(head, {{0, {0, 0}}, {1.2f, {0, 0.06f}, Ease::InOutSine}, {2.4f, {0, 0}, Ease::InOutSine}}).Loop();
    s.Add("Appear", 0.1f);
    s.Add("Idle3", 1.4f).MoveBy(s.node, {{0.7f, {0, 0.25f}, Ease::InOutSine}, {1.4f, {0, 0}, Ease::InOutSine}});
    const auto strike = [&](Clip& clip, bool isRight, float at) {
        beat(clip, isRight, at - 0.7f, 0), beat(clip, isRight, at - 0.2f, 14, Ease::OutQuad), beat(clip, isRight, at, -12, Ease::InQuad),
            beat(clip, isRight, at + 0.4f, 0);
        clip.Call(at, &Boss17::AttackHand, isRight);
    };
    for (const bool isRight : {false, true}) {
        Clip& clip = s.Add(isRight ? "Attack2" : "Attack1", 2.6f);
        for (const float at : {0.9f, 1.9f}) strike(clip, isRight, at);
    }
    Clip& both = s.Add("Attack3", 2.6f);
    for (const float at : {0.9f, 1.9f}) strike(both, false, at), strike(both, true, at);
    s.Add("Mix2", 2.8f)
        .MoveBy(jaw, {{0.2f, {0, 0}}, {0.7f, {0, -0.3f}, Ease::OutBack}, {1.9f, {0, -0.3f}}, {2.2f, {0, 0}}})
        .Call(0.8f, &Boss17::AttackBigBullet)
        .Call(1.3f, &Boss17::AttackBigBullet)
        .Call(1.8f, &Boss17::AttackBigBullet)
        .Call(1, &Boss17::OnSpawnChilds);
    const auto roar = [&](std::string_view name, float seconds) {
        Clip& clip = s.Add(name, seconds).MoveBy(jaw, {{0.2f, {0, 0}}, {0.5f, {0, -0.3f}, Ease::OutBack}, {seconds - 0.4f, {0, -0.3f}},
                                                       {seconds, {0, 0}}});
        Shiver(clip, s.node, 0.3f, seconds - 0.6f);
    };
    roar("Transform1", 1.4f), roar("Transform2", 1.8f);
    Clip& hunt = s.Add("Hunt", 1);
    for (const bool side : {false, true}) beat(hunt, side, 0.5f, -25, Ease::OutQuad), beat(hunt, side, 1, -25);
    Clip& cancel = s.Add("CancelHunt", 0.9f);
    for (const bool side : {false, true}) beat(cancel, side, 0.4f, 10, Ease::OutBack), beat(cancel, side, 0.9f, 0);

    Clip& die = s.Add("Die", 2.2f);  // the wings fold over its face, and it spins down
    for (const bool side : {false, true}) beat(die, side, 0.6f, -60, Ease::InQuad);
    die.TurnBy(s.node, {{0.6f, 0}, {2.1f, 720, Ease::InQuad}}).Scale(s.node, {{0.6f, 1}, {2.1f, 0.3f, Ease::InQuad}})
        .MoveBy(s.node, {{0.6f, {0, 0}}, {2.1f, {0, -2}, Ease::InQuad}}).Show(2.1f, s.node, false);
}

static Skeleton& AddShut(Boss17& boss) {
    Skeleton& s = Holder(boss.node, {0, -0.7}).Add<Skeleton>();
    s.Build(RigOf("vesper_shut"));
    const auto bone = [&](const std::string& name) -> Node& { return s.Bone("boss_vesper_" + name); };
    Node &left = bone("cloak_l"), &right = bone("cloak_r"), &brooch = bone("brooch"), &grotto = bone("grotto");
    AddEntrance(s, 3.4f);
    AddBreathing(s, bone("head"));
    Clip& open = s.Add("Open", 1.6f);  // the brooch bursts, the cloak swings open, and the grotto is left behind
    Shiver(open, s.node, 0, 0.8f);
    open.Scale(brooch, {{0.3f, 1}, {0.6f, 1.6f}, {0.7f, 0}})
        .TurnBy(left, {{0.8f, 0}, {1.05f, -60, Ease::OutBack}})
        .TurnBy(right, {{0.8f, 0}, {1.05f, 60, Ease::OutBack}})
        .MoveBy(grotto, {{0.7f, {0, 0}}, {1.6f, {0, -16}, Ease::InQuad}});
    for (Node* cloak : {&left, &right}) open.Fade(*cloak, {{0, 1}, {1.2f, 1}, {1.5f, 0}});
    AddHitBox(boss, bone("body"), {2.2f, 2.6f});
    return s;
}

void BuildBoss17(Node& node) {
    Boss17& boss = node.Add<Boss17>();
    Skeleton& s = AddBossBody(boss, "vesper");
    const auto bone = [&](const std::string& name) -> Node& { return s.Bone("boss_vesper_" + name); };
    Enemy_LookAtPlayer& look = s.node.Parent()->Add<Enemy_LookAtPlayer>();
    look.onCheck = false;
    look.lerpAngleSpeed = 5;
    for (const bool isRight : {false, true}) {
        const float side = isRight ? 1.f : -1.f;
        Node& sail = bone(isRight ? "sail_r" : "sail_l");
        constexpr Vec2 claws[] = {{1.74f, -2.06f}, {1, -2.64f}, {0.08f, -2.86f}};
        for (size_t i = 0; i < 3; ++i)
            boss.handPoints[isRight].push_back(AddMuzzle(sail, {side * claws[i].x, claws[i].y}, 180 + side * (14 - 14 * float(i))));
        boss.thumbs[isRight] = Holder(bone(isRight ? "wing_r" : "wing_l"), {side * 1.76, 2.2});
    }
    boss.pointBigBullet = Holder(bone("jaw"), {0, -0.1});
    boss.shut = AddShut(boss);
    AddHpPart(boss, {.turn = 0, .health = 300000});
    boss.allHpParents[0].node->Get<Enemy_Display>()->hitableRenderers = {*boss.shut->Piece("boss_vesper_brooch"),
                                                                         *boss.shut->Piece("boss_vesper_cloak_l"),
                                                                         *boss.shut->Piece("boss_vesper_cloak_r")};
    AddHpPart(boss, {.turn = 1, .health = 500000, .pieces = {"boss_vesper_wing_l", "boss_vesper_wing_r"}, .core = {1.6f, 1.26f},
                     .glow = 1.8f});
    AddHpPart(boss, {.turn = 2, .health = 600000, .pieces = {"boss_vesper_heart"}});
    AddHitBox(boss, "boss_vesper_body", {2, 2.6f});
    AddHitBox(boss, "boss_vesper_wing_l", {2, 1.6f}, {-1.2f, 1});
    AddHitBox(boss, "boss_vesper_wing_r", {2, 1.6f}, {1.2f, 1});
    AddOpenClips(s);
}

// --- the swarm

static void BuildBat(Node& node) {
    Sprite& bat = BossStone::Build(node, "enemy_bat", 0.32f, 3500, 400);
    Enemy_Movement& movement = *node.Get<Enemy_Movement>();
    movement.listSpeeds = {5};
    movement.facingMove = false;
    Node& gun = AddBossGun(node, {0, -0.2}, {180}, {EnemyBullet::OrbSmall, 5, 300, {.timeReload = 1.9f, .countMags = 0},
                                                    AllClipName::None, 0.9f}).node;
    Clips& clips = *node.Get<Clips>();
    clips.first = "Flap";
    clips.Add("Flap", 0.24f).Show(0, gun).Picture(0, bat, "enemy_bat").Picture(0.12f, bat, "enemy_bat_down").Loop();
}

static void BuildGuard(Node& node) {
    BossStone::Build(node, "enemy_bat_guard", 0.5f, 40000, 700);
    node.Get<Clips>()->first = "";
    node.Add<Enemy_LookAtPlayer>();
}

void AddBoss17Pieces() {
    Templates::Add(PoolingManager::PathOf(Boss17::Bat), BuildBat);
    Templates::Add(PoolingManager::PathOf(Boss17::Guard), BuildGuard);
}

}  // namespace orbitfall
