/*
 * Builds the body of Boss10_Director with its muzzles, lasers, hit boxes, health parts and clips.
 * Here the clips carry the timing: calls placed in them go to Boss10_AnimationEvents, which passes
 * them to the handlers that the director connects in Appear. The lasers are the exception, as the
 * Attack10 clip shows and hides them itself. A call must therefore stay in step with the motion
 * around it, and clip names must match those the director plays.
 */
#include "game/bosses/boss10/boss10_director.h"
#include "game/bosses/boss_parts.h"
#include "game/ui/make.h"

namespace orbitfall {

using Events10 = Boss10_AnimationEvents;

// The spiral and the aiming lines are nodes made by BuildBoss10 rather than bones, so they are
// passed in.
static void AddBoss10Clips(Boss10_Director& boss, Node& spiral, std::array<Ref<Node>, 2> aims) {
    Skeleton& s = *boss.animatorParent;
    Node &figure = s.node, &mask = s.Bone("boss_ossuary_mask"), &jaw = s.Bone("boss_ossuary_jaw"), &torso = s.Bone("boss_ossuary_torso");
    Node &podL = s.Bone("boss_ossuary_pod_l"), &podR = s.Bone("boss_ossuary_pod_r");
    Node* blades[2][3];
    // The first blade on each side has no number in its name; the others end in _2 and _3.
    for (int side = 0; side < 2; ++side)
        for (int i = 0; i < 3; ++i)
            blades[side][i] = &s.Bone(std::string(side ? "boss_ossuary_blade_r" : "boss_ossuary_blade_l") + (i ? "_" + std::to_string(i + 1) : ""));
    // Brings pods and blades back to 0 by the given time, so that both transform clips can start
    // from any pose.
    const auto settle = [&](Clip& clip, float at) {  // whatever an attack was doing when it was broken off
        for (Node* pod : {&podL, &podR}) clip.TurnBy(*pod, {{at, 0, Ease::InOutSine}});
        for (const auto& side : blades)
            for (Node* blade : side) clip.TurnBy(*blade, {{at, 0, Ease::OutBack}});
    };

    // Mask and jaw reach their furthest points at different times, 1.2 and 0.9, but both are back
    // at 0 when the loop restarts.
    s.Add("Breathe", 2.4f)
        .MoveBy(mask, {{0, {0, 0}}, {1.2f, {0, 0.06f}, Ease::InOutSine}, {2.4f, {0, 0}, Ease::InOutSine}})
        .MoveBy(jaw, {{0, {0, 0}}, {0.9f, {0, -0.05f}, Ease::InOutSine}, {2.4f, {0, 0}, Ease::InOutSine}})
        .Loop();
    s.Add("Appear", 2.6f)
        .MoveBy(figure, {{0, {0, 9}}, {1.9f, {0, -0.5f}, Ease::OutQuad}, {2.6f, {0, 0}, Ease::InOutSine}})
        .TurnBy(podL, {{0, -40}, {1.7f, -40}, {2.4f, 0, Ease::OutBack}})
        .TurnBy(podR, {{0, 40}, {1.7f, 40}, {2.4f, 0, Ease::OutBack}});
    // It draws breath.
    s.Add("Mix1", 0.7f).MoveBy(figure, {{0.3f, {0, 0.35f}, Ease::OutQuad}, {0.7f, {0, 0}, Ease::InOutSine}});

    // --- the hands: each rises before it fires
    s.Add("Attack1", 2.6f)
        .TurnBy(podL, {{0.5f, -26, Ease::OutQuad}, {0.7f, 8, Ease::InQuad}, {1.2f, 0}})
        .Call(0.7f, &Events10::AttackHand1Left)
        .TurnBy(podR, {{1.3f, 0}, {1.8f, 26, Ease::OutQuad}, {2, -8, Ease::InQuad}, {2.5f, 0}})
        .Call(2, &Events10::AttackHand1Right);
    // One description serves both hands, with way flipping the signs: the left pod rises to -34
    // and strikes to 14, the right one goes to 34 and -14.
    for (const bool isLeft : {true, false}) {
        const float way = isLeft ? 1.f : -1.f;
        Clip& fan = s.Add(isLeft ? "Attack2" : "Attack3", 3);
        fan.TurnBy(isLeft ? podL : podR, {{0.6f, -34 * way, Ease::OutQuad}, {0.8f, 14 * way, Ease::InQuad}, {1.4f, -20 * way}, {1.5f, 14 * way}, {2.1f, -20 * way}, {2.2f, 14 * way}, {2.8f, 0}})
            .TurnBy(figure, {{0.6f, -5 * way, Ease::OutQuad}, {0.8f, 3 * way, Ease::InQuad}, {2.8f, 0, Ease::InOutSine}});
        // These are the moments when the pod ends a downward stroke. Each one calls HandFan with
        // its six bullets, so a clip fires 18.
        for (const float at : {0.8f, 1.5f, 2.2f})
            isLeft ? fan.Call(at, &Events10::AttackHandLeft) : fan.Call(at, &Events10::AttackHandRight);
    }

    // --- the blades
    Clip& transform2 = s.Add("Transform2", 2.4f);
    transform2.MoveBy(figure, {{0.2f, {0, 0.7f}, Ease::OutQuad}, {0.5f, {0.15f, 0.6f}}, {0.6f, {-0.15f, 0.6f}}, {0.7f, {0.15f, 0.6f}}, {0.8f, {0, 0.6f}}, {2.2f, {0, 0}, Ease::InOutSine}});
    settle(transform2, 1.4f);
    Clip& spray = s.Add("Attack4", 4.4f);
    // The calls enclose exactly the sweep of the blades from one side to the other and back, 3
    // seconds. The stop is essential, since the firing loop has no end of its own.
    spray.Call(0.7f, &Events10::On2HandStartAttack).Call(3.7f, &Events10::On2HandStopAttack);
    for (int i = 0; i < 6; ++i) {
        // The first three are left blades, the rest right ones with mirrored angles. For i = 4
        // that is the second right blade, starting from 24 instead of -24.
        const float way = i < 3 ? 1.f : -1.f;
        spray.TurnBy(*blades[i / 3][i % 3], {{0.7f, -24 * way, Ease::InOutSine}, {2.2f, 24 * way, Ease::InOutSine}, {3.7f, -24 * way, Ease::InOutSine}, {4.3f, 0, Ease::InOutSine}});
    }
    for (const bool isLeft : {true, false}) {
        Clip& knives = s.Add(isLeft ? "Attack5" : "Attack6", 3.2f);
        for (int i = 0; i < 3; ++i) {
            // Each blade trails the one before by 0.1 seconds: the strokes begin at 0.6, 0.7 and
            // 0.8, and all are home by 3.
            const float way = isLeft ? 1.f : -1.f, late = 0.1f * float(i);
            knives.TurnBy(*blades[isLeft ? 0 : 1][i], {{0.6f + late, -28 * way, Ease::OutQuad}, {2 + late, 46 * way}, {3, 0, Ease::InOutSine}});
        }
        // Eight throws from 0.8 to 1.99. The knife muzzle sits on the second blade, whose stroke
        // lasts from 0.7 to 2.1, so all of them fall within it.
        for (int i = 0; i < 8; ++i) {
            const float at = 0.8f + 0.17f * float(i);
            isLeft ? knives.Call(at, &Events10::KnifeLeft) : knives.Call(at, &Events10::KnifeRight);
        }
    }
    s.Add("Attack7", 3.4f)
        .MoveBy(figure, {{0.5f, {0, 0.5f}, Ease::OutQuad}, {0.7f, {0, -0.2f}, Ease::InQuad}, {3.2f, {0, 0}, Ease::InOutSine}})
        .Call(0.6f, &Events10::AttackCircle);

    // --- the heart
    Clip& transform3 = s.Add("Transform3", 2.6f);
    transform3.MoveBy(figure, {{0.3f, {0, 0.9f}, Ease::OutQuad}, {0.6f, {0.2f, 0.8f}}, {0.7f, {-0.2f, 0.8f}}, {0.8f, {0.2f, 0.8f}}, {0.9f, {0, 0.8f}}, {2.2f, {0, 0}, Ease::InOutSine}})
        .Scale(torso, {{0.9f, 1}, {1.5f, 1.08f, Ease::OutQuad}, {2.2f, 1, Ease::InOutSine}});
    settle(transform3, 1.4f);
    // The firing calls at 0.7 and 3 fall after the rise and before the body is back in the middle,
    // so the shots are spread by the sway.
    s.Add("Attack8", 3.8f)
        .MoveBy(figure, {{0.6f, {0, 0.5f}, Ease::OutQuad}, {1.4f, {-1.4f, 0}, Ease::InOutSine}, {2.6f, {1.4f, 0}, Ease::InOutSine}, {3.6f, {0, 0}, Ease::InOutSine}})
        .Call(0.7f, &Events10::StartAttack8)
        .Call(3, &Events10::StopAttack8);
    // Ends with the run-up of the dash that follows.
    s.Add("Attack9", 5.4f)
        .Turn(spiral, {{0, 0}, {0.6f, 0}, {2.4f, 50}, {4.2f, 0}})
        .Call(0.6f, &Events10::StartAttack9)
        .Call(4.2f, &Events10::StopAttack9)
        .Call(4.3f, &Boss10_Director::Roar)
        .MoveBy(figure, {{4.3f, {0, 0}}, {5, {0, 0.9f}, Ease::OutQuad}, {5.1f, {0.12f, 0.9f}}, {5.2f, {-0.12f, 0.9f}}, {5.3f, {0.12f, 0.9f}}, {5.4f, {0, 0.9f}}});
    // Takes over where Attack9 ends, with the figure 0.9 above its place, and brings it down to 0
    // while the director makes the dash.
    s.Add("Attack11.1", 1.6f)
        .MoveBy(figure, {{0.4f, {0, 0}, Ease::InQuad}})
        .TurnBy(podL, {{0.3f, 46, Ease::OutQuad}, {1.1f, 46}, {1.6f, 0, Ease::InOutSine}})
        .TurnBy(podR, {{0.3f, -46, Ease::OutQuad}, {1.1f, -46}, {1.6f, 0, Ease::InOutSine}});
    Clip& lasers = s.Add("Attack10", 4.6f);
    for (size_t i = 0; i < 2; ++i) {
        // The first laser goes from 164 to 182 and the second from 196 to 178, so the beams cross
        // slightly at the end. Each appears at 1.1, as its line fades, and holds still until 1.3
        // before it sweeps.
        const float way = i ? -1.f : 1.f;
        // The lines go ahead on the way that the beams will take: together in the middle.
        lasers.Fade(*aims[i], {{0.2f, 1}, {1, 1}, {1.1f, 0}})
            .Turn(*aims[i], {{0, 180 - 16 * way}, {0.3f, 180 - 16 * way}, {1, 180 + 2 * way, Ease::InOutSine}})
            .Show(1.1f, *boss.laserGuns[i])
            .Turn(*boss.laserGuns[i], {{0, 180 - 16 * way}, {1.3f, 180 - 16 * way}, {2.9f, 180 + 2 * way, Ease::InOutSine}})
            .Show(3.8f, *boss.laserGuns[i], false);
    }
    Clip& die = s.Add("Die", 2.4f);
    die.MoveBy(figure, {{0.3f, {0, 0.3f}}, {2.3f, {0, -1.2f}, Ease::InQuad}}).TurnBy(figure, {{2.3f, 14, Ease::InQuad}}).TurnBy(mask, {{0.5f, -12}, {1.6f, 18}}).Show(2, figure, false);
    // TurnEnded hides only the guns, so a line still visible from a broken-off Attack10 is cleared
    // here.
    for (const Ref<Node>& aim : aims) die.Fade(*aim, {{0, 0}});
}

void BuildBoss10(Node& node) {
    Boss10_Director& boss = node.Add<Boss10_Director>();
    Skeleton& s = AddBossBody(boss, "ossuary");
    // The dash moves this parent while the clips move the figure inside it, so the two motions add
    // up instead of overwriting each other.
    boss.moveObject = *s.node.Parent();
    boss.animEvents = s.node.Add<Events10>();
    Node &podL = s.Bone("boss_ossuary_pod_l"), &podR = s.Bone("boss_ossuary_pod_r"), &torso = s.Bone("boss_ossuary_torso");
    boss.barrel1Left = AddMuzzle(podL, {0, -1.2});
    boss.barrel1Right = AddMuzzle(podR, {0, -1.2});
    // Both knife muzzles are on the middle blades and point 16 degrees to either side of 180.
    boss.knifeLeft = AddMuzzle(s.Bone("boss_ossuary_blade_l_2"), {-1.5, -0.3}, 196);
    boss.knifeRight = AddMuzzle(s.Bone("boss_ossuary_blade_r_2"), {1.5, -0.3}, 164);
    boss.circlePoint = Holder(torso, {0, -0.7});
    for (const float side : {-1.f, 1.f})
        for (int i = 0; i < 3; ++i) {
            Node& blade = s.Bone(std::string(side < 0 ? "boss_ossuary_blade_l" : "boss_ossuary_blade_r") + (i ? "_" + std::to_string(i + 1) : ""));
            Node& tip = AddMuzzle(blade, {side * 1.9, -0.45});
            // Sets the overall angle, whatever the tilt of the blade: 172, 180 and 188 on the
            // left, 188, 180 and 172 on the right. From then on the tip turns with its blade.
            tip.SetAngle(180 + side * (8 - 8 * float(i)));
            boss.allHandPoints.push_back(tip);
        }
    for (const float x : {-1.5f, -0.5f, 0.5f, 1.5f}) boss.allHand8Points.push_back(AddMuzzle(torso, {x, -0.6}));
    Node& spiral = Holder(torso, {0, -0.7});
    // Three groups of four muzzles, each a cross turned 30 degrees further than the last: 0, 90,
    // 180, 270, then 30, 120, 210, 300. Together they cover twelve directions. Attack9 fires from
    // every child of a group, so nothing but muzzles may be put in one.
    for (int group = 0; group < 3; ++group) {
        Node& points = Holder(spiral);
        for (int i = 0; i < 4; ++i) AddMuzzle(points, {0, 0}, 30 * float(group) + 90 * float(i));
        boss.allHand9Points.push_back(points);
    }
    std::array<Ref<Node>, 2> aims;
    for (size_t i = 0; i < 2; ++i) {
        // The order and the angles, 164 and then 196, have to agree with the start of Attack10,
        // which reaches guns and lines by the same index.
        const At eye{i ? 0.39 : -0.39, 0.85, -0.4};
        const float angle = i ? 196 : 164;
        const BossLaserGun laser = AddBossLaser(s.node, eye, angle);
        boss.laserGuns.push_back(laser.gun);
        aims[i] = laser.aim;
    }
    AddHitBox(boss, "boss_ossuary_torso", {3.6, 2.8}, {0, 0.3f});
    AddHitBox(boss, "boss_ossuary_pod_l", {1.3, 1.7});
    AddHitBox(boss, "boss_ossuary_pod_r", {1.3, 1.7});
    // Pods, blades and torso are numbered like the three turns in which the director uses them.
    AddHpPart(boss, {0, 750000, {"boss_ossuary_pod_l", "boss_ossuary_pod_r"}, {0, 0.26f}});
    AddHpPart(boss, {1, 750000, {"boss_ossuary_blade_l", "boss_ossuary_blade_l_2", "boss_ossuary_blade_l_3", "boss_ossuary_blade_r",
                                 "boss_ossuary_blade_r_2", "boss_ossuary_blade_r_3"}, {1.4f, 0}});
    AddHpPart(boss, {2, 1100000, {"boss_ossuary_torso"}, {0, -0.7f}});
    // Comes after the lasers are made, because the clips take both guns out of laserGuns.
    AddBoss10Clips(boss, spiral, aims);
}

}  // namespace orbitfall
