/*
 * Builds the first boss: its guns, hit boxes, health parts and clips. The guns go into the lists
 * of Boss1_Director, which decides when they are shown and so when they fire. Clips and director
 * meet by name, and each lead-in clip leaves the body in the pose from which the looping clip
 * after it starts.
 */
#include "game/bosses/boss1/boss1_director.h"
#include "game/bosses/boss_parts.h"
#include "game/bullets/bullets.h"
#include "game/enemies/enemy_look_at_player.h"
#include "game/ui/make.h"

namespace orbitfall {

static void AddBoss1Clips(Skeleton& s) {
    Node &figure = s.node, &hull = s.Bone("boss_thresher_hull"), &cannon = s.Bone("boss_thresher_cannon");
    Node &left = s.Bone("boss_thresher_shield_l"), &right = s.Bone("boss_thresher_shield_r");
    s.Add("Breathe", 2.6f).MoveBy(hull, {{0, {0, 0}}, {1.3f, {0, 0.05f}, Ease::InOutSine}, {2.6f, {0, 0}, Ease::InOutSine}}).Loop();
    // The figure drops in from 9 above, dips to -0.6 at 2 seconds and settles at 0. The shields
    // stay spread by 30 degrees until 1.9 and then close.
    s.Add("Appear", 2.8f)
        .MoveBy(figure, {{0, {0, 9}}, {2, {0, -0.6f}, Ease::OutQuad}, {2.8f, {0, 0}, Ease::InOutSine}})
        .TurnBy(left, {{0, 30}, {1.9f, 30}, {2.6f, 0, Ease::OutBack}})
        .TurnBy(right, {{0, -30}, {1.9f, -30}, {2.6f, 0, Ease::OutBack}});
    // The sway is back at 0 after 8 seconds, so the loop restarts without a jump.
    s.Add("Attack1", 8).MoveBy(figure, {{2, {0.8f, 0.2f}, Ease::InOutSine}, {4, {0, 0}, Ease::InOutSine}, {6, {-0.8f, 0.2f}, Ease::InOutSine}, {8, {0, 0}, Ease::InOutSine}}).Loop();
    // After the shaking the shields open to 24 and -24, the very angles at which Attack2 begins.
    // Change them together or the shields will jump between the clips.
    s.Add("PreAttack2", 2.2f)
        .MoveBy(figure, {{0.1f, {0.15f, 0.3f}}, {0.2f, {-0.15f, 0.4f}}, {0.3f, {0.15f, 0.5f}}, {0.4f, {0, 0.5f}}, {2, {0, 0}, Ease::InOutSine}})
        .TurnBy(left, {{1, 0}, {1.7f, 24, Ease::OutBack}})
        .TurnBy(right, {{1, 0}, {1.7f, -24, Ease::OutBack}});
    // The shields open and close like jaws; the guns behind them swing along.
    s.Add("Attack2", 4)
        .MoveBy(figure, {{1, {1.2f, 0}, Ease::InOutSine}, {3, {-1.2f, 0}, Ease::InOutSine}, {4, {0, 0}, Ease::InOutSine}})
        .TurnBy(left, {{0, 24}, {2, -20, Ease::InOutSine}, {4, 24, Ease::InOutSine}})
        .TurnBy(right, {{0, -24}, {2, 20, Ease::InOutSine}, {4, -24, Ease::InOutSine}})
        .Loop();
    // The shields first return to 0 by 0.8, from wherever the Attack2 loop was broken off. Then
    // the cannon slides forward by 0.45.
    s.Add("PreAttack3", 2.4f)
        .MoveBy(figure, {{0.1f, {0.15f, 0.3f}}, {0.2f, {-0.15f, 0.4f}}, {0.3f, {0.15f, 0.5f}}, {0.4f, {0, 0.5f}}, {2.2f, {0, 0}, Ease::InOutSine}})
        .TurnBy(left, {{0.8f, 0}})
        .TurnBy(right, {{0.8f, 0}})
        .MoveBy(cannon, {{1, {0, 0}}, {1.6f, {0, -0.45f}, Ease::OutBack}});
    // OnStop comes at 0.4 in every round of the loop, so the ring guns begin anew every 5 seconds.
    s.Add("Attack3", 5)
        .MoveBy(figure, {{0.8f, {0, 0.5f}, Ease::OutQuad}, {1, {0, -0.1f}, Ease::InQuad}, {2.4f, {1, 0}, Ease::InOutSine}, {4, {-1, 0}, Ease::InOutSine}, {5, {0, 0}, Ease::InOutSine}})
        .Call(0.4f, &Boss1_Director::OnStop)
        .Loop();
    // The figure vanishes at 2 seconds, yet the clip lasts 3. The director waits for the whole
    // clip, which leaves a second of empty field before the defeat.
    s.Add("Die", 3)
        .MoveBy(figure, {{0.2f, {0.15f, 0}}, {0.4f, {-0.15f, 0}}, {0.6f, {0.15f, 0}}, {0.8f, {0, 0}}, {2.2f, {0, -1}, Ease::InQuad}})
        .TurnBy(figure, {{2.2f, 10, Ease::InQuad}})
        .Show(2, figure, false);
}

void BuildBoss1(Node& node) {
    Boss1_Director& boss = node.Add<Boss1_Director>();
    Skeleton& s = AddBossBody(boss, "thresher");
    Node& cannon = s.Bone("boss_thresher_cannon");

    // Both outer guns share these settings and fire three ways, 15 degrees apart around 180.
    const BossGun fixed{EnemyBullet::Orb, 5.5f, 350, {.timeReload = 0.7f, .countMags = 0}, AllClipName::Sfx_EnemyShoot2};
    boss.gun1Static.push_back(AddBossGun(s.Bone("boss_thresher_gun"), {0, -0.75}, {165, 180, 195}, fixed).node);
    boss.gun1Static.push_back(AddBossGun(s.Bone("boss_thresher_gun_4"), {0, -0.75}, {165, 180, 195}, fixed).node);

    // The inner guns hang on pivots that look to the right at 0.
    const BossGun swinging{EnemyBullet::Needle, 7, 350, {.countShots = 6, .timeShot = 0.11f, .timeReload = 0.4f, .countMags = 0}, AllClipName::Sfx_EnemyShoot5};
    // The order matters: gun_2 becomes index 0 and gun_3 index 1, and RotateObject chooses the
    // sweep by that index.
    for (const std::string_view piece : {"boss_thresher_gun_2", "boss_thresher_gun_3"}) {
        Node& bone = s.Bone(piece);
        Node& pivot = Holder(s.node, bone.LocalPosition());
        pivot.SetLocalAngle(-90);
        // The seat's 90 cancels the pivot's -90, so the piece stands straight at rest. When the
        // pivot swings to -120, the piece is tilted by -30.
        Node& seat = AddMuzzle(pivot, {0, 0}, 90);
        // The visible piece follows the seat, so it turns along with the gun that is mounted
        // there.
        bone.Add<BoneFollower>().bone = seat;
        boss.brl1Rotate.push_back(pivot);
        boss.gun1Rotate.push_back(AddBossGun(seat, {0, -0.75}, {180}, swinging).node);
    }

    // Shares its place on the cannon with the large gun below, but this one belongs to the first
    // turn and that one to the last.
    Gun_Attack& head = AddBossGun(cannon, {0, -1}, {168, 180, 192}, {EnemyBullet::Fang, 7, 350, {.timeReload = 1.1f, .countMags = 0}, AllClipName::Sfx_EnemyShoot9, 0.8f});
    head.node.Add<Enemy_LookAtPlayer>();
    boss.gun1Head = head.node;

    // The two fans mirror each other around 180: 150, 175, 200 on the left against 210, 185, 160
    // on the right. They sit on the shields, so the jaw motion of Attack2 sweeps them.
    const BossGun arcs{EnemyBullet::Crescent, 6.5f, 350, {.timeReload = 0.45f, .timeRounds = 1, .countMags = 6}, AllClipName::Sfx_EnemyShoot12};
    boss.gun2Slots.push_back(AddBossGun(s.Bone("boss_thresher_shield_l"), {-0.1, -0.9}, {150, 175, 200}, arcs).node);
    boss.gun2Slots.push_back(AddBossGun(s.Bone("boss_thresher_shield_r"), {0.1, -0.9}, {160, 185, 210}, arcs).node);

    Gun_Attack& big = AddBossGun(cannon, {0, -1}, {180}, {EnemyBullet::OrbLarge, 10, 500, {.countShots = 4, .timeShot = 0.2f, .timeReload = 1.2f, .countMags = 0}, AllClipName::Sfx_EnemyShoot16, 1});
    big.node.Add<Enemy_LookAtPlayer>();
    boss.gun3Slots.push_back(big.node);
    // The 60 in timeRounds is far longer than the 5-second loop of Attack3, whose OnStop call
    // restarts this gun.
    const BossGun ring{EnemyBullet::Orb, 5.5f, 350, {.timeReload = 0.6f, .timeRounds = 60, .countMags = 5}, AllClipName::Sfx_EnemyShoot9, 0.6f};
    // Eighteen directions, 20 degrees apart, close the full circle.
    boss.gun3Static.push_back(AddBossGun(s.Bone("boss_thresher_hull"), {0, 1.3}, {0, 20, 40, 60, 80, 100, 120, 140, 160, 180, 200, 220, 240, 260, 280, 300, 320, 340}, ring).node);

    AddHitBox(boss, "boss_thresher_hull", {2.2, 3}, {0, 0.3f});
    AddHitBox(boss, "boss_thresher_wing_l", {2, 0.9}, {-1.1f, 0.1f});
    AddHitBox(boss, "boss_thresher_wing_r", {2, 0.9}, {1.1f, 0.1f});
    // The parts are numbered 0 to 2, like the turns that the director opens and ends.
    AddHpPart(boss, {0, 1500000, {"boss_thresher_gun", "boss_thresher_gun_2", "boss_thresher_gun_3", "boss_thresher_gun_4"}});
    AddHpPart(boss, {1, 1500000, {"boss_thresher_shield_l", "boss_thresher_shield_r"}});
    AddHpPart(boss, {2, 2000000, {"boss_thresher_hull"}, {0, 1.34f}});
    AddBoss1Clips(s);
}

}  // namespace orbitfall
