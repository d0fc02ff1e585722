#include "game/bosses/boss_parts.h"
#include "game/bosses/mini_boss10/mb10_director.h"
#include "game/bullets/bullets.h"
#include "game/ui/make.h"

namespace orbitfall {

// The cloth hangs on one joint, the tip. Degrees that it is folded by: 0 is open, 1 is shut, below 0 it turns inside out.
struct Canopy {
    Node &innerLeft, &innerRight, &outerLeft, &outerRight;

    explicit Canopy(Skeleton& s)
        : innerLeft(s.Bone("mini_squall_inner_l")), innerRight(s.Bone("mini_squall_inner_r")), outerLeft(s.Bone("mini_squall_outer_l")),
            outerRight(s.Bone("mini_squall_outer_r")) {}
    void Fold(Clip& clip, float at, float share, Ease ease = Ease::InOutSine) const {
        clip.TurnBy(innerLeft, {{at, 28 * share, ease}}).TurnBy(innerRight, {{at, -28 * share, ease}});
        clip.TurnBy(outerLeft, {{at, 52 * share, ease}}).TurnBy(outerRight, {{at, -52 * share, ease}});
    }
};

struct RibGuns {
    Ref<Node> splash, drizzle, hail;  // one of them fires at a time
};

static void AddMB10Clips(Skeleton& s, std::span<const RibGuns> ribs) {
    const Canopy cloth(s);
    Node& maw = s.Bone("mini_squall_maw");
    s.Add("Breathe", 2.6f)
        .TurnBy(cloth.outerLeft, {{1.3f, 3, Ease::InOutSine}, {2.6f, 0, Ease::InOutSine}})
        .TurnBy(cloth.outerRight, {{1.3f, -3, Ease::InOutSine}, {2.6f, 0, Ease::InOutSine}})
        .Loop();

    // It falls in folded, shakes off the rain and springs open.
    Clip& appear = s.Add("Appear", 3);
    cloth.Fold(appear, 0, 1);
    appear.MoveBy(s.node, {{0, {0, 9}}, {1.3f, {0, -0.8f}, Ease::OutQuad}, {1.9f, {0, -0.4f}, Ease::InOutSine},
                           {2.1f, {0, 0.2f}, Ease::OutQuad}, {3, {0, 0}, Ease::InOutSine}})
        .TurnBy(s.node, {{1.2f, 0}, {1.3f, 9}, {1.45f, -9}, {1.6f, 7}, {1.75f, -5}, {1.85f, 0}});
    cloth.Fold(appear, 1.9f, 1);
    cloth.Fold(appear, 2.15f, -0.1f, Ease::OutQuad);
    cloth.Fold(appear, 2.4f, 0);
    appear.Show(0, maw, false).Show(2, maw);
    for (const auto& [name, at] : {std::pair{"mini_squall_gun", 2.4f}, {"mini_squall_gun_2", 2.25f}, {"mini_squall_gun_3", 2.25f},
                                   {"mini_squall_gun_4", 2.4f}})
        appear.Show(0, s.Bone(name), false).Show(at, s.Bone(name))
            .MoveBy(s.Bone(name), {{at, {0, 0.9f}}, {at + 0.3f, {0, 0}, Ease::OutBack}});

    Clip& storm = s.Add("Storm", 12.2f).Loop();
    for (const RibGuns& rib : ribs) storm.Show(0, *rib.splash, false).Show(0, *rib.drizzle, false).Show(0, *rib.hail, false);
    // The cloth closes and snaps open: water flies off its edge to both sides. Right below it stays dry.
    for (const float at : {0.9f, 2.1f, 3.3f}) {
        cloth.Fold(storm, at - 0.1f, 0.5f);
        cloth.Fold(storm, at, -0.12f, Ease::OutQuad);
        cloth.Fold(storm, at + 0.3f, 0);
        for (const RibGuns& rib : ribs) storm.Show(at, *rib.splash).Show(at + 0.15f, *rib.splash, false);
    }
    // It leans over, and rain falls from every other rib.
    for (const auto& [at, tilt, first] : {std::tuple{4.8f, 10.f, 0}, {6.6f, -10.f, 1}}) {
        storm.TurnBy(s.node, {{at - 0.7f, first ? 10.f : 0.f}, {at, tilt, Ease::InOutSine}});
        for (size_t i = size_t(first); i < ribs.size(); i += 2) storm.Show(at, *ribs[i].drizzle).Show(at + 1.2f, *ribs[i].drizzle, false);
    }
    // It twirls: hail in waves.
    storm.TurnBy(s.node, {{7.8f, -10}, {8.6f, 24, Ease::InOutSine}, {9.5f, -24, Ease::InOutSine}, {10.4f, 24, Ease::InOutSine},
                          {11.3f, -24, Ease::InOutSine}, {12, 0, Ease::InOutSine}});
    for (const RibGuns& rib : ribs) storm.Show(8.6f, *rib.hail).Show(11.3f, *rib.hail, false);

    // The wind turns it inside out and takes it away.
    Clip& die = s.Add("Die", 2.2f);
    Shiver(die, s.node, 0, 0.5f);
    cloth.Fold(die, 0.5f, 0);
    cloth.Fold(die, 0.8f, -1.2f, Ease::OutBack);
    die.MoveBy(s.node, {{1, {0, 0}}, {2.2f, {1, 5}, Ease::InQuad}}).TurnBy(s.node, {{0.8f, 0}, {2.2f, -400, Ease::InQuad}})
        .Show(2.2f, s.node, false);
}

void BuildMB10(Node& node) {
    MB10_Director& boss = node.Add<MB10_Director>();
    Skeleton& s = AddBossBody(boss, "squall");
    const Vec2 places[] = {{0, 5.4f}, {2.2f, 6}, {2.6f, 4.8f}, {0, 4.4f}, {-2.6f, 4.8f}, {-2.2f, 6}};
    AddBossPath(boss, places, 1.1f, 8);

    const BossGun drizzle{EnemyBullet::Needle, 7, 300, {.timeReload = 0.16f, .countMags = 0}, AllClipName::Sfx_EnemyShoot5, 0};
    const BossGun hail{EnemyBullet::Orb, 4.2f, 400, {.timeReload = 0.24f, .countMags = 0}, AllClipName::Sfx_EnemyShoot3, 0};
    std::vector<RibGuns> ribs;
    for (const std::string_view name : {"mini_squall_gun", "mini_squall_gun_2", "mini_squall_gun_3", "mini_squall_gun_4"}) {
        Node& rib = Holder(s.Bone(name), {0, -0.6});
        const float side = ribs.size() < 2 ? 1.f : -1.f;
        const bool isOuter = ribs.empty() || ribs.size() == 3;
        const BossGun splash{EnemyBullet::Drop, isOuter ? 13.f : 5.f, 350, {.countMags = 1}, AllClipName::Sfx_EnemyShoot9, 0};
        ribs.push_back({AddBossGun(rib, {0, 0}, {side * 20, side * 45, side * 70, side * 95}, splash).node,
                        AddBossGun(rib, {0, 0}, {166, 180, 194}, drizzle).node, AddBossGun(rib, {0, 0}, {180}, hail).node});
        boss.allGunAttacks.push_back(rib);
    }

    AddHitBox(boss, "mini_squall_face", {3.6f, 1.2f}, {0, -0.9f});
    AddHitBox(boss, "mini_squall_stick", {0.8f, 1.4f}, {0, -2.1f});
    AddHpPart(boss, {.turn = 0, .health = 1350000, .pieces = {"mini_squall_stick"}, .core = {0, -2.06f}});
    AddMB10Clips(s, ribs);
}

}  // namespace orbitfall
