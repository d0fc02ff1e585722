#include "game/bosses/boss_parts.h"
#include "game/bosses/mini_boss2/mb2_director.h"
#include "game/ui/make.h"

namespace orbitfall {

static void AddChatterClips(Skeleton& s) {
    Node &upper = s.Bone("mini_chatter_upper"), &tooth = s.Bone("mini_chatter_tooth"), &lower = s.Bone("mini_chatter_lower"),
        &key = s.Bone("mini_chatter_key");
    Node* feet[] = {&s.Bone("mini_chatter_foot"), &s.Bone("mini_chatter_foot_2")};
    const auto open = [&](Clip& clip, float from, float to) {
        clip.MoveBy(lower, {{from, {0, 0}}, {from + 0.3f, {0, -0.4f}, Ease::OutBack}, {to, {0, -0.4f}},
                            {to + 0.1f, {0, 0.1f}, Ease::InQuad}, {to + 0.2f, {0, 0}}});
    };
    const auto wind = [&](Clip& clip, float from, float to, float turn) {  // seen from the side, the key gets narrow and wide again
        clip.Stretch(key, {{from, {1, 1}}});
        for (float at = from + turn; at <= to; at += turn)
            clip.Stretch(key, {{at - turn / 2, {0.1f, 1}, Ease::InOutSine}, {at, {1, 1}, Ease::InOutSine}});
    };
    const auto shake = [&](Clip& clip, float from, float seconds) {
        for (Node* part : {&upper, &tooth, &lower}) Shiver(clip, *part, from, seconds);
    };
    AddEntrance(s, 2);
    Clip& breathe = s.Add("Breathe", 2.4f);
    wind(breathe, 0, 2.4f, 2.4f);
    breathe.Loop();

    constexpr float step = 0.4f;
    Clip& trip = s.Add("Trip", 10 * step);
    for (int i = 0; i < 10; ++i) {  // to one side, to the other, and back
        const float at = step * float(i), x = 0.5f * float(i < 3 ? i + 1 : i < 8 ? 5 - i : i - 9);
        const size_t foot = size_t(i % 2);
        const float lean = foot ? 4.f : -4.f;
        trip.MoveBy(*feet[foot], {{at, {0, 0}}, {at + 0.2f, {0, 0.3f}, Ease::OutQuad}, {at + 0.35f, {0, 0}, Ease::InQuad}})
            .TurnBy(*feet[foot], {{at, 0}, {at + 0.2f, foot ? -10.f : 10.f}, {at + 0.35f, 0}})
            .TurnBy(s.node, {{at + 0.2f, lean, Ease::InOutSine}})
            .MoveBy(s.node, {{at + 0.35f, {x, 0}, Ease::InOutSine}});
        if (i) trip.Call(at + 0.35f, &MB2_Director::Stamp, foot == 1);
    }
    trip.TurnBy(s.node, {{10 * step, 0}});

    Clip& spit = s.Add("Spit", 3.2f);
    open(spit, 0, 2.8f);
    for (int i = 0; i < 9; ++i) spit.Call(0.7f + 0.22f * float(i), &MB2_Director::Spit, i % 3);

    Clip& clap = s.Add("Clap", 3.4f);
    wind(clap, 0, 2, 0.25f);
    for (const float from : {0.6f, 2.f})
        for (int i = 0; i < 5; ++i) {
            const float at = from + 0.12f * float(i);
            clap.MoveBy(lower, {{at, {0, -0.35f}, Ease::OutQuad}, {at + 0.06f, {0, 0.1f}, Ease::InQuad}});
            if (i % 2 == 0) clap.Call(at + 0.06f, &MB2_Director::Clap);
        }
    clap.MoveBy(lower, {{0.2f, {0, 0}}, {1.3f, {0, 0}}, {2.7f, {0, 0}}});

    Clip& anger = s.Add("Wind", 1);
    wind(anger, 0, 1, 0.16f);
    shake(anger, 0, 0.9f);
    Clip& snap = s.Add("Snap", 2.9f);
    open(snap, 0, 1);
    snap.MoveBy(s.node, {{0.6f, {0, 0.9f}, Ease::OutQuad}, {1.05f, {0, -6.5f}, Ease::InQuad}, {1.5f, {0, -6.5f}},
                         {2.7f, {0, 0}, Ease::InOutSine}}).Call(1.1f, &MB2_Director::Clap);

    // The spring breaks, the key flies off, and the jaws hop apart.
    Clip& die = s.Add("Die", 2.2f);
    wind(die, 0, 0.6f, 0.12f);
    shake(die, 0, 0.6f);
    die.MoveBy(key, {{0.6f, {0, 0}}, {1.3f, {2.5f, 9}, Ease::OutQuad}}).TurnBy(key, {{0.6f, 0}, {1.3f, -400}});
    for (Node* part : {&upper, &tooth})
        die.MoveBy(*part, {{0.7f, {0, 0}}, {1, {-0.4f, 0.9f}, Ease::OutQuad}, {2.1f, {-1.2f, -1.6f}, Ease::InQuad}})
            .TurnBy(*part, {{0.7f, 0}, {2.1f, 40}});
    die.MoveBy(lower, {{0.7f, {0, 0}}, {1, {0.4f, 0.5f}, Ease::OutQuad}, {2.1f, {1.2f, -1.6f}, Ease::InQuad}})
        .TurnBy(lower, {{0.7f, 0}, {2.1f, -30}});
}

void BuildMB2(Node& node) {
    MB2_Director& boss = node.Add<MB2_Director>();
    MB_Destroy& destroy = node.Add<MB_Destroy>();
    Skeleton& s = AddBossBody(boss, "chatter");
    destroy.body = s.node;
    for (const float x : {-0.5f, 0.f, 0.5f}) boss.throat.push_back(AddMuzzle(s.Bone("mini_chatter_throat"), {x, -0.35}));
    boss.feet = {AddMuzzle(s.Bone("mini_chatter_foot"), {0, -0.75}), AddMuzzle(s.Bone("mini_chatter_foot_2"), {0, -0.75})};
    AddHitBox(boss, "mini_chatter_lower", {2.6f, 1.2f}, {0, -0.3f});
    AddHitBox(boss, "mini_chatter_upper", {3.2f, 1.8f}, {0, 0.3f});
    AddHpPart(boss, {.turn = 0, .health = 3200000, .pieces = {"mini_chatter_tooth"}});
    AddChatterClips(s);
}

}  // namespace orbitfall
