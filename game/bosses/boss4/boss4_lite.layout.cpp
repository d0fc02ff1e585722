#include "game/bosses/boss4/boss4_director_lite.h"
#include "game/bosses/boss_parts.h"
#include "game/enemies/hazards.h"
#include "game/ui/make.h"

namespace orbitfall {

using Young = Boss4_DirectorLite;

static void AddYoungClips(Skeleton& s, Node& neck) {
    Node &head = s.Bone("boss_sibilant_head"), &jaw = s.Bone("boss_sibilant_jaw"), &tongue = s.Bone("boss_sibilant_tongue"),
        &shell = s.Bone("boss_sibilant_eggshell");
    s.Add("Breathe", 2.4f)
        .MoveBy(neck, {{0, {0, 0}}, {0.6f, {0.15f, 0.04f}, Ease::InOutSine}, {1.8f, {-0.15f, 0.04f}, Ease::InOutSine},
                       {2.4f, {0, 0}, Ease::InOutSine}})
        .MoveBy(tongue, {{1.1f, {0, 0}}, {1.2f, {0, -0.25f}}, {1.3f, {0, 0}}})
        .Loop();
    const auto gape = [&](Clip& clip, float from, float to) {
        clip.MoveBy(jaw, {{from, {0, 0}}, {from + 0.3f, {0, -0.3f}, Ease::OutQuad}, {to, {0, -0.3f}}, {to + 0.3f, {0, 0}}})
            .MoveBy(head, {{from, {0, 0}}, {from + 0.3f, {0, 0.12f}, Ease::OutQuad}, {to, {0, 0.12f}}, {to + 0.3f, {0, 0}}});
    };

    // It drops in curled up under its shell, which rattles; then the head pops out.
    Clip& appear = s.Add("Appear", 3.2f);
    appear.MoveBy(s.node, {{0, {0, 9}}, {0.9f, {0, -0.5f}, Ease::InQuad}, {1.1f, {0, 0.2f}}, {1.25f, {0, 0}}})
        .MoveBy(neck, {{0, {0, -2.1f}}, {2.2f, {0, -2.1f}}, {2.5f, {0, 0.3f}, Ease::OutQuad}, {2.9f, {0, 0}, Ease::InOutSine}});
    Shiver(appear, shell, 1.3f, 0.8f);

    // It sways as far as its tail lets it, and spits.
    Clip& sway = s.Add("Lite_Appear", 6).MoveBy(s.node,
                                                {{0, {0, 0}}, {1.5f, {1.7f, 0.2f}, Ease::InOutSine},
                                                 {4.5f, {-1.7f, 0.2f}, Ease::InOutSine}, {6, {0, 0}, Ease::InOutSine}});
    for (const float at : {1.f, 2.6f, 4.4f}) {
        gape(sway, at - 0.6f, at + 0.2f);
        sway.Call(at, &Young::Spit);
    }
    sway.Loop();

    Clip& hatch = s.Add("Hatch", 1.8f);
    hatch.MoveBy(s.node, {{0.4f, {0, 0}}});
    Shiver(hatch, neck, 0.4f, 0.7f);
    gape(hatch, 0.4f, 1.2f);
    Clip& bite = s.Add("Bite", 1.7f);
    bite.MoveBy(neck, {{0, {0, 0}}, {0.7f, {0, 0.5f}, Ease::OutQuad}, {0.9f, {0, 0.5f}}, {1, {0, -0.5f}}, {1.4f, {0, -0.5f}},
                       {1.7f, {0, 0}}});
    gape(bite, 0.2f, 1.1f);

    // A breath from left to right.
    Clip& venom = s.Add("Venom", 5.4f);
    gape(venom, 0.3f, 4.4f);
    Shiver(venom, neck, 0.4f, 0.6f);
    venom.TurnBy(neck, {{0.4f, 0}, {1.1f, -38, Ease::InOutSine}, {4.2f, 38, Ease::InOutSine}, {4.9f, 0, Ease::InOutSine}})
        .Call(1.3f, &Young::Breathe, true).Call(4.1f, &Young::Breathe, false);

    Clip& die = s.Add("Die", 2.4f);
    Shiver(die, s.node, 0, 0.5f);
    die.MoveBy(neck, {{0.5f, {0, 0}}, {0.9f, {0, 0.4f}, Ease::OutQuad}, {1.6f, {0.5f, -2.2f}, Ease::InQuad}})
        .TurnBy(neck, {{0.9f, 0}, {1.6f, -25, Ease::InQuad}}).Show(2.2f, s.node, false);
}

void BuildBoss4Lite(Node& node) {
    Young& boss = node.Add<Young>();
    Skeleton& s = AddBossBody(boss, "sibilant_young");
    constexpr std::string_view upright[] = {"boss_sibilant_neck", "boss_sibilant_jaw", "boss_sibilant_tongue", "boss_sibilant_fangs",
                                            "boss_sibilant_head", "boss_sibilant_eggshell"};
    Node& neck = s.Join(upright, {0, -1.6f});  // bends above its coils
    boss.mouth = AddMuzzle(s.Bone("boss_sibilant_jaw"), {0, -0.2});
    boss.venom = AddBossFlame(s.Bone("boss_sibilant_jaw"), {0, -0.3}, 180, 45);
    boss.venom->spray.life = {1, 1.4f};
    boss.venom->spray.colour = {Colour(0xf4ffb0u), Colour(0x9dff3cu), Colour(0x2c7a1eu, 0)};

    Node& lane = Holder(node);
    Sprite& glow = Picture(lane, "white", {0, 0, 1}, {4.4, 20});
    glow.look.tint = Colour(0xff5a1cu, 0.28f);
    glow.look.isLight = true;
    Clips& blink = lane.Add<Clips>();
    blink.first = "Blink";
    blink.Add("Blink", 0.3f).Fade(glow.node, {{0, 0.5f}, {0.15f, 1}, {0.3f, 0.5f}}).Loop();
    lane.Add<DangerZone>(glow.size);
    lane.Hide();
    boss.lane = lane;

    AddHitBox(boss, "boss_sibilant_coil", {4, 1.6f});
    AddHitBox(boss, "boss_sibilant_neck", {1.8f, 3.2f}, {0, 0.8f});
    AddHpPart(boss, {.turn = 0, .health = 500000, .pieces = {"boss_sibilant_eggshell"}, .glow = 2});
    AddHpPart(boss, {.turn = 1, .health = 850000, .pieces = {"boss_sibilant_jaw"}, .glow = 2});
    AddYoungClips(s, neck);
}

}  // namespace orbitfall
