/*
 * Builds the frog boss from its bones and sets the times of its attacks. BuildMiniBoss20 makes the
 * body, joins the pieces that jump together, hangs muzzles and health parts on buds and cheeks,
 * and last adds the clips, which need that joint. While a clip plays, its calls reach Bubbles,
 * Splash and Blow at keyed moments, so movement and shots share one clock.
 */
#include "game/bosses/boss_parts.h"
#include "game/bosses/mini_boss20/mini_boss1_attack.h"
#include "game/ui/make.h"

namespace orbitfall {

using Croak = MiniBoss1_Attack;
constexpr std::string_view croakBuds[] = {"mini_croak_bud", "mini_croak_bud_2", "mini_croak_bud_3", "mini_croak_bud_4"},
    croakCheeks[] = {"mini_croak_cheek", "mini_croak_cheek_2"};

static void AddCroakClips(Skeleton& s, Node& frog) {
    Node &throat = s.Bone("mini_croak_throat"), &pad = s.Bone("mini_croak_pad"), &crown = s.Bone("mini_croak_crown"),
        &head = s.Bone("mini_croak_head");
    s.Add("Breathe", 1.2f)
        .Scale(throat, {{0, 1}, {0.6f, 1.12f, Ease::InOutSine}, {1.2f, 1, Ease::InOutSine}})
        .MoveBy(pad, {{0.15f, {0, 0}}, {0.75f, {0, 0.05f}, Ease::InOutSine}, {1.2f, {0, 0}, Ease::InOutSine}})
        .Loop();
    // The keys run from 0.6 before the given time to 0.3 after it and must fit inside the clip.
    // The croak at 2.4 in Appear ends at 2.7 of 2.8.
    const auto croak = [&](Clip& clip, float at) { clip.Scale(throat,
                                                              {{at - 0.6f, 1}, {at - 0.05f, 1.4f, Ease::OutQuad}, {at + 0.15f, 0.95f},
                                                               {at + 0.3f, 1}}); };
    // It crouches, jumps, and the pad dips where it lands.
    const auto jump = [&](Clip& clip, float at) {
        // The frog is back at zero exactly at the given time, when the pad starts to dip and
        // Splash fires. The crouch begins 0.9 earlier, so the jump at 1 in PreAttack2 has just
        // enough room.
        clip.MoveBy(frog, {{at - 0.9f, {0, 0}}, {at - 0.5f, {0, -0.2f}, Ease::OutQuad}, {at - 0.25f, {0, 0.8f}, Ease::OutQuad},
                           {at, {0, 0}, Ease::InQuad}})
            .MoveBy(pad, {{at, {0, 0}}, {at + 0.12f, {0, -0.2f}, Ease::OutQuad}, {at + 0.5f, {0, 0}, Ease::OutBack}})
            .Call(at, &Croak::Splash);
    };

    Clip& appear = s.Add("Appear", 2.8f);
    appear.MoveBy(s.node, {{0, {0, 9}}, {1.7f, {0, -0.4f}, Ease::OutQuad}, {2.2f, {0, 0}, Ease::InOutSine}});
    // The cheeks are shrunk to nothing here and Attack1 has no keys for them; PreAttack2 brings
    // them up to full size.
    for (const std::string_view cheek : croakCheeks) appear.Scale(s.Bone(cheek), {{0, 0}});
    croak(appear, 2.4f);

    Clip& buds = s.Add("Attack1", 7).Loop();
    for (int i = 0; i < 4; ++i) {
        // The buds take turns as 0, 2, 1, 3, at 1, 2.1, 3.2 and 4.3 seconds. A lost bud keeps its
        // call, which Bubbles hands on to another.
        const int bud = std::array{0, 2, 1, 3}[size_t(i)];
        const float at = 1 + 1.1f * float(i);
        buds.Scale(s.Bone(croakBuds[bud]), {{at - 0.6f, 1}, {at - 0.05f, 1.3f, Ease::OutQuad}, {at + 0.1f, 0.9f}, {at + 0.3f, 1}})
            .Call(at, &Croak::Bubbles, bud);
    }
    jump(buds, 6.2f);

    Clip& change = s.Add("PreAttack2", 1.9f);  // the cheeks pop out
    jump(change, 1);
    croak(change, 1.3f);
    for (const std::string_view cheek : croakCheeks)
        change.Scale(s.Bone(cheek), {{1, 0}, {1.3f, 1.15f, Ease::OutQuad}, {1.5f, 1, Ease::InOutSine}});

    Clip& cheeks = s.Add("Attack2", 7.4f).Loop();
    for (const int side : {0, 1, 2}) {
        // Cheek 0 blows at 0.9, cheek 1 at 3 and both at 5.1. A stream sends its last pair 1.43
        // seconds after the call, just before the cheek has shrunk at 1.5.
        const float at = 0.9f + 2.1f * float(side);
        for (const int cheek : {0, 1})
            if (side == 2 || side == cheek)
                cheeks.Scale(s.Bone(croakCheeks[cheek]), {{at - 0.7f, 1}, {at, 1.35f, Ease::OutQuad}, {at + 1.5f, 0.9f}, {at + 1.7f, 1}})
                    .Call(at, &Croak::Blow, cheek == 1);
    }
    cheeks.MoveBy(s.node, {{0, {0, 0}}, {1.8f, {-1.1f, 0.1f}, Ease::InOutSine}, {4.2f, {1.1f, 0.1f}, Ease::InOutSine},
                           {6, {0, 0}, Ease::InOutSine}});

    // The crown falls first, and its eyes look after it.
    Clip& die = s.Add("Die", 2.3f);
    Shiver(die, frog, 0, 0.4f);
    die.MoveBy(crown, {{0.3f, {0, 0}}, {0.6f, {0.5f, 0.4f}, Ease::OutQuad}, {1.4f, {1.6f, -7}, Ease::InQuad}})
        .TurnBy(crown, {{0.3f, 0}, {1.4f, -300}})
        .TurnBy(head, {{0.5f, 0}, {0.9f, -8, Ease::OutQuad}})
        .TurnBy(s.node, {{1, 0}, {2.2f, 180, Ease::InQuad}})
        .Scale(s.node, {{1.2f, 1}, {2.2f, 0.5f, Ease::InQuad}})
        .Show(2.2f, s.node, false);
}

void BuildMiniBoss20(Node& node) {
    Croak& boss = node.Add<Croak>();
    Skeleton& s = AddBossBody(boss, "croak");
    constexpr std::string_view upon[] = {"mini_croak_body", "mini_croak_throat", "mini_croak_head", "mini_croak_crown", croakCheeks[0],
                                         croakCheeks[1]};
    // Pad and buds stay out of the joint, so they keep their place while the rest jumps.
    Node& frog = s.Join(upon);
    // This loop must stay ahead of the one for the cheeks, because Bubbles and Stream find their
    // parts by the order of adding.
    for (size_t i = 0; i < 4; ++i) {
        boss.buds[i] = AddMuzzle(s.Bone(croakBuds[i]), {0, -0.51});
        AddHpPart(boss, {.turn = 0, .health = 70000, .pieces = {croakBuds[i]}, .box = {0.9f, 1}});
    }
    for (size_t i = 0; i < 2; ++i) {
        boss.cheeks[i] = AddMuzzle(s.Bone(croakCheeks[i]), {0, -0.57});
        AddHpPart(boss, {.turn = 1, .health = 155000, .pieces = {croakCheeks[i]}, .box = {1.1f, 1.1f}});
    }
    AddHitBox(boss, "mini_croak_body", {2.4f, 2});
    AddCroakClips(s, frog);
}

}  // namespace orbitfall
