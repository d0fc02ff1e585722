#include "engine/scene/templates.h"
#include "game/battle/field/sub_effect.h"
#include "game/bosses/boss19/boss19_director.h"
#include "game/bosses/boss_parts.h"
#include "game/bosses/phases/patterns.h"
#include "game/bullets/bullet_winding.h"
#include "game/bullets/bullets.h"
#include "game/enemies/hazards.h"
#include "game/framework/base/layers.h"
#include "game/ui/make.h"

namespace orbitfall {

using Boss19 = Boss19_Director;

void BuildBoss19(Node& node) {
    Boss19& boss = node.Add<Boss19>();
    Skeleton& s = AddPhasesBody(boss, "curfew");
    boss.rounds[2] = {"Mix2", {"Idle", "Attack5"}, false, {"Attack6", "Attack7"}};
    const auto bone = [&](const std::string& name) -> Node& { return s.Bone("boss_curfew_" + name); };
    Node &dial = bone("dial"), &pendulum = bone("pendulum");
    Node *hands[] = {&bone("hand_l"), &bone("hand_r")}, *bells[] = {&bone("bell"), &bone("bell_2")};
    std::vector<Ref<Node>> belfries;
    for (const size_t side : {0u, 1u}) {
        boss.bells[side] = Holder(*bells[side], {0, -0.8});
        for (const float x : {-0.3f, 0.3f})
            belfries.push_back(AddMuzzle(bone(side ? "belfry_r" : "belfry_l"), {x, -0.82f}, 180 + 14 * (x > 0 ? 1.f : -1.f)));
    }
    Node& mouth = Holder(bone("house"), {0, -1.3});

    Clip& breathe = s.Add("Breathe", 1.6f);  // tick, tock
    Sway(breathe, pendulum, 14, 1.6f);
    breathe.TurnBy(*hands[0], {{0, 0}, {0.4f, 3}, {0.8f, 0}, {1.2f, 3}, {1.6f, 0}})
        .TurnBy(*hands[1], {{0, 0}, {0.4f, -3}, {0.8f, 0}, {1.2f, -3}, {1.6f, 0}}).Loop();
    s.Add("Idle", 1);
    AddCollapse(s, std::array{hands[0], hands[1], bells[0], bells[1], &pendulum});
    const auto ring = [&](Clip& clip, float from, float to) {
        for (float at = from; at < to; at += 0.8f)
            for (const size_t side : {0u, 1u}) Sway(clip, *bells[side], side ? 30 : -30, 0.8f, at);
    };
    const auto point = [&](Clip& clip, float from, float to, float turn) {  // both hands to one hour
        for (const size_t side : {0u, 1u}) {
            const float way = side ? turn : -turn;
            clip.TurnBy(*hands[side], {{from, 0}, {from + 0.25f, way, Ease::OutBack}, {to, way}, {to + 0.3f, 0}});
        }
    };
    point(AddAttack(s, "Attack1", 0.8f, 3.2f), 0.2f, 2.6f, 20);
    ring(AddAttack(s, "Attack2", 0.9f, 3.4f), 0.1f, 3);
    Clip& rain = s.Add("Attack3", 4).Call(0.8f, &Boss19::Rain, true).Call(3.2f, &Boss19::Rain, false);
    Shiver(rain, dial, 0.1f, 3);
    ring(s.Add("Attack4", 3.4f).Call(1, &Boss19::DropBombs).Call(2.4f, &Boss19::DropBombs), 0.1f, 2.4f);
    point(s.Add("Attack5", 5).Call(0.4f, &Boss19::StopTime), 0.1f, 3.6f, 52);
    Clip& salvo = AddAttack(s, "Attack6", 1.2f, 4.2f).Call(0.6f, &Boss19::SpawnBombs).Call(2.4f, &Boss19::SpawnBombs);
    point(salvo, 0.2f, 3.4f, 30);
    ring(AddAttack(s, "Attack7", 0.9f, 3.6f), 0.1f, 3);

    AddFixed(boss, "Attack1", {EnemyBullet::Orb, 6, 5, 2, 0.25f, 0.12f}, belfries, 5);
    AddAimed(boss, "Attack1 aimed", {EnemyBullet::Needle, 8, 3, 1, 0.6f, 0, 0.06f}, mouth, 4);
    AddRings(boss, "Attack2 left", {EnemyBullet::Orb, 5, 3, 1, 0.8f, 0}, *boss.bells[0], 12, 0, 0);
    AddRings(boss, "Attack2 right", {EnemyBullet::Star, 4.2f, 3, 1, 0.8f, 0}, *boss.bells[1], 12, 0, 0, 360, 15);
    AddRow(boss, "Attack6", {EnemyBullet::Star, 5, 3, 1, 0.7f, 0, 0.05f}, 7, 1.4f);
    AddRings(boss, "Attack7", {EnemyBullet::Crescent, 5.5f, 1, 1, 0, 0}, mouth, 16, 5, 11);
    AddHpPart(boss, {.turn = 0, .health = 600000, .pieces = {"boss_curfew_pendulum"}, .core = {0, -0.6f}});
    for (const std::string_view bell : {"boss_curfew_bell", "boss_curfew_bell_2"})
        AddHpPart(boss, {.turn = 1, .health = 300000, .pieces = {bell}, .box = {1.3f, 1.4f}, .boxAt = {0, -0.4f}});
    AddHpPart(boss, {.turn = 2, .health = 600000, .pieces = {"boss_curfew_heart"}});
    AddHitBox(boss, "boss_curfew_house", {2.4f, 3.2f});
}

static void BuildMark(Node& node) {
    constexpr float strikes = 1.9f, life = 2.3f;
    node.Add<Sub_Effect>().life = life;
    Clips& clips = node.Add<Clips>();
    clips.first = "Strike";
    AddMark(clips.Add("Strike", life), node, strikes, 1.1f);
}

void AddBoss19Pieces() {
    Templates::Add(PoolingManager::PathOf(Boss19::Mark), BuildMark);
    Templates::Add(PoolingManager::PathOf(Boss19::Sword), [](Node& node) { BuildHangingSword(node, "enemy_clock_sword"); });
}

}  // namespace orbitfall
