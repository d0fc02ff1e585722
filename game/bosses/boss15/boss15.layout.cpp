#include "engine/scene/templates.h"
#include "game/battle/field/sub_effect.h"
#include "game/bosses/boss15/boss15_director.h"
#include "game/bosses/boss_parts.h"
#include "game/ui/make.h"

namespace orbitfall {

using Boss15 = Boss15_Director;

static void AddBoss15Clips(Skeleton& s) {
    const auto bone = [&](const std::string& name) -> Node& { return s.Bone("boss_sleight_" + name); };
    Node &hat = bone("hat"), &badge = bone("badge"), &head = bone("head"), &tie = bone("tie"), &monocle = bone("monocle"),
        &lantern = bone("lantern");
    Node *ears[] = {&bone("ear_l"), &bone("ear_r")}, *gloves[] = {&bone("hand_l"), &bone("hand_r")};
    Node* rabbit[] = {&head, ears[0], ears[1], &monocle};

    Clip& breathe = s.Add("Breathe", 2.8f);
    breathe.TurnBy(*ears[0], {{0, 0}, {1.4f, 4, Ease::InOutSine}, {2.8f, 0, Ease::InOutSine}})
        .TurnBy(*ears[1], {{0, 0}, {1.4f, -4, Ease::InOutSine}, {2.8f, 0, Ease::InOutSine}});
    breathe.Loop();
    AddEntrance(s, 3);
    Clip& idle = s.Add("Idle", 1);
    for (int i = 0; i < 3; ++i) {  // it drums on the brim
        const float at = 0.2f + 0.3f * float(i);
        idle.MoveBy(bone(i % 2 ? "paw_2" : "paw"), {{at - 0.1f, {0, 0}}, {at, {0, 0.12f}}, {at + 0.15f, {0, 0}}});
    }
    const auto point = [&](Clip& clip, bool isRight, float at) {  // the forefinger recoils with each round
        clip.MoveBy(*gloves[isRight], {{at - 0.5f, {0, 0}}, {at - 0.1f, {0, 0.3f}, Ease::OutBack}});
        for (int i = 0; i < 3; ++i)
            clip.MoveBy(*gloves[isRight], {{at + 0.22f * float(i), {0, 0.3f}}, {at + 0.05f + 0.22f * float(i), {0, 0.5f}},
                                           {at + 0.18f + 0.22f * float(i), {0, 0.3f}}});
        clip.MoveBy(*gloves[isRight], {{at + 0.9f, {0, 0}}}).Call(at, &Boss15::Point, isRight);
    };
    Clip& first = s.Add("Attack1", 3.8f);
    point(first, false, 0.8f), point(first, true, 2.2f);
    Clip& both = s.Add("Attack7", 2.2f);
    point(both, false, 1.2f), point(both, true, 1.2f);
    Clip& spray = s.Add("Attack10", 3.2f).Call(0.8f, &Boss15::Spray, true).Call(2.6f, &Boss15::Spray, false);  // it conducts its own shots
    spray.MoveBy(*gloves[0], {{0.1f, {0, 0}}, {0.7f, {0, 0.5f}, Ease::OutBack}, {1.6f, {1.6f, 0.2f}, Ease::InOutSine},
                              {2.6f, {-0.4f, 0.5f}, Ease::InOutSine}, {3, {0, 0}}});
    Clip& bump = s.Add("Attack2", 3.4f).Call(0.8f, &Boss15::Badge, true).Call(2.9f, &Boss15::Badge, false);
    for (float at = 0.8f; at < 2.8f; at += 0.35f)
        bump.MoveBy(hat, {{at - 0.1f, {0, 0}}, {at, {0, 0.1f}}, {at + 0.12f, {0, 0}}})
            .MoveBy(badge, {{at - 0.1f, {0, 0}}, {at, {0, 0.1f}}, {at + 0.12f, {0, 0}}});

    const auto deal = [&](Clip& clip, bool isRight) {  // palm up
        const float side = isRight ? -40.f : 40.f;
        clip.TurnBy(*gloves[isRight], {{0.1f, 0}, {0.5f, side, Ease::OutBack}, {2.6f, side}, {3, 0}}).Call(0.6f, &Boss15::Deal, isRight);
    };
    deal(s.Add("Attack3", 3.2f), false), deal(s.Add("Attack4", 3.2f), true);
    Clip& two = s.Add("Attack5", 3.6f);
    deal(two, false), deal(two, true);

    const auto swing = [&](std::string_view name, float seconds, float turn) -> Clip& {
        return s.Add(name, seconds).TurnBy(lantern, {{0.8f, turn, Ease::InOutSine}, {seconds - 0.8f, -turn, Ease::InOutSine},
                                                     {seconds, 0, Ease::InOutSine}});
    };
    swing("Attack6", 4, 25).Call(0.6f, &Boss15::Shine, true).Call(3.3f, &Boss15::Shine, false);
    swing("Attack9", 2.2f, 25).Call(0.7f, &Boss15::Swing, true);
    swing("Attack9.2", 2.2f, -25).Call(0.7f, &Boss15::Swing, false);
    s.Add("Attack8", 2.2f).TurnBy(lantern, {{0.2f, 0}, {0.7f, 45, Ease::OutQuad}, {0.9f, -10, Ease::InQuad}, {1.4f, 0}})
        .Call(0.9f, &Boss15::Shatter);
    Clip& beckon = s.Add("Attack11", 3).Call(0.9f, &Boss15::GetPower);
    for (const bool isRight : {false, true})
        for (const float at : {0.5f, 1.1f, 1.7f, 2.3f})
            beckon.TurnBy(*gloves[isRight], {{at - 0.3f, 0}, {at, isRight ? -25.f : 25.f}, {at + 0.25f, 0}});

    const auto aim = [&](Clip& clip, bool isRight, float at) {
        clip.MoveBy(*gloves[isRight], {{at - 0.6f, {0, 0}}, {at - 0.2f, {0, 0.5f}, Ease::OutBack}, {at, {0, -0.2f}, Ease::InQuad},
                                       {at + 0.5f, {0, 0}}}).Call(at, &Boss15::Wall, isRight);
    };
    aim(s.Add("Attack12", 2.8f), true, 0.7f), aim(s.Add("Attack15", 2.8f), false, 0.7f);
    Clip& walls = s.Add("Attack16", 4);
    aim(walls, true, 0.7f), aim(walls, false, 2);

    Clip& jump = s.Add("Transform2", 1.9f).Show(0.7f, tie);  // out of the hat, with its tie on
    Shiver(jump, s.node, 0, 0.6f);
    for (Node* part : rabbit)
        jump.MoveBy(*part, {{0.4f, {0, -0.75f}}, {0.7f, {0, -1}}, {1.1f, {0, 0.6f}, Ease::OutQuad}, {1.4f, {0, 0}, Ease::InQuad}});
    Clip& glass = s.Add("Transform3", 1.9f).Show(1.1f, monocle);
    Shiver(glass, hat, 0, 0.6f);
    glass.MoveBy(*gloves[1], {{0.2f, {0, 0}}, {0.7f, {-2, 0.6f}, Ease::InOutSine}, {1.1f, {-2.2f, 1.4f}, Ease::InOutSine},
                              {1.7f, {0, 0}, Ease::InOutSine}});

    Clip& die = s.Add("Die", 2.3f);  // back into the hat, ears last; and the hat turns over
    for (Node* part : rabbit) die.MoveBy(*part, {{0.2f, {0, 0}}, {1.1f, {0, -2.4f}, Ease::InQuad}});
    for (const bool isRight : {false, true}) die.MoveBy(*gloves[isRight], {{0.4f, {0, 0}}, {1.6f, {0, -9}, Ease::InQuad}});
    die.TurnBy(s.node, {{1.1f, 0}, {1.9f, 180, Ease::InOutSine}}).Show(2.2f, s.node, false);
}

void BuildBoss15(Node& node) {
    Boss15& boss = node.Add<Boss15>();
    Skeleton& s = AddBossBody(boss, "sleight");
    const auto bone = [&](const std::string& name) -> Node& { return s.Bone("boss_sleight_" + name); };
    boss.handParentPoints = {Holder(bone("hand_l"), {0.37, -1.82}), Holder(bone("hand_r"), {-0.37, -1.82})};
    boss.stomachPoint = Holder(bone("badge"));
    boss.rocketPoint = Holder(bone("hat"), {0, -2.1});
    boss.lanternPoint = AddMuzzle(bone("lantern"), {0, -1.56});
    boss.hidden = {"boss_sleight_tie", "boss_sleight_monocle"};
    AddHpPart(boss, {.turn = 0, .health = 1200000, .pieces = {"boss_sleight_badge"}});
    AddHpPart(boss, {.turn = 1, .health = 1200000, .pieces = {"boss_sleight_tie"}});
    AddHpPart(boss, {.turn = 2, .health = 1200000, .pieces = {"boss_sleight_monocle"}});
    AddHpPart(boss, {.turn = BossPart::NoTurn, .health = 60000, .pieces = {"boss_sleight_lantern"}, .box = {1, 1.2f}, .boxAt = {0, -1}});
    AddHitBox(boss, "boss_sleight_hat", {2.6f, 2.2f});
    AddHitBox(boss, "boss_sleight_head", {1.6f, 1.4f});
    AddBoss15Clips(s);
}

static void BuildMirror(Node& node) {
    constexpr float life = 1.9f;
    node.Add<Sub_Effect>().life = life;
    Sprite& mirror = Picture(node, "enemy_mirror", {0, 0});
    Clips& clips = node.Add<Clips>();
    clips.first = "Stand";
    clips.Add("Stand", life).Scale(mirror.node, {{0, 0}, {0.3f, 1, Ease::OutBack}, {1.6f, 1}, {life, 0}});
}

static void BuildOrb(Node& node) {
    Sprite& orb = Picture(node, "enemy_power_orb", {0, 0});
    Clips& clips = node.Add<Clips>();
    clips.first = "Pulse";
    clips.Add("Pulse", 0.4f).Scale(orb.node, {{0, 1}, {0.2f, 1.25f}, {0.4f, 1}}).Loop();
}

static void BuildLight(Node& node) {
    Sprite& light = Picture(node, "fx_flare", {0, 0}, {1.4, 1.4});
    light.look.tint = Colour(0xff5a9cu);
    light.look.isLight = true;
}

void AddBoss15Pieces() {
    Templates::Add(PoolingManager::PathOf(Boss15::Card), [](Node& node) { BuildHangingSword(node, "enemy_card"); });
    Templates::Add(PoolingManager::PathOf(Boss15::Mirror), BuildMirror);
    Templates::Add(PoolingManager::PathOf(Boss15::PowerOrb), BuildOrb);
    Templates::Add(PoolingManager::PathOf(Boss15::Light), BuildLight);
}

}  // namespace orbitfall
