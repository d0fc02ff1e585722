/*
 * Builds the corkscrew boss and its clips. The lambda pull moves head, screw and arms together,
 * most clips are chains of its keys, and their calls set off Pop, Fling and Twist. BuildMB3 adds
 * path, muzzles and health parts, the arms first because HasArm takes the side as the index of the
 * part.
 */
#include "game/bosses/boss_parts.h"
#include "game/bosses/mini_boss3/mb3_director.h"
#include "game/ui/make.h"

namespace orbitfall {

static void AddGimletClips(Skeleton& s) {
    Node &head = s.Bone("mini_gimlet_head"), &screw = s.Bone("mini_gimlet_screw");
    Node* arms[] = {&s.Bone("mini_gimlet_arm_l"), &s.Bone("mini_gimlet_arm_r")};
    // One rod drives all: the arms fall by 95 degrees while head and screw rise.
    const auto pull = [&](Clip& clip, float at, float way, Ease ease = Ease::InOutSine) {
        // A way of 1 is fully pulled and 0 is rest; a small negative value overshoots. Each call
        // adds one key to every piece, so holding a pose takes two calls with the same way.
        for (Node* part : {&head, &screw}) clip.MoveBy(*part, {{at, {0, 0.5f * way}, ease}});
        clip.TurnBy(*arms[0], {{at, 95 * way, ease}}).TurnBy(*arms[1], {{at, -95 * way, ease}});
    };
    Clip& appear = s.Add("Appear", 3);
    appear.MoveBy(s.node, {{0, {0, 9}}, {2, {0, -0.3f}, Ease::OutQuad}, {2.5f, {0, 0}, Ease::InOutSine}}).Stretch(screw, {{0, {1, 1}}});
    // Squeezing the width to 0.75 and back makes the flat screw seem to turn.
    for (float at = 0.15f; at < 2; at += 0.3f) appear.Stretch(screw, {{at, {0.75f, 1}}, {at + 0.15f, {1, 1}}});
    pull(appear, 0, 1), pull(appear, 2.3f, 1), pull(appear, 2.6f, 0, Ease::OutBack);
    appear.Then("Idle");
    Clip& idle = s.Add("Idle", 2.4f);
    pull(idle, 1.2f, 0.1f), pull(idle, 2.4f, 0);
    idle.Loop();

    Clip& pops = s.Add("Attack1", 3);
    // The pull is held until 1.5 and snaps back in 0.12 seconds to just past rest. Pop comes
    // during the snap and Fling at its end, when the arms are up again.
    pull(pops, 0.2f, 0), pull(pops, 1.2f, 1), pull(pops, 1.5f, 1), pull(pops, 1.62f, -0.08f, Ease::InQuad), pull(pops, 1.9f, 0),
        pull(pops, 3, 0.1f);
    Shiver(pops, s.node, 1.1f, 0.4f);
    pops.Call(1.58f, &MB3_Director::Pop).Call(1.62f, &MB3_Director::Fling);

    Clip& twists = s.Add("Attack2", 4.4f);
    pull(twists, 0.6f, 0.55f);
    twists.Stretch(screw, {{0, {1, 1}}});
    for (float at = 0.15f; at < 3.6f; at += 0.2f) twists.Stretch(screw, {{at, {0.7f, 1}}, {at + 0.1f, {1, 1}}});
    // The 28 calls run from 0.8 to 3.5 seconds. i is the phase of the sine in Twist, so a skipped
    // or repeated step would break the wave.
    for (int i = 0; i < 28; ++i) twists.Call(0.8f + 0.1f * float(i), &MB3_Director::Twist, i);
    for (int i = 0; i < 4; ++i) pull(twists, 1.2f + 0.7f * float(i), i % 2 ? 0.55f : 0.35f);
    pull(twists, 4.2f, 0);

    // The head pops off like a cork; the rest drops, point first.
    Clip& die = s.Add("Die", 2.2f);
    Shiver(die, s.node, 0, 0.6f);
    die.MoveBy(head, {{0.6f, {0, 0.5f}}, {1.5f, {0.8f, 10}, Ease::OutQuad}}).TurnBy(head, {{0.6f, 0}, {1.5f, 300}});
    for (size_t i = 0; i < 2; ++i) die.TurnBy(*arms[i], {{0.6f, 0}, {0.8f, i ? -95.f : 95.f, Ease::OutBounce}});
    die.MoveBy(s.node, {{0.8f, {0, 0}}, {2.1f, {0, -3}, Ease::InQuad}}).Show(2.1f, s.node, false);
}

void BuildMB3(Node& node) {
    MB3_Director& boss = node.Add<MB3_Director>();
    Skeleton& s = AddBossBody(boss, "gimlet");
    const Vec2 places[] = {{0, 5.2f}, {2.6f, 5.6f}, {2, 3.6f}, {0, 4.6f}, {-2, 3.6f}, {-2.6f, 5.6f}};
    AddBossPath(boss, places, 1.6f, 32);
    for (size_t i = 0; i < 2; ++i) {
        const float side = i ? 1.f : -1.f;
        const std::string_view arm = i ? "mini_gimlet_arm_r" : "mini_gimlet_arm_l";
        boss.necks[i] = AddMuzzle(s.Bone("mini_gimlet_bell"), {side * 0.5, -0.33});
        // The spoons hang from the arms and swing with them, while the necks hang from the bell,
        // which pull does not move.
        boss.spoons[i] = AddMuzzle(s.Bone(arm), {side * 1.26, 1});
        AddHpPart(boss, {.turn = 0, .health = 800000, .pieces = {arm}, .box = {1.3f, 1.5f}, .boxAt = {side * 0.4f, 0.3f}});
    }
    AddHpPart(boss, {.turn = 0, .health = 1250000, .pieces = {"mini_gimlet_frame"}, .box = {1.3f, 2}, .boxAt = {0, -0.5f}});
    AddHitBox(boss, "mini_gimlet_head", {1.4f, 1});
    AddBreathing(s, s.Bone("mini_gimlet_bell"));
    AddGimletClips(s);
}

}  // namespace orbitfall
