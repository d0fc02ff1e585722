#include "engine/scene/templates.h"
#include "game/battle/field/sub_effect.h"
#include "game/bosses/boss_parts.h"
#include "game/bosses/mini_boss13/mb13_director.h"
#include "game/bullets/bullets.h"
#include "game/enemies/hazards.h"
#include "game/ui/make.h"

namespace orbitfall {

constexpr std::string_view waneStars[] = {"mini_wane_star", "mini_wane_star_2", "mini_wane_star_3"};

static void AddMB13Clips(Skeleton& s, std::span<const Ref<Node>> starGuns) {
    Node &moon = s.Bone("mini_wane_moon"), &jaw = s.Bone("mini_wane_jaw"), &cap = s.Bone("mini_wane_cap");
    s.Add("Breathe", 2.4f)
        .TurnBy(jaw, {{1.2f, -6, Ease::InOutSine}, {2.4f, 0, Ease::InOutSine}})
        .TurnBy(cap, {{1.2f, 6, Ease::InOutSine}, {2.4f, -6, Ease::InOutSine}})
        .Loop();
    // It sinks into the field asleep, tipped over, and wakes with a start.
    s.Add("Appear", 3.2f)
        .MoveBy(s.node, {{0, {0, 9}}, {2, {0, -0.7f}, Ease::OutQuad}, {2.5f, {0, -0.7f}}, {2.7f, {0, 0.3f}, Ease::OutQuad},
                         {3.2f, {0, 0}, Ease::InOutSine}})
        .TurnBy(s.node, {{0, 26}, {1, 14, Ease::InOutSine}, {2.5f, 24, Ease::InOutSine}, {2.7f, -6, Ease::OutQuad},
                         {3.1f, 0, Ease::InOutSine}});

    // The stars on their threads swell in turn before they fire.
    Clip& twinkle = s.Add("Twinkle", 3.9f).Loop();
    for (size_t i = 0; i < starGuns.size(); ++i) {
        const float at = 0.9f + 1.3f * float(i);
        twinkle.Show(0, *starGuns[i], false).Show(at, *starGuns[i]).Show(at + 0.2f, *starGuns[i], false);
        twinkle.Scale(s.Bone(waneStars[i]), {{0, 1}, {at - 0.6f, 1}, {at, 1.35f, Ease::InQuad}, {at + 0.25f, 1, Ease::OutQuad}});
        twinkle.TurnBy(s.Bone(waneStars[i]), {{1, 9, Ease::InOutSine}, {2.9f, -9, Ease::InOutSine}, {3.9f, 0, Ease::InOutSine}});
    }
    s.Add("Spit", 1.6f)
        .TurnBy(jaw, {{0, 0}, {0.4f, -14, Ease::OutBack}, {1.3f, -12}, {1.5f, 0, Ease::InQuad}})
        .TurnBy(cap, {{0, 0}, {0.4f, -10, Ease::OutQuad}, {1.5f, 0, Ease::InOutSine}});
    s.Add("Toss", 0.9f).TurnBy(s.node, {{0, 0}, {0.5f, 12, Ease::OutQuad}, {0.62f, -10, Ease::InQuad}, {0.9f, 0, Ease::OutQuad}});

    Clip& die = s.Add("Die", 2.2f);  // the cap slips off, and the moon goes down
    Shiver(die, moon, 0, 0.5f);
    die.MoveBy(cap, {{0.5f, {0, 0}}, {0.9f, {0.8f, 0.2f}, Ease::OutQuad}, {2, {1.6f, -5}, Ease::InQuad}})
        .TurnBy(cap, {{0.5f, 0}, {2, -150}})
        .TurnBy(jaw, {{0.5f, -16}})
        .MoveBy(s.node, {{0.8f, {0, 0}}, {2.2f, {-0.6f, -2.4f}, Ease::InQuad}})
        .TurnBy(s.node, {{0.8f, 0}, {2.2f, 60, Ease::InQuad}})
        .Show(2.2f, s.node, false);
}

void BuildMB13(Node& node) {
    MB13_Director& boss = node.Add<MB13_Director>();
    boss.quiet = 2;
    Skeleton& s = AddBossBody(boss, "wane");
    const Vec2 places[] = {{0, 5}, {1.8f, 5.8f}, {2.2f, 4.8f}, {0, 5.6f}, {-1.6f, 4.8f}, {-1.8f, 5.8f}};
    AddBossPath(boss, places, 0.9f, 6);

    Node &jaw = s.Bone("mini_wane_jaw"), &cap = s.Bone("mini_wane_cap");
    boss.pointAttack1 = boss.pointAttack2 = {AddMuzzle(jaw, {0.75, -0.4})};
    boss.pointAttack1Fast = {Ref<Node>(AddMuzzle(jaw, {2, -0.78})), Ref<Node>(AddMuzzle(cap, {1, -0.7}))};
    for (const float side : {-1.f, 1.f})
        boss.allPathBoomerang.push_back(FlightPath::Through({{side * 2.4f, 3.4f}, {side * 4.3f, -1}, {side * 3.2f, -6.6f}, {0, -7.4f},
                                                             {side * -1.8f, -4}, {side * -3.6f, 0.5f}, {side * -2, 4}, {0, 5}}));

    std::vector<Ref<Node>> starGuns;
    for (const std::string_view name : waneStars) {
        Node& thread = Holder(s.Bone(name), {0, -1});
        starGuns.push_back(AddBossGun(thread, {0, 0}, {140, 160, 180, 200, 220},
                                      {EnemyBullet::Star, 4, 300, {.countMags = 1}, AllClipName::Sfx_EnemyShoot9, 0}).node);
        boss.allGunAttacks.push_back(thread);
    }
    AddHitBox(boss, "mini_wane_moon", {2.4f, 3}, {-0.7f, 0.2f});
    AddHitBox(boss, "mini_wane_jaw", {2.4f, 1}, {0.8f, -1});
    AddHpPart(boss, {.turn = 0, .health = 820000, .pieces = {"mini_wane_moon"}, .core = {-0.35f, -0.7f}});
    AddMB13Clips(s, starGuns);
}

static void BuildSliver(Node& node) {
    Sprite& glow = Picture(node, "fx_glow", {0, 0, 0.1}, {2.2, 2.2});
    glow.look.tint = Colour(0xd03cffu);
    glow.look.isLight = true;
    Sprite& sliver = Picture(node, "enemy_wane_sliver", {0, 0});
    node.Add<Shape>().SetCircle(0.5f).mask = MaskOf(PlayerLayer);
    node.Add<BossTouch>(500.f);
    Clips& clips = node.Add<Clips>();
    clips.first = "Spin";
    clips.Add("Spin", 0.5f).Turn(sliver.node, {{0, 0}, {0.5f, 360}}).Loop();
}

// A line shows the way of the star that is about to cross the field.
static void BuildComet(Node& node, int isRow) {
    constexpr float warned = 0.9f, flies = 1.2f, way = 23;
    const Vec2 from = isRow ? Vec2{-way / 2, 0} : Vec2{0, 0}, to = isRow ? Vec2{way / 2, 0} : Vec2{0, -way};
    node.Add<Sub_Effect>().life = warned + flies;
    Node& line = Holder(node, (from + to) / 2.f);
    for (const auto& [width, tint] : {std::pair{0.9f, Colour(0xff2d78u, 0.25f)}, {0.1f, Colour(0xff2d78u)}})
        Picture(line, "white", {0, 0}, isRow ? Vec2{way, width} : Vec2{width, way}).look.tint = tint;
    Node& comet = Holder(node, from);
    comet.SetLocalAngle(isRow ? 90 : 0);
    Picture(comet, "enemy_wane_comet", {0, 0, -0.1});
    comet.Add<Shape>().SetBox({0.7f, 1}).mask = MaskOf(PlayerLayer);
    comet.Add<BossTouch>(500.f);
    Clips& clips = node.Add<Clips>();
    clips.first = "Cross";
    clips.Add("Cross", warned + flies)
        .Fade(line, {{0, 0}, {0.15f, 1}, {0.3f, 0.5f}, {0.45f, 1}, {0.6f, 0.5f}, {warned, 1}, {warned + 0.2f, 0}})
        .Move(comet, {{0, from}, {warned, from}, {warned + flies, to}});
}

void AddMB13Pieces() {
    Templates::Add(PoolingManager::PathOf(MB13_Director::Boomerang), BuildSliver);
    for (const int isRow : {0, 1})
        Templates::Add(PoolingManager::PathOf(isRow ? MB13_Director::Row : MB13_Director::Column), Builder(BuildComet, isRow));
}

}  // namespace orbitfall
