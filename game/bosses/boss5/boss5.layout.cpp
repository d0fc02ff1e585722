#include "game/bosses/boss5/boss5_director.h"
#include "game/bosses/boss_parts.h"
#include "game/bullets/bullets.h"
#include "game/ui/make.h"

namespace orbitfall {

using Boss5 = Boss5_Director;

static void AddBoss5Clips(Skeleton& s) {
    Node &head = s.Bone("boss_ambush_head"), &jaw = s.Bone("boss_ambush_jaw"), &lid = s.Bone("boss_ambush_lid"),
        &paper = s.Bone("boss_ambush_paper");
    Node* gloves[] = {&s.Bone("boss_ambush_glove_l"), &s.Bone("boss_ambush_glove_r")};
    Node* springs[] = {&s.Bone("boss_ambush_spring"), &s.Bone("boss_ambush_spring_2")};
    Node& box = s.Bone("boss_ambush_box");
    AddBreathing(s, head, {0, 0.06f});

    // It comes as a present: all but the box is folded up in it.
    Clip& appear = s.Add("Appear", 3.4f);
    appear.MoveBy(s.node, {{0, {0, 9}}, {1.4f, {0, -0.4f}, Ease::OutQuad}, {1.7f, {0, 0}, Ease::InOutSine}});
    Shiver(appear, box, 1.8f, 0.6f);
    const auto unfold = [&](Node& part, Vec2 folded, float at) {
        appear.MoveBy(part, {{0, folded}, {at, folded}, {at + 0.25f, {0, 0}, Ease::OutBack}});
        if (&part != &lid) appear.Scale(part, {{0, 0.1f}, {at, 0.1f}, {at + 0.25f, 1, Ease::OutBack}});
    };
    unfold(head, {0, -2.6f}, 2.4f), unfold(jaw, {0, -1.9f}, 2.4f), unfold(paper, {0, -2.4f}, 2.4f), unfold(lid, {0, -3.2f}, 2.4f);
    for (int side = 0; side < 2; ++side) {
        const float way = side ? -1.f : 1.f;
        unfold(*gloves[side], {2.3f * way, -2.3f}, 2.7f);
        appear.Scale(*springs[side], {{0, 0.1f}, {2.7f, 0.1f}, {2.95f, 1, Ease::OutBack}});
    }

    const auto snap = [&](Clip& clip, float at) {  // the jaw drops, the lid hops, and it spits
        clip.MoveBy(jaw, {{at - 0.6f, {0, 0}}, {at - 0.3f, {0, -0.6f}, Ease::OutQuad}, {at + 0.2f, {0, -0.6f}},
                          {at + 0.4f, {0, 0}, Ease::InQuad}})
            .MoveBy(lid, {{at - 0.6f, {0, 0}}, {at - 0.3f, {0, 0.5f}, Ease::OutQuad}, {at + 0.3f, {0, 0}, Ease::InQuad}})
            .Call(at, &Boss5::Spit);
    };
    Clip& spits = s.Add("Attack1", 3.6f);
    for (const float at : {0.9f, 2.f, 3.1f}) snap(spits, at);
    s.Add("Attack2", 3.4f)
        .TurnBy(paper, {{0.6f, -20, Ease::InOutSine}, {3, 150, Ease::InOutSine}, {3.4f, 180, Ease::OutQuad}})
        .Call(0.9f, &Boss5::Bloom).Call(1.7f, &Boss5::Bloom).Call(2.5f, &Boss5::Bloom);
    for (const bool isRight : {false, true}) {
        Node& crank = s.Bone(isRight ? "boss_ambush_crank_r" : "boss_ambush_crank_l");
        Clip& winds = s.Add(isRight ? "Attack4" : "Attack3", 3.6f);
        Shiver(winds, crank, 0, 0.7f);
        for (int i = 0; i < 10; ++i) {
            const float at = 0.8f + 0.25f * float(i), swing = 26 * std::sin(0.7f * float(i));
            winds.TurnBy(crank, {{at, swing, Ease::InOutSine}}).Call(at, &Boss5::Wind, isRight);
        }
        winds.TurnBy(crank, {{3.5f, 0, Ease::InOutSine}});
    }

    Clip& anger = s.Add("Anger", 1.4f);
    Shiver(anger, s.node, 0.1f, 0.9f);
    anger.MoveBy(jaw, {{0.1f, {0, -0.4f}}, {1, {0, -0.4f}}, {1.3f, {0, 0}}})
        .MoveBy(lid, {{0.1f, {0, 0.4f}}, {1, {0, 0.4f}}, {1.3f, {0, 0}}});

    // The fists strike in turns, each drawn back first. One that is left alone strikes every time.
    constexpr struct {
        std::string_view name;
        int first, second;
    } boxers[] = {{"Attack5", 0, 1}, {"Attack5L", 0, 0}, {"Attack5R", 1, 1}};
    for (const auto& boxer : boxers) {
        Clip& boxes = s.Add(boxer.name, 4);
        for (const float at : {0.f, 2.f}) {
            const int side = at > 0 ? boxer.second : boxer.first;
            const float out = side ? 0.5f : -0.5f;
            if (at > 0) boxes.MoveBy(*gloves[side], {{at, {0, 0}}});  // the first blow begins wherever the fist is
            boxes.MoveBy(*gloves[side], {{at + 0.6f, {out, 0.5f}, Ease::OutQuad}, {at + 0.8f, {-out, -1.6f}, Ease::InQuad},
                                         {at + 1, {-out, -1.6f}}, {at + 1.6f, {0, 0}, Ease::InOutSine}})
                .Call(at + 0.8f, &Boss5::Punch, side == 1);
        }
        boxes.Loop();
    }

    Clip& alone = s.Add("Attack6", 2);
    Shiver(alone, head, 0.1f, 0.7f);
    alone.MoveBy(jaw, {{0.9f, {0, 0}}, {1.4f, {0, -0.5f}, Ease::OutBack}})
        .MoveBy(s.node, {{0.9f, {0, 0}}, {1.8f, {0, -0.8f}, Ease::InOutSine}});
    Clip& bites = s.Add("Bite", 4.2f);
    bites.MoveBy(s.node, {{0, {0, -0.8f}}, {4.2f, {0, -0.8f}}});
    for (const float at : {0.9f, 1.7f, 2.5f})
        bites.MoveBy(jaw, {{at - 0.4f, {0, -0.5f}}, {at - 0.1f, {0, 0.1f}, Ease::InQuad}, {at + 0.1f, {0, -0.7f}}}).Call(at, &Boss5::Spit);
    bites.MoveBy(jaw, {{4.2f, {0, -0.5f}}}).TurnBy(paper, {{3, 0}, {4.1f, 90, Ease::InOutSine}}).Call(3.7f, &Boss5::Bloom).Loop();

    Clip& die = s.Add("Die", 2.2f);
    for (int i = 0; i < 3; ++i) die.MoveBy(jaw, {{0.25f * float(i) + 0.1f, {0, -0.7f}}, {0.25f * float(i) + 0.2f, {0, 0}}});
    die.MoveBy(lid, {{0.7f, {0, 0}}, {2, {3, 4}, Ease::OutQuad}}).TurnBy(lid, {{0.7f, 0}, {2, -260}})
        .TurnBy(s.node, {{0.8f, 0}, {2.1f, 220, Ease::InQuad}}).Show(2.1f, s.node, false);
}

static Node& AddPopper(Boss5& boss, float side) {
    Node& popper = Holder(boss.animatorParent->node, {1.32 * side, -1.12, 0.6});
    popper.SetLocalAngle(-14 * side);
    Picture(popper, "boss_ambush_popper", {0, 0});
    Gun_BurstWhenDestroy& gun = popper.Add<Gun_BurstWhenDestroy>();
    gun.leftAngle = -22, gun.rightAngle = 22;
    gun.gunType = Gun_Attack::GunType::Auto;
    gun.timeStart = side > 0 ? 1.2f : 2.6f;
    gun.allGunDatas = {{.timeReload = 2.8f, .countMags = 0}};
    gun.bltId = 80060, gun.bltSpeed = 5, gun.bltDamage = 400, gun.bltLifetime = 1.5f;
    gun.idFragment = EnemyBullet::Orb, gun.bltChildSpeed = 4;
    gun.shootAudioClipName = AllClipName::Sfx_EnemyShoot8;
    gun.parentBarrels = Holder(popper, {0, 0.7});
    AddMuzzle(*gun.parentBarrels, {0, 0}, side * -130);
    popper.Hide();
    return popper;
}

void BuildBoss5(Node& node) {
    Boss5& boss = node.Add<Boss5>();
    Skeleton& s = AddBossBody(boss, "ambush");
    const Vec2 places[] = {{0, 5.4f}, {2.6f, 5}, {1.6f, 3.4f}, {-1.6f, 3.4f}, {-2.6f, 5}};
    AddBossPath(boss, places, 2, 30);
    boss.mouth = Holder(s.Bone("boss_ambush_jaw"), {0, 0.1});
    Node& paper = s.Bone("boss_ambush_paper");
    for (int i = 0; i < 8; ++i) {
        const float angle = 22.5f + 45 * float(i);
        boss.collar.push_back(AddMuzzle(paper, Turned({0, 1.38f}, angle), angle));
    }
    for (int side = 0; side < 2; ++side) {
        Node& crank = s.Bone(side ? "boss_ambush_crank_r" : "boss_ambush_crank_l");
        for (int i = -1; i <= 1; ++i) boss.cranks[size_t(side)].push_back(AddMuzzle(crank, {0.3 * i, -0.8}, 180 + 14 * float(i)));
        boss.fists[size_t(side)] = Holder(s.Bone(side ? "boss_ambush_glove_r" : "boss_ambush_glove_l"), {0, -0.6});
        boss.hideGunTurn2.push_back(AddPopper(boss, side ? 1.f : -1.f));
    }
    boss.allHandTurn2 = {"boss_ambush_box", "boss_ambush_crank_l", "boss_ambush_crank_r", "boss_ambush_spring", "boss_ambush_spring_2",
                         "boss_ambush_spring_3", "boss_ambush_glove_l", "boss_ambush_glove_r"};

    AddHitBox(boss, "boss_ambush_head", {1.8, 1.8});
    AddHpPart(boss, {.turn = 0, .health = 340000, .pieces = {"boss_ambush_crank_l"}, .core = {0, -0.2f}, .box = {1.2f, 1.5f},
                     .boxAt = {0, -0.2f}});
    AddHpPart(boss, {.turn = 0, .health = 340000, .pieces = {"boss_ambush_crank_r"}, .core = {0, -0.2f}, .box = {1.2f, 1.5f},
                     .boxAt = {0, -0.2f}});
    for (const std::string_view glove : {"boss_ambush_glove_l", "boss_ambush_glove_r"})
        AddHpPart(boss, {.turn = 1, .health = 340000, .pieces = {glove}, .box = {1.3f, 1.4f}});
    AddHpPart(boss, {.turn = 2, .health = 700000, .pieces = {"boss_ambush_jaw"}, .core = {0, 0.1f}});
    AddBoss5Clips(s);
}

}  // namespace orbitfall
