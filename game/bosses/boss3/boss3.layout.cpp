#include "engine/scene/templates.h"
#include "game/battle/field/sub_effect.h"
#include "game/bosses/boss3/boss3_director.h"
#include "game/bosses/boss_parts.h"
#include "game/bullets/bullets.h"
#include "game/framework/base/layers.h"
#include "game/ui/make.h"

namespace orbitfall {

using Boss3 = Boss3_Director;
constexpr std::string_view yawnGuns[] = {"boss_yawn_gun", "boss_yawn_gun_2", "boss_yawn_gun_3", "boss_yawn_gun_4", "boss_yawn_gun_5"};
constexpr std::string_view yawnCowls[] = {"boss_yawn_cowl_l", "boss_yawn_cowl_r"}, yawnWheels[] = {"boss_yawn_wheel", "boss_yawn_wheel_2"};

static void AddBoss3Clips(Skeleton& s, Node& deck, const BossLaserGun& beam) {
    Node &skull = s.Bone("boss_yawn_skull"), &snout = s.Bone("boss_yawn_snout"), &jaw = s.Bone("boss_yawn_jaw"),
        &throat = s.Bone("boss_yawn_throat");
    Node &cannon = s.Bone("boss_yawn_cannon"), *legs[] = {&s.Bone("boss_yawn_leg_l"), &s.Bone("boss_yawn_leg_r")};
    constexpr Vec2 shutJaw{0, 1.05f}, shutThroat{0, 0.65f};
    const auto stamp = [&](Clip& clip, float at, bool isRight) {
        const float lean = isRight ? 3.f : -3.f;
        clip.MoveBy(*legs[isRight], {{at - 0.5f, {0, 0}}, {at - 0.15f, {0, 0.35f}, Ease::OutQuad}, {at, {0, 0}, Ease::InQuad}})
            .TurnBy(deck, {{at - 0.5f, 0}, {at - 0.1f, lean, Ease::InOutSine}, {at + 0.1f, 0, Ease::OutBack}})
            .Call(at, &Boss3::OnFoot, isRight);
    };
    s.Add("Breathe", 2.4f)
        .MoveBy(skull, {{0, {0, 0}}, {1.2f, {0, 0.05f}, Ease::InOutSine}, {2.4f, {0, 0}, Ease::InOutSine}})
        .MoveBy(snout, {{0, {0, 0}}, {1.2f, {0, 0.08f}, Ease::InOutSine}, {2.4f, {0, 0}, Ease::InOutSine}})
        .Loop();

    Clip& appear = s.Add("Appear", 3.2f);
    appear.MoveBy(jaw, {{0, shutJaw}}).MoveBy(throat, {{0, shutThroat}}).Scale(cannon, {{0, 0}});
    for (const std::string_view cowl : yawnCowls) appear.Scale(s.Bone(cowl), {{0, 0}});
    appear.Call(0.1f, &Boss3::OnStopMap).MoveBy(s.node, {{0, {0, 9}}, {0.1f, {0, 9}}});
    for (int i = 0; i < 5; ++i) {  // down the field, step by step
        const float at = 0.6f + 0.5f * float(i), y = 7.2f - 1.8f * float(i);
        stamp(appear, at, i % 2);
        appear.MoveBy(s.node, {{at - 0.4f, {0, y + 1.8f}}, {at, {0, y}, Ease::InOutSine}});
    }
    appear.Call(2.9f, &Boss3::OnFootAll).Call(3.1f, &Boss3::OnStartMap);

    Clip& walk = s.Add("Walk", 2.4f);
    stamp(walk, 0.6f, false), stamp(walk, 1.8f, true);
    for (int i = 0; i < 2; ++i) walk.TurnBy(s.Bone(yawnWheels[i]), {{0, 0}, {2.4f, i ? -90.f : 90.f}});
    walk.MoveBy(s.node, {{0, {0, 0}}, {0.6f, {-0.5f, 0}, Ease::InOutSine}, {1.8f, {0.5f, 0}, Ease::InOutSine},
                         {2.4f, {0, 0}, Ease::InOutSine}})
        .Call(0, &Boss3::OnStartWalk)
        .Loop();

    Clip& sweep = s.Add("Sweep", 9);
    for (const float side : {-1.f, 1.f})
        sweep.TurnBy(s.Bone(yawnGuns[side < 0 ? 3 : 4]),
                     {{0.6f, side * 40, Ease::InOutSine}, {3, side * -30, Ease::InOutSine}, {5.4f, side * 40, Ease::InOutSine},
                      {7.8f, side * -30, Ease::InOutSine}, {8.6f, 0, Ease::InOutSine}});

    Clip& cowls = s.Add("PreAttack2", 1);
    for (const std::string_view cowl : yawnCowls) cowls.Scale(s.Bone(cowl), {{0, 0}, {0.7f, 1.1f, Ease::OutQuad}, {1, 1}});

    Clip& yawn = s.Add("Yawn", 2.8f);
    Shiver(yawn, skull, 0.1f, 0.6f);
    yawn.Call(0, &Boss3::OnStopMap)
        .MoveBy(jaw, {{0.6f, shutJaw}, {1.3f, {0, 0}, Ease::OutBack}})
        .MoveBy(throat, {{0.6f, shutThroat}, {1.3f, {0, 0}}})
        .MoveBy(s.node, {{0.5f, {0, 0.4f}, Ease::OutQuad}, {1.3f, {0, -0.2f}, Ease::InOutSine}, {2.6f, {0, 0}, Ease::InOutSine}})
        .TurnBy(deck, {{0.6f, 4}, {1.3f, -3}, {2, 0}})
        .Scale(cannon, {{1.2f, 0}, {1.9f, 1, Ease::OutBack}})
        .Call(1.3f, &Boss3::OnFootAll)
        .Call(2.7f, &Boss3::OnStartMap);
    // It holds its aim before the beam comes.
    Clip& shoot = s.Add("StartShoot", 2);
    beam.Burn(shoot, 0.9f, 0.6f);
    shoot.MoveBy(cannon, {{0.3f, {0, 0}}, {0.85f, {0, 0.2f}, Ease::OutQuad}, {0.95f, {0, -0.1f}}, {1.9f, {0, 0}}})
        .Call(0.5f, &Boss3::OnStartAttack)
        .Call(0.9f, &Boss3::OnShooting)
        .Call(1.6f, &Boss3::OnEndedAttack);

    Clip& die = s.Add("Die", 2.6f).Fade(*beam.aim, {{0, 0}});
    Shiver(die, s.node, 0, 0.5f);
    die.MoveBy(deck, {{0.5f, {0, 0}}, {2.4f, {2.2f, -1.6f}, Ease::InQuad}})
        .TurnBy(deck, {{0.5f, 0}, {1.2f, -15, Ease::InOutSine}, {2.4f, -50, Ease::InQuad}})
        .MoveBy(s.node, {{0.9f, {0, -0.3f}, Ease::InQuad}})
        .MoveBy(jaw, {{0.3f, {0, 0}}, {0.8f, {0, -0.3f}, Ease::InQuad}})
        .Call(0.9f, &Boss3::SinkAway);
    for (Node* leg : legs) die.MoveBy(*leg, {{0.4f, {0, 0}}, {0.9f, {leg == legs[0] ? -0.5f : 0.5f, 0.3f}, Ease::InQuad}});
}

static Boss3_Flamer& AddBoss3Flamer(Node& cowl) {
    const Spray tongue{.picture = "fx_flame", .rate = 75, .life = {1.2f, 1.5f}, .speed = {8, 9.5f}, .size = {0.9f, 1.3f}, .turn = 0,
                       .angle = -90, .spread = 6,
                       .endSize = 2.2f, .colour = {Colour(0xff9038u), Colour(0xff5a1cu, 0.9f), Colour(0xc02800u, 0)}};
    Particles& fire = AddBossFlame(cowl, {0, -1.3, -0.1}, 0, 40, ToLowerEdge(tongue));
    Node& nozzle = fire.node;
    Sprite& pilot = Picture(nozzle, "fx_glow", {0, -0.1}, {1.8, 1.8});
    pilot.look.tint = Colour(0xff9a3cu);
    pilot.look.isLight = true;
    pilot.node.Hide();
    Boss3_Flamer& flamer = nozzle.Add<Boss3_Flamer>();
    flamer.flameParticle = fire;
    flamer.pilotLight = pilot.node;
    nozzle.Hide();
    return flamer;
}

static Gun_Attack& AddBoss3Gun(Node& under, At at, std::initializer_list<float> angles, const BossGun& data) {
    Gun_Attack& gun = AddBossGun(under, at, angles, data);
    gun.gunType = Gun_Attack::GunType::Sync;
    AddCharge(gun);
    return gun;
}

void BuildBoss3(Node& node) {
    Boss3& boss = node.Add<Boss3>();
    Skeleton& s = AddBossBody(boss, "yawn");
    Node &boat = s.Bone("boss_yawn_boat"), &cannon = s.Bone("boss_yawn_cannon"), &throat = s.Bone("boss_yawn_throat");
    constexpr std::string_view aboard[] = {"boss_yawn_boat", yawnWheels[0], yawnWheels[1], yawnCowls[0], yawnCowls[1], yawnGuns[0],
                                           yawnGuns[1], yawnGuns[2], yawnGuns[3], yawnGuns[4]};
    Node& deck = s.Join(aboard);  // rocks with all that stands on it

    const BossGun roof{EnemyBullet::Orb, 5.5f, 350, {.timeReload = 0.55f, .countMags = 4}, AllClipName::Sfx_EnemyShoot2, 0.6f};
    const BossGun mast{EnemyBullet::Fang, 7.5f, 350, {.countShots = 5, .timeShot = 0.09f, .timeReload = 0.5f, .countMags = 4},
                       AllClipName::Sfx_EnemyShoot5, 0.6f};
    const BossGun hull{EnemyBullet::Crescent, 5, 350, {.timeReload = 0.5f, .countMags = 15}, AllClipName::Sfx_EnemyShoot12, 0.6f};
    for (size_t i = 0; i < 5; ++i) {
        Node& piece = s.Bone(yawnGuns[i]);
        boss.guns[i] = i < 2 ? AddBoss3Gun(piece, {0, -0.6}, {160, 173, 187, 200}, roof) : i == 2
            ? AddBoss3Gun(piece, {0, -0.6}, {180}, mast) : AddBoss3Gun(piece, {0, -0.6}, {174, 186}, hull);
        AddHpPart(boss, {.turn = 0, .health = 180000, .pieces = {yawnGuns[i]}, .guns = {boss.guns[i]->node}, .box = {1.1f, 1.3f}});
    }
    boss.guns[2]->node.Add<Enemy_LookAtPlayer>();

    for (size_t side = 0; side < 2; ++side) {
        Node& cowl = s.Bone(yawnCowls[side]);
        boss.gunFlamerRotate[side] = cowl;
        boss.flamers[side] = AddBoss3Flamer(cowl);
        AddHpPart(boss, {.turn = 1, .health = 450000, .pieces = {yawnCowls[side]}, .guns = {boss.flamers[side]->node}, .box = {1.3f, 1.9f},
                         .boxAt = {0, -0.4f}});
        boss.feet[side] = Holder(s.Bone(side ? "boss_yawn_leg_r" : "boss_yawn_leg_l"), {0, -1.2});
        boss.funnels[side] = Holder(boat, {side ? 0.74 : -0.74, 2.6});
    }
    boss.gun3C1 = AddBoss3Gun(boat, {-0.46, 0.5}, {150, 165, 180, 195, 210},
                              {EnemyBullet::Orb, 5, 350, {.timeReload = 0.5f, .countMags = 0}, AllClipName::Sfx_EnemyShoot3, 0.6f});
    boss.gun3C2 = AddBoss3Gun(boat, {0.46, 0.5}, {176, 184},
                              {EnemyBullet::Needle, 8, 350, {.timeReload = 0.25f, .countMags = 0}, AllClipName::Sfx_EnemyShoot5, 0.6f});
    boss.gun3C2->node.Add<Enemy_LookAtPlayer>();

    boss.plasmaGun = cannon;
    Enemy_LookAtPlayer& aim = cannon.Add<Enemy_LookAtPlayer>();
    aim.minAngle = 215, aim.maxAngle = 325;
    aim.lerpAngleSpeed = 4;
    boss.plasmaGunLookat = aim;
    const BossLaserGun beam = AddBossLaser(cannon, {0, -1.2}, 180, 100);
    const BossGun tusk{EnemyBullet::Star, 4.5f, 350, {.timeReload = 0.6f, .countMags = 0}, AllClipName::Sfx_EnemyShoot9, 0.6f};
    boss.gun4C = {AddBoss3Gun(throat, {-1.3, -0.4}, {140, 155, 170, 185}, tusk),
                  AddBoss3Gun(cannon, {0, -1.2}, {180},
                              {EnemyBullet::OrbLarge, 6, 500, {.timeReload = 0.9f, .countMags = 0}, AllClipName::Sfx_EnemyShoot16, 0.9f}),
                  AddBoss3Gun(throat, {1.3, -0.4}, {175, 190, 205, 220}, tusk)};
    AddHpPart(boss, {.turn = 2, .health = 900000, .pieces = {"boss_yawn_cannon"}, .guns = {beam.gun}, .box = {2.2f, 2}});

    // Shots pass over its back to what stands there; touching it hurts all the same.
    AddHitBox(boss, "boss_yawn_body", {4, 2.4f});
    AddHitBox(boss, "boss_yawn_snout", {3.8f, 1.2f});
    for (const Ref<Obj_Collider>& box : boss.allObjColliders) box->node.layer = SensorLayer;
    AddBoss3Clips(s, deck, beam);
}

static void BuildFootprint(Node& node) {
    node.Add<Sub_Effect>().life = 6;
    Sprite& print = Picture(node, "enemy_yawn_footprint", {0, 0});
    Clips& clips = node.Add<Clips>();
    clips.first = "Fade";
    clips.Add("Fade", 6).Fade(print.node, {{0, 0.9f}, {4, 0.9f}, {6, 0}});
}

void AddBoss3Pieces() { Templates::Add(PoolingManager::PathOf(Boss3::Footprint), BuildFootprint); }

}  // namespace orbitfall
