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
    boss.rounds[2] = {"Mix2", {"Attack5", "Idle"}, false, {"Attack6", "Attack7"}};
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
    s.Add("Idle", 0.7f);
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
    const auto until = [](Clip& clip, std::string_view stream, float end) -> Clip& {
        return clip.Call(end, &BossAnimationEvents::OnStopAttack, stream);
    };
    point(AddAttack(s, "Attack1", 0.8f, 3.6f).Call(2.6f, &Boss19::Fence), 0.2f, 2.6f, 20);
    ring(AddAttack(s, "Attack2", 0.9f, 3.4f).Call(1.4f, &Boss19::SpawnBombs), 0.1f, 3);
    Clip& rain = until(AddAttack(s, "Attack3", 0.8f, 4), "Attack3", 3.4f).Call(0.8f, &Boss19::Rain, true).Call(3.2f, &Boss19::Rain, false);
    Shiver(rain, dial, 0.1f, 3);
    ring(until(AddAttack(s, "Attack4", 0.6f, 3.8f), "Attack4", 3.4f).Call(1, &Boss19::DropBombs).Call(2.4f, &Boss19::DropBombs), 0.1f, 2.4f);
    point(AddAttack(s, "Attack5", 1.2f, 5).Call(0.4f, &Boss19::StopTime), 0.1f, 3.6f, 52);
    point(AddAttack(s, "Attack6", 0.8f, 4.2f).Call(0.6f, &Boss19::SpawnBombs), 0.2f, 3.4f, 30);
    ring(AddAttack(s, "Attack7", 0.9f, 3.6f), 0.1f, 3);

    AddFixed(boss, "Attack1", {EnemyBullet::Orb, 6, 4, 2, 0.3f, 0.12f}, belfries, 5);
    AddAimed(boss, "Attack1 aimed", {EnemyBullet::Needle, 8, 3, 1, 0.6f, 0, 0.06f}, mouth, 4);
    AddRow(boss, "FenceLeft", {EnemyBullet::Star, 5, 1, 1, 0, 0, 0.09f}, 7, 1.4f);
    AddRow(boss, "FenceRight", {EnemyBullet::Star, 5, 1, 1, 0, 0, 0.09f}, 7, -1.4f);
    AddRings(boss, "Attack2 left", {EnemyBullet::Orb, 5, 3, 1, 0.8f, 0}, *boss.bells[0], 12, 0, 0);
    AddRings(boss, "Attack2 right", {EnemyBullet::Star, 4.2f, 3, 1, 0.8f, 0}, *boss.bells[1], 12, 0, 0, 360, 15);
    const auto addStream = [&](std::string_view name, const Pattern& pattern, const std::vector<Ref<Node>>& barrels, float spread) {
        AddFixed(boss, name, pattern, barrels, spread);
        boss.attackTypes->allDataFixedAttack.back().isManually = true;
    };
    addStream("Attack3 left", {EnemyBullet::OrbSmall, 5, 1, 1, 0.8f, 0}, {belfries[0], belfries[1]}, 12);
    addStream("Attack3 right", {EnemyBullet::OrbSmall, 5, 1, 1, 0.8f, 0}, {belfries[2], belfries[3]}, 12);
    addStream("Attack4 stream", {EnemyBullet::Needle, 8, 1, 1, 0.5f, 0}, {AddMuzzle(mouth, {0, 0})}, 24);
    AddFixed(boss, "Attack4", {EnemyBullet::Crescent, 5, 2, 1, 1.4f, 0}, belfries);
    AddFixed(boss, "Attack5", {EnemyBullet::Orb, 4, 3, 1, 0.9f, 0}, belfries, 5);  // while time stands still
    AddFixed(boss, "Attack6", {EnemyBullet::Orb, 6, 3, 2, 0.6f, 0.12f}, belfries, 8);
    AddAimed(boss, "Attack6 aimed", {EnemyBullet::Needle, 9, 3, 1, 0.7f, 0, 0.06f}, mouth, 4);
    AddFixed(boss, "Attack6 bells", {EnemyBullet::Star, 4.5f, 4, 1, 0.7f, 0}, {AddMuzzle(*boss.bells[0], {0, 0}, 165), AddMuzzle(*boss.bells[1], {0, 0}, 195)}, 10);
    AddRings(boss, "Attack7", {EnemyBullet::Crescent, 5.5f, 1, 1, 0, 0}, mouth, 16, 3, 11);
    AddRings(boss, "Attack7 left", {EnemyBullet::Orb, 4.5f, 2, 1, 1, 0}, *boss.bells[0], 10, 0, 0);
    AddRings(boss, "Attack7 right", {EnemyBullet::Orb, 4.5f, 2, 1, 1, 0}, *boss.bells[1], 10, 0, 0, 360, 18);
    AddFixed(boss, "Attack7 hail", {EnemyBullet::Needle, 8, 3, 1, 0.7f, 0}, belfries, 10);
    AddHpPart(boss, {.turn = 0, .health = 600000, .pieces = {"boss_curfew_pendulum"}, .core = {0, -0.6f}});
    for (const std::string_view bell : {"boss_curfew_bell", "boss_curfew_bell_2"})
        AddHpPart(boss, {.turn = 1, .health = 220000, .pieces = {bell}, .box = {1.3f, 1.4f}, .boxAt = {0, -0.4f}});
    AddHpPart(boss, {.turn = 2, .health = 600000, .pieces = {"boss_curfew_heart"}});
    AddHitBox(boss, "boss_curfew_house", {2.4f, 3.2f});
}

static void BuildMark(Node& node) {
    constexpr float strikes = 1.9f, life = 2.3f;
    node.Add<Sub_Effect>().life = life;
    Clips& clips = node.Add<Clips>();
    clips.first = "Strike";
    node.Add<BossTouch>(600.f);
    AddMark(clips.Add("Strike", life), node, strikes, 1.1f);
}

void AddBoss19Pieces() {
    Templates::Add(PoolingManager::PathOf(Boss19::Mark), BuildMark);
    Templates::Add(PoolingManager::PathOf(Boss19::Sword), [](Node& node) { BuildHangingSword(node, "enemy_clock_sword"); });
}

}  // namespace orbitfall
