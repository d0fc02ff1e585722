#include "game/bosses/boss_parts.h"
#include "game/bosses/mini_boss15/mb15_director.h"
#include "game/enemies/enemy_look_at_player.h"
#include "game/ui/make.h"

namespace orbitfall {

// The links of the trunk lie side by side in the figure: each goes where the one above has swung.
static void Bend(Skeleton& s, Clip& clip, float at, std::array<float, 3> turns, Ease ease = Ease::InOutSine) {
    constexpr std::string_view links[] = {"mini_deluge_trunk_2", "mini_deluge_trunk", "mini_deluge_nozzle"};
    constexpr Vec2 lengths[] = {{0, -0.58f}, {0, -0.54f}, {0, 0}};
    Vec2 place{};
    for (size_t i = 0; i < 3; ++i) {
        clip.MoveBy(s.Bone(links[i]), {{at, place, ease}}).TurnBy(s.Bone(links[i]), {{at, turns[i], ease}});
        place = place + Turned(lengths[i], turns[i]) - lengths[i];
    }
}

static void AddMB15Clips(Skeleton& s, std::span<const BossLaserGun> lasers, std::span<Node* const> aims) {
    Node &earLeft = s.Bone("mini_deluge_ear_l"), &earRight = s.Bone("mini_deluge_ear_r");
    Node &tuskLeft = s.Bone("mini_deluge_tusk_l"), &tuskRight = s.Bone("mini_deluge_tusk_r"), &howdah = s.Bone("mini_deluge_howdah");
    Clip& breathe = s.Add("Breathe", 3)
        .TurnBy(earLeft, {{0, 0}, {1.5f, -5, Ease::InOutSine}, {3, 0, Ease::InOutSine}})
        .TurnBy(earRight, {{0, 0}, {1.5f, 5, Ease::InOutSine}, {3, 0, Ease::InOutSine}})
        .Loop();
    Bend(s, breathe, 0, {0, 0, 0});
    Bend(s, breathe, 0.75f, {4, 7, 10});
    Bend(s, breathe, 2.25f, {-4, -7, -10});
    Bend(s, breathe, 3, {0, 0, 0});
    AddEntrance(s, 2.8f);

    Clip& spray = s.Add("Spray", 7.2f)  // drawn in, and then out in waves
        .TurnBy(earLeft, {{0.5f, -18, Ease::OutQuad}, {6.7f, -18}, {7.2f, 0, Ease::InOutSine}})
        .TurnBy(earRight, {{0.5f, 18, Ease::OutQuad}, {6.7f, 18}, {7.2f, 0, Ease::InOutSine}});
    Bend(s, spray, 0.5f, {28, 50, 75}, Ease::OutQuad);
    Bend(s, spray, 0.7f, {10, 16, 22}, Ease::InQuad);
    for (int wave = 1; wave <= 10; ++wave) {
        const float side = wave % 2 ? -1.f : 1.f;
        Bend(s, spray, 0.7f + 0.6f * float(wave), {10 * side, 16 * side, 22 * side});
    }
    Bend(s, spray, 7.2f, {0, 0, 0});

    Clip& aim = s.Add("Aim", 1.5f);
    for (Node* line : aims) aim.Fade(*line, {{0, 0}, {0.2f, 1}, {0.7f, 1}, {1.5f, 0}});

    // The beams are a gate, which closes halfway and sways from side to side: the room inside goes with it.
    Clip& burn = s.Add("Attack", 7.1f)
        .TurnBy(tuskLeft, {{0.1f, 0}, {1.8f, 0}, {3, 18, Ease::InOutSine}, {4.3f, 0, Ease::InOutSine},
                           {5.6f, 18, Ease::InOutSine}, {6.6f, 0, Ease::InOutSine}})
        .TurnBy(tuskRight, {{0.1f, 0}, {1.8f, 0}, {3, 0}, {4.3f, -18, Ease::InOutSine}, {5.6f, 0, Ease::InOutSine}});
    for (const BossLaserGun& laser : lasers) laser.Burn(burn, 1, 6);

    s.Add("Battery", 8.2f).MoveBy(howdah, {{0.5f, {0, 0.25f}, Ease::OutBack}, {7.8f, {0, 0.25f}}, {8.2f, {0, 0}}});

    Clip& die = s.Add("Die", 2.2f);
    for (const BossLaserGun& laser : lasers) die.Fade(*laser.aim, {{0, 0}});
    for (Node* line : aims) die.Fade(*line, {{0, 0}});
    Shiver(die, s.node, 0, 0.5f);
    Bend(s, die, 0.5f, {40, 80, 120}, Ease::OutQuad);
    die.TurnBy(earLeft, {{0.4f, 0}, {1, 35, Ease::InQuad}})
        .TurnBy(earRight, {{0.4f, 0}, {1, -35, Ease::InQuad}})
        .MoveBy(s.node, {{2, {0.4f, -0.9f}, Ease::InQuad}})
        .TurnBy(s.node, {{0.5f, 0}, {2, -20, Ease::InQuad}})
        .Show(2, s.node, false);
}

void BuildMB15(Node& node) {
    MB15_Director& boss = node.Add<MB15_Director>();
    boss.quiet = 2;
    Skeleton& s = AddBossBody(boss, "deluge");
    const Vec2 places[] = {{0, 5.6f}, {1.5f, 5.9f}, {2, 5.4f}, {0, 5.2f}, {-2, 5.4f}, {-1.5f, 5.9f}};
    AddBossPath(boss, places, 0.9f, 8);
    boss.pointAttack1 = AddMuzzle(s.Bone("mini_deluge_nozzle"), {0, -0.66});
    boss.damageBltGunAuto = boss.damageBltMix2 = 250;  // they fly in rows, one behind the other

    std::vector<Node*> aims;
    for (const std::string_view piece : {"mini_deluge_gun", "mini_deluge_gun_2"}) {
        Node& mount = s.Bone(piece);
        Enemy_LookAtPlayer& look = mount.Add<Enemy_LookAtPlayer>();
        look.onCheck = false;
        look.lerpAngleSpeed = 3;
        boss.allGunRotate.emplace_back(look);
        for (const float side : {-0.22f, 0.22f}) boss.handGunAuto.push_back(AddMuzzle(mount, {side, -0.45}));
        boss.handBigGun.push_back(AddMuzzle(mount, {0, -0.63}));
        Sprite& line = Picture(mount, "white", {0, -9.6, 0.1}, {0.05, 18});
        line.look.tint = Colour(0xff5a1cu, 0.7f);
        line.look.isLight = true;
        line.node.opacity = 0;
        aims.push_back(&line.node);
    }

    const BossLaserGun lasers[] = {AddBossLaser(s.Bone("mini_deluge_tusk_l"), {-0.34, -1.46}, 162),
                                   AddBossLaser(s.Bone("mini_deluge_tusk_r"), {0.34, -1.46}, 198)};
    for (const BossLaserGun& laser : lasers) boss.laserGuns.push_back(laser.gun);

    // The outer muzzles fire into the gaps that the inner ones leave.
    Node& howdah = s.Bone("mini_deluge_howdah");
    boss.mixGunPoint1 = Holder(howdah);
    for (int i = -2; i <= 2; ++i) AddMuzzle(*boss.mixGunPoint1, {0.14 * i, 0.2}, 180 + 22 * float(i));
    for (const int side : {0, 1}) {
        Node& battery = Holder(howdah);
        const float way = side ? 1.f : -1.f;
        for (int i = 0; i < 3; ++i) AddMuzzle(battery, {way * (0.6f + 0.14f * float(i)), -0.04}, 180 + way * (11 + 22 * float(i)));
        boss.allMixGunPoint2[size_t(side)] = battery;
    }

    AddHitBox(boss, "mini_deluge_head", {2, 2.4}, {0, 0.3f});
    AddHitBox(boss, "mini_deluge_ear_l", {1.3, 1.7}, {-0.8f, 0.1f});
    AddHitBox(boss, "mini_deluge_ear_r", {1.3, 1.7}, {0.8f, 0.1f});
    AddHpPart(boss, {.turn = 0, .health = 1800000, .pieces = {"mini_deluge_head"}, .core = {0, 0.82f}, .glow = 1.8f});
    AddMB15Clips(s, lasers, aims);
}

}  // namespace orbitfall
