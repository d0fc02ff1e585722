#include <numbers>

#include "game/bosses/boss_parts.h"
#include "game/bosses/mini_boss14/mb14_director.h"
#include "game/ui/make.h"

namespace orbitfall {

static constexpr std::string_view upperHalf[] = {"mini_matron_bust", "mini_matron_crown", "mini_matron_arm_l", "mini_matron_arm_r"};
static constexpr std::string_view daughters[] = {"mini_matron_daughter", "mini_matron_daughter_2", "mini_matron_daughter_3",
                                                 "mini_matron_daughter_4"};

static void Lift(Skeleton& s, Clip& clip, float at, Vec2 by, Ease ease = Ease::InOutSine) {
    for (const std::string_view piece : upperHalf) clip.MoveBy(s.Bone(piece), {{at, by, ease}});
}

static void AddMB14Clips(Skeleton& s, Node& flower, Node& hem) {
    Node &skirt = s.Bone("mini_matron_skirt"), &left = s.Bone("mini_matron_arm_l"), &right = s.Bone("mini_matron_arm_r");
    Clip& breathe = s.Add("Breathe", 2.4f).Loop();
    for (const float at : {0.f, 1.2f, 2.4f}) Lift(s, breathe, at, {0, at == 1.2f ? 0.04f : 0});
    for (const std::string_view daughter : daughters)
        breathe.TurnBy(s.Bone(daughter), {{0, 0}, {0.6f, 6, Ease::InOutSine}, {1.8f, -6, Ease::InOutSine}, {2.4f, 0, Ease::InOutSine}});

    AddEntrance(s);
    Clip& open = s.Add("Open", 1.3f);
    Lift(s, open, 0.2f, {0, 0.62f}, Ease::OutBack);
    Lift(s, open, 0.9f, {0, 0.62f});
    Lift(s, open, 1, {0, 0}, Ease::InQuad);
    Shiver(open, skirt, 1, 0.3f);
    for (const std::string_view daughter : daughters) open.Scale(s.Bone(daughter), {{0, 0.4f}, {0.3f, 0.4f}, {1, 1, Ease::OutBack}});

    // The arms swing back, and then outwards while they fire.
    s.Add("Sleeves", 2.3f)
        .TurnBy(left, {{0.45f, -34, Ease::OutQuad}, {0.6f, 8, Ease::InQuad}, {1.8f, -15}, {2.3f, 0, Ease::InOutSine}})
        .TurnBy(right, {{0.45f, 34, Ease::OutQuad}, {0.6f, -8, Ease::InQuad}, {1.8f, 15}, {2.3f, 0, Ease::InOutSine}});
    s.Add("Flower", 1.5f)
        .Fade(flower, {{0, 0}, {0.6f, 1}, {1.2f, 1}, {1.5f, 0}})
        .Scale(flower, {{0, 2}, {0.65f, 0.6f, Ease::InQuad}, {0.75f, 1.2f}, {1.5f, 0.5f}});
    s.Add("Hem", 1.8f)
        .Fade(hem, {{0, 0}, {0.4f, 1}, {1.4f, 1}, {1.7f, 0}})
        .TurnBy(skirt, {{0.25f, 5, Ease::InOutSine}, {0.5f, -5, Ease::InOutSine}, {0.9f, 5, Ease::InOutSine}, {1.3f, -5, Ease::InOutSine},
                       {1.8f, 0, Ease::InOutSine}});

    // Her halves part for good, the upper one topples over the lower one.
    Clip& die = s.Add("Die", 2.2f);
    Shiver(die, s.node, 0, 0.6f);
    Lift(s, die, 0.6f, {0, 0});
    Lift(s, die, 0.9f, {0, 0.7f}, Ease::OutBack);
    for (const std::string_view piece : upperHalf) {
        Node& bone = s.Bone(piece);
        const Vec2 place = bone.LocalPosition();
        die.MoveBy(bone, {{2, Turned(place, -60) - place + Vec2{0.9f, -0.2f}, Ease::InQuad}})
            .TurnBy(bone, {{0.9f, 0}, {2, -60, Ease::InQuad}});
    }
    die.Show(2, s.node, false);
}

static FlightPath Loop(Vec2 centre, Vec2 reach, float start) {
    Vec2 places[8];
    for (int i = 0; i < 8; ++i) {
        const float turn = (start + float(i) / 8) * 2 * std::numbers::pi_v<float>;
        places[i] = centre + Vec2{reach.x * std::cos(turn), reach.y * std::sin(turn)};
    }
    return FlightPath::Through(places, true);
}

static Node& AddLight(Node& under, At at, float size) {
    Sprite& light = Picture(under, "fx_glow", at, {size, size});
    light.look.tint = Colour(0xff5a1cu);
    light.look.isLight = true;
    light.node.opacity = 0;
    return light.node;
}

void BuildMB14(Node& node) {
    MB14_Director& boss = node.Add<MB14_Director>();
    Skeleton& s = AddBossBody(boss, "matron");
    Node& skirt = s.Bone("mini_matron_skirt");
    const Vec2 places[] = {{0, 5.6f}, {1.6f, 5.2f}, {1.8f, 6.2f}, {0, 5.8f}, {-1.6f, 5.2f}, {-1.8f, 6.2f}};
    AddBossPath(boss, places, 1.1f, 6);

    boss.pointAttack1 = {AddMuzzle(s.Bone("mini_matron_arm_l"), {-0.5, -0.85}), AddMuzzle(s.Bone("mini_matron_arm_r"), {0.5, -0.85})};
    boss.pointAttack2 = AddMuzzle(skirt, {0, -0.62});
    boss.pointAttack3 = AddMuzzle(skirt, {0, -1.48});

    AddHitBox(boss, "mini_matron_bust", {2.2, 2.2}, {0, 1.1f});
    AddHitBox(boss, "mini_matron_skirt", {2.8, 1.5}, {0, -0.7f});
    AddHpPart(boss, {.turn = 0, .health = 1300000, .pieces = {"mini_matron_skirt", "mini_matron_bust"}, .core = {0, -0.62f}, .glow = 2});

    // Two keep to her sides, two cross before her.
    boss.allChildPaths = {Loop({-3.5f, 3}, {0.8f, 2}, 0.25f), Loop({3.5f, 3}, {-0.8f, 2}, 0.25f),
                          Loop({0, 0.9f}, {2.4f, 0.7f}, 0.5f), Loop({0, 0.9f}, {2.4f, 0.7f}, 0)};
    const BossGun small{EnemyBullet::OrbSmall, 4.5f, 300,
                        {.countShots = 3, .timeShot = 0.16f, .timeReload = 1.8f, .countMags = 0}, AllClipName::Sfx_EnemyShoot3};
    for (const std::string_view daughter : daughters)
        AddHpPart(boss, {.turn = BossPart::NoTurn, .health = 40000, .pieces = {daughter},
                         .guns = {AddBossGun(s.Bone(daughter), {0, -0.63}, {180}, small).node}, .box = {0.85f, 1.2f}, .glow = 1.1f});
    AddMB14Clips(s, AddLight(skirt, {0, -0.62, -0.3}, 2.4f), AddLight(skirt, {0, -1.48, -0.3}, 1.8f));
}

}  // namespace orbitfall
