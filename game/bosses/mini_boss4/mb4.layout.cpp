/*
 * Builds the rat boss, its clips and four long tails that attack apart from its body. The clips
 * time the blows through Claw and the tail attack through OnStartTails and OnEndTails. AddTail
 * gives each tail a skin that hurts, a tip with health of its own and a lane of light, hidden at
 * first. parentPoints holds the sets of places for them.
 */
#include "game/bosses/boss_parts.h"
#include "game/bosses/mini_boss4/mb4_director.h"
#include "game/enemies/hazards.h"
#include "game/framework/base/layers.h"
#include "game/ui/make.h"

namespace orbitfall {

using MB4 = MB4_Director;

static void AddVerminClips(Skeleton& s) {
    Node &head = s.Bone("mini_vermin_head"), &crown = s.Bone("mini_vermin_crown"), &body = s.Bone("mini_vermin_body");
    Node *paws[] = {&s.Bone("mini_vermin_paw_l"), &s.Bone("mini_vermin_paw_r")},
        *curls[] = {&s.Bone("mini_vermin_curl_l"), &s.Bone("mini_vermin_curl_r")};
    // Takes 1.2 seconds, from 0.7 before the blow to 0.5 after it. The blows in the idle clips lie
    // 1.2 apart, so one reach ends at 1.4 just as the next begins.
    const auto reach = [&](Clip& clip, size_t paw, float at) {  // drawn back, then forward
        clip.MoveBy(*paws[paw], {{at - 0.7f, {0, 0}}, {at - 0.15f, {0, 0.45f}, Ease::OutQuad}, {at, {0, -0.4f}, Ease::InQuad},
                                 {at + 0.5f, {0, 0}, Ease::InOutSine}}).Call(at, &MB4::Claw, paw == 1);
    };
    // A positive value moves both curls inwards. Each call adds one key to each, so Attack1 gives
    // 0.9 twice, at 0.9 and 9.4 seconds, to hold them there.
    const auto slip = [&](Clip& clip, float at, float in) {  // the tails that it sits on
        for (size_t i = 0; i < 2; ++i) clip.MoveBy(*curls[i], {{at, {i ? -in : in, 0}, Ease::InOutSine}});
    };
    AddEntrance(s);
    Clip& breathe = s.Add("Breathe", 2.4f);
    for (Node* part : {&head, &crown})
        breathe.MoveBy(*part, {{0, {0, 0}}, {1.2f, {0, 0.05f}, Ease::InOutSine}, {2.4f, {0, 0}, Ease::InOutSine}});
    for (size_t i = 0; i < 2; ++i)
        breathe.TurnBy(*curls[i], {{0, 0}, {0.6f, i ? 4.f : -4.f, Ease::InOutSine}, {1.8f, i ? -4.f : 4.f, Ease::InOutSine},
                                   {2.4f, 0, Ease::InOutSine}});
    breathe.Loop();

    for (const bool isRight : {false, true}) {
        Clip& idle = s.Add(isRight ? "IdleAttack2" : "IdleAttack1", 4);
        for (const float at : {0.9f, 2.1f, 3.3f}) reach(idle, isRight, at);
        idle.MoveBy(s.node, {{0, {0, 0}}, {2, {isRight ? 0.8f : -0.8f, 0}, Ease::InOutSine}, {4, {0, 0}, Ease::InOutSine}});
    }
    Clip& attack = s.Add("Attack1", 10.4f);
    slip(attack, 0, 0), slip(attack, 0.9f, 0.9f), slip(attack, 9.4f, 0.9f), slip(attack, 10.3f, 0);
    attack.Call(0.1f, &MB4::OnStartTails).Call(9.4f, &MB4::OnEndTails);
    // Four rounds of both paws, the right one 0.3 after the left. The last blow falls at 9.3 and
    // its reach is over by 9.8, inside the 10.4 of the clip.
    for (const float at : {1.5f, 3.6f, 6.4f, 9.f})
        for (size_t paw = 0; paw < 2; ++paw) reach(attack, paw, at + 0.3f * float(paw));

    // It squeals, with its paws over its nose.
    Clip& hurt = s.Add("DrawBack", 1.4f);
    Shiver(hurt, body, 0, 0.9f);
    hurt.TurnBy(head, {{0.2f, 10, Ease::OutQuad}, {0.9f, 10}, {1.3f, 0, Ease::InOutSine}});
    for (size_t i = 0; i < 2; ++i)
        hurt.MoveBy(*paws[i], {{0.25f, {i ? -0.8f : 0.8f, 0.4f}, Ease::OutQuad}, {0.9f, {i ? -0.8f : 0.8f, 0.4f}},
                               {1.3f, {0, 0}, Ease::InOutSine}});
    // If this clip cuts Attack1 short, the curls are still drawn in, and this key brings them back
    // to rest.
    slip(hurt, 1.3f, 0);

    Clip& die = s.Add("Die", 2.2f);  // the crown rolls off, and the rat after it
    Shiver(die, body, 0, 0.5f);
    die.MoveBy(crown, {{0.4f, {0, 0}}, {0.7f, {0.8f, 0.5f}, Ease::OutQuad}, {1.7f, {5, -6}, Ease::InQuad}})
        .TurnBy(crown, {{0.4f, 0}, {1.7f, -500}})
        .MoveBy(s.node, {{0.9f, {0, 0}}, {2.1f, {1.8f, -2}, Ease::InQuad}}).TurnBy(s.node, {{0.9f, 0}, {2.1f, -70, Ease::InQuad}})
            .Show(2.1f, s.node, false);
}

static void AddTail(MB4& boss) {
    constexpr int rings = 20;
    // 20 rings of 0.42 make 8.4. The boxes on the skin start 0.6 behind the origin of the tail and
    // end at 9, which takes in the last ring at 8.78.
    constexpr float gap = 0.42f, length = rings * gap;
    Node& tail = Holder(boss.node);
    Node& body = Holder(tail);
    Sprite& end = Picture(body, "mini_vermin_tail", {0, 0});
    for (int i = 0; i < rings; ++i) Picture(body, "mini_vermin_ring", {0, -0.8 - gap * i, 0.02 + 0.002 * i});
    Node& skin = Holder(body);
    skin.layer = EnemyBulletLayer;  // shots pass over it
    skin.Add<Shape>().SetBox({0.3f, length}, {0, -0.6f - length / 2}).mask = MaskOf(PlayerLayer);
    skin.Add<BossTouch>(500.f);
    skin.Add<DangerZone>(Vec2{0.3f, length}, Vec2{0, -0.6f - length / 2});

    Node& hit = Holder(tail);
    // The tip is an enemy of its own with 30000 health. The Obj_Collider sits on its box and not
    // on the skin, so a hit has to land on the tip to count.
    AddEnemyParts(hit, false);
    hit.Get<Enemy_Datas>()->StartHealthPoint = 30000;
    hit.Get<Enemy_Display>()->hitableRenderers = {end};
    Node& box = Holder(hit);
    box.layer = EnemyLayer;
    box.tag = BossTag;
    box.Add<Shape>().SetBox({0.9f, 1.6f}, {0, 0.1f}).mask = MaskOf(PlayerLayer);
    box.Add<BossTouch>(700.f);
    box.Add<Obj_Collider>(hit);

    Node& lane = Holder(boss.node);
    Sprite& light = Picture(lane, "white", {0, -6, 0.1}, {0.5, 12});
    light.look.tint = Colour(0xff5a1cu, 0.3f);
    light.look.isLight = true;
    lane.Add<DangerZone>(light.size, Vec2{0, -6});
    // The lane is a node apart from the tail, so its light can be shown while the tail is still
    // hidden.
    for (Node* node : {&tail, &hit, &lane}) node->Hide();
    boss.allTails.push_back({tail, hit, lane});
}

void BuildMB4(Node& node) {
    MB4& boss = node.Add<MB4>();
    Skeleton& s = AddBossBody(boss, "vermin");
    for (int i = 0; i < 4; ++i) AddTail(boss);
    // From the walls in turns, or up from below; each leaves a way round its end.
    boss.parentPoints = {{{{0.8f, 1}, -90}, {{-0.8f, -1.4f}, 90}, {{0.8f, -3.8f}, -90}, {{-0.8f, -6.2f}, 90}},
                         {{{-0.8f, 1}, 90}, {{0.8f, -1.4f}, -90}, {{-0.8f, -3.8f}, 90}, {{0.8f, -6.2f}, -90}},
                         {{{-3.6f, -1}, 0}, {{3.6f, -1}, 0}, {{-1.2f, -4}, 0}, {{1.2f, -4}, 0}}};
    const auto add = [&](std::string_view piece, float health,
                         Vec2 box) { AddHpPart(boss, {.turn = 0, .health = health, .pieces = {piece}, .box = box}); };
    add("mini_vermin_crown", 630000, {1.5f, 1.2f});
    add("mini_vermin_paw_l", 540000, {1.1f, 1.4f});
    add("mini_vermin_paw_r", 540000, {1.1f, 1.4f});
    for (size_t i = 0; i < 2; ++i) boss.paws[i] = AddMuzzle(s.Bone(i ? "mini_vermin_paw_r" : "mini_vermin_paw_l"), {0, -0.67});
    boss.mouth = Holder(s.Bone("mini_vermin_head"), {0, -1.3});
    AddVerminClips(s);
}

}  // namespace orbitfall
