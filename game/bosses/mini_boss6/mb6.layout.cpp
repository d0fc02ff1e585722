#include "game/bosses/boss_parts.h"
#include "game/bosses/mini_boss6/mb6_director.h"
#include "game/bullets/bullets.h"
#include "game/enemies/enemy_look_at_player.h"
#include "game/ui/make.h"

namespace orbitfall {

static void AddMB6Clips(Skeleton& s, Node& beakGun) {
    Node &head = s.Bone("mini_clutch_head"), &beak = s.Bone("mini_clutch_beak"), &tail = s.Bone("mini_clutch_tail"),
        &nest = s.Bone("mini_clutch_nest");
    Node &left = s.Bone("mini_clutch_wing_l"), &right = s.Bone("mini_clutch_wing_r");
    const auto spread = [&](Clip& clip, float at, float angle, Ease ease = Ease::InOutSine) {
        clip.TurnBy(left, {{at, -angle, ease}}).TurnBy(right, {{at, angle, ease}});
    };
    // Hens hold their head still, then jerk it to the other side.
    s.Add("Breathe", 2.4f)
        .TurnBy(head, {{0, 5}, {1, 5}, {1.1f, -5}, {1.7f, -5}, {1.8f, 0}, {2.3f, 0}, {2.4f, 5}})
        .TurnBy(tail, {{0, 0}, {1.2f, 3, Ease::InOutSine}, {2.4f, 0, Ease::InOutSine}})
        .Loop();
    AddEntrance(s, 2.2f);
    Clip& anger = s.Add("Anger", 1.6f);
    Shiver(anger, s.node, 0.2f, 0.9f);
    spread(anger, 0.3f, 50, Ease::OutBack);
    spread(anger, 1.2f, 50);
    spread(anger, 1.6f, 0);
    anger.MoveBy(tail, {{0.3f, {0, 0.15f}}, {1.6f, {0, 0}}}).MoveBy(beak, {{0.3f, {0, -0.2f}}, {1.6f, {0, -0.2f}}});
    s.Add("Sweep", 4)
        .Turn(beakGun, {{0, 0}, {1, 38, Ease::InOutSine}, {3, -38, Ease::InOutSine}, {4, 0, Ease::InOutSine}})
        .MoveBy(beak, {{0, {0, -0.2f}}})
        .TurnBy(left, {{0, 0}, {1, -14, Ease::InOutSine}, {2, 0, Ease::InOutSine}, {3, -14, Ease::InOutSine}, {4, 0, Ease::InOutSine}})
        .TurnBy(right, {{0, 0}, {1, 14, Ease::InOutSine}, {2, 0, Ease::InOutSine}, {3, 14, Ease::InOutSine}, {4, 0, Ease::InOutSine}})
        .Loop();
    Clip& die = s.Add("Die", 2.2f);
    Shiver(die, s.node, 0, 0.7f);
    for (int flap = 0; flap < 5; ++flap) spread(die, 0.2f + 0.3f * float(flap), flap % 2 ? 0 : 60.f);
    die.MoveBy(nest, {{0.7f, {0, 0}}, {2, {0, -6}, Ease::InQuad}}).TurnBy(nest, {{0.7f, 0}, {2, 70, Ease::InQuad}})
        .MoveBy(s.node, {{0.7f, {0, 0}}, {2, {0, 0.8f}, Ease::OutQuad}}).Show(2, s.node, false);
}

// The hole and its helpers stay in the field; the hen flies on.
static void AddHole(MB6_Director& boss, Skeleton& s) {
    const RigPart parts[] = {{"mini_clutch_hole", 0, 0, 4, 0},
                             {"mini_clutch_nurse", -2.7f, 1.3f, 3, 0, "nurse_1"}, {"mini_clutch_nurse", 2.7f, 1.3f, 3, 0, "nurse_2"},
                             {"mini_clutch_egg", -3.6f, -0.8f, 3, 0, "egg_1"},    {"mini_clutch_egg", 3.6f, -0.8f, 3, 0, "egg_2"}};
    s.Build(parts);
    Node& field = Holder(boss.node);
    boss.parentAlls = field;
    for (const RigPart& part : parts)
        s.Bone(part.name.empty() ? part.picture : part.name).PutUnder(field, {part.x, part.y, part.depth / 10});
    boss.blackHole = s.Bone("mini_clutch_hole");
    const BossGun aimed{EnemyBullet::Orb, 6, 350, {.countShots = 2, .timeShot = 0.18f, .timeReload = 2.2f, .countMags = 0},
                        AllClipName::Sfx_EnemyShoot3};
    for (int i = 1; i <= 2; ++i) {
        Node &nurse = s.Bone("nurse_" + std::to_string(i)), &egg = s.Bone("egg_" + std::to_string(i));
        Line& line = nurse.Add<Line>("beam", 0.35f);
        line.repeat = 1;
        line.look.tint = Colour(0xffc95eu);
        line.look.isLight = true;
        boss.allChildBuff.push_back({nurse, nurse.LocalPosition(), line});
        egg.Add<Enemy_LookAtPlayer>();
        BossGun gun = aimed;
        gun.start = 0.7f * float(i);
        boss.allClass1Guns.push_back(AddBossGun(egg, {0, -0.69}, {180}, gun).node);
        boss.allChildAttack.push_back({egg, egg.LocalPosition()});
    }
    // It turns, so its shots leave in three arms.
    Gun_Attack& arms = AddBossGun(*boss.blackHole, {0, 0}, {0, 120, 240},
                                  {EnemyBullet::Star, 3.2f, 300, {.timeReload = 0.45f, .countMags = 0}, AllClipName::Sfx_EnemyShoot2, 1});
    AddCharge(arms);
    boss.allClass1Guns.push_back(arms.node);
    AddHpPart(boss, {.turn = 0, .health = 330000, .pieces = {"mini_clutch_hole"}, .box = {1.9f, 1.9f}});
}

static void AddChicks(MB6_Director& boss, Skeleton& s) {
    constexpr float radius = 2.6f;
    static constexpr std::string_view names[] = {"chick_1", "chick_2", "chick_3", "chick_4", "chick_5", "chick_6", "chick_7", "chick_8"};
    Node& ring = Holder(boss.node);
    boss.parentChildDfPoints = ring;
    for (size_t i = 0; i < std::size(names); ++i) {
        const RigPart part{"mini_clutch_chick", 0, 0, 3, 0, names[i]};
        s.Build({&part, 1});
        MB6_ChildDirector& chick = s.Bone(names[i]).Add<MB6_ChildDirector>();
        chick.parentDF = Holder(ring, Turned({0, radius}, 45 * float(i)));
        boss.allChildDirector.push_back(chick);
        AddHpPart(boss, {.turn = BossPart::NoTurn, .health = 12000, .pieces = {names[i]}, .box = {0.7f, 0.7f}, .touch = 500});
    }
}

void BuildMB6(Node& node) {
    MB6_Director& boss = node.Add<MB6_Director>();
    Skeleton& s = AddBossBody(boss, "clutch");
    const Vec2 places[] = {{0, 4.9f}, {1.8f, 4.6f}, {1.6f, 5.3f}, {0, 4.8f}, {-1.8f, 4.6f}, {-1.6f, 5.3f}};
    AddBossPath(boss, places, 1.2f, 8);
    AddHole(boss, s);

    Node &nest = s.Bone("mini_clutch_nest"), &body = s.Bone("mini_clutch_body");
    const BossGun grain{EnemyBullet::Drop, 4, 300, {.timeReload = 1.6f, .countMags = 0}, AllClipName::Sfx_EnemyShoot9, 1};
    boss.allClass1Guns.push_back(AddBossGun(nest, {-0.84, -0.61}, {80, 105, 130}, grain).node);
    boss.allClass1Guns.push_back(AddBossGun(nest, {0.84, -0.61}, {-80, -105, -130}, grain).node);

    Gun_Attack& egg = AddBossGun(nest, {0, -0.73}, {180},
                                 {EnemyBullet::Burster, 4.5f, 500, {.timeReload = 3, .countMags = 0}, AllClipName::Sfx_EnemyShoot16, 1.2f});
    egg.bltLifetime = 1.1f;
    egg.node.Add<Enemy_LookAtPlayer>();
    Gun_Attack& wings = AddBossGun(body, {0, -0.6}, {150, 160, 200, 210},
                                   {EnemyBullet::Needle, 7, 300, {.timeReload = 0.25f, .countMags = 3}, AllClipName::Sfx_EnemyShoot5, 0});
    wings.gunType = Gun_Attack::GunType::Sync;
    MB6_GunBurst& burst = node.Add<MB6_GunBurst>();
    burst.gunEvent = egg, burst.gunAction = wings;
    burst.idFragment = EnemyBullet::Piece;
    boss.eggs = burst;

    Node& beakGun = Holder(s.Bone("mini_clutch_beak"), {0, -0.45});
    boss.gunSine = AddBossGun(beakGun, {0, 0}, {180}, {EnemyBullet::Star, 5.5f, 350, {.timeReload = 0.16f, .countMags = 0},
                                                       AllClipName::Sfx_EnemyShoot2}).node;

    AddHitBox(boss, "mini_clutch_body", {2.2, 2});
    AddHitBox(boss, "mini_clutch_nest", {2.6, 1});
    AddHpPart(boss, {.turn = 1, .health = 450000, .pieces = {"mini_clutch_nest"}, .core = {0, 0.05f}});
    AddChicks(boss, s);
    AddMB6Clips(s, beakGun);
}

}  // namespace orbitfall
