#include "engine/draw/line.h"
#include "game/bosses/boss_parts.h"
#include "game/bosses/mini_boss9/mb9_director.h"
#include "game/bullets/bullets.h"
#include "game/enemies/enemy_look_at_player.h"
#include "game/ui/make.h"

namespace orbitfall {

static constexpr std::string_view wagons[] = {"mini_clinker_engine", "mini_clinker_truck", "mini_clinker_tender", "mini_clinker_truck_2",
                                              "mini_clinker_truck_3", "mini_clinker_van"};

static void AddMB9Clips(Skeleton& s) {
    const Vec2 above{0, 9};  // it waits there; then its wagons go their own way
    s.Add("Breathe", 0.5f).Scale(s.Bone("mini_clinker_tender"), {{0, 1}, {0.12f, 1.03f}, {0.3f, 0.99f}, {0.5f, 1}}).Loop();
    s.Add("Appear", 1).MoveBy(s.node, {{0, above}, {1, above}});
    Clip &rise = s.Add("Rise", 0.3f), &sink = s.Add("Sink", 0.3f), &down = s.Add("Down", 1).Loop();
    for (const std::string_view gun : {"mini_clinker_gun", "mini_clinker_gun_2", "mini_clinker_gun_3"}) {
        rise.Scale(s.Bone(gun), {{0, 0.7f}, {0.3f, 1, Ease::OutBack}});
        sink.Scale(s.Bone(gun), {{0, 1}, {0.3f, 0.7f}});
        down.Scale(s.Bone(gun), {{0, 0.7f}});
    }
    sink.Then("Down");
    s.Add("Die", 2.2f).Show(2, s.node, false);
}

// Two rails, so that everybody sees where it is going to run.
static void AddRails(MB9_Director& boss) {
    constexpr float step = 0.25f, gauge = 0.38f;
    boss.rails = Holder(boss.node, {0, 0, 1.5});
    for (const float side : {-gauge, gauge}) {
        Line& rail = Holder(*boss.rails).Add<Line>("white", 0.06f);
        rail.look.tint = Colour(0xffb27au, 0.45f);
        for (float at = 0; at <= boss.pathCreator.Length() + step; at += step) {
            const Vec2 place = boss.pathCreator.At(at, FlightPath::End::Loop), next = boss.pathCreator.At(at + 0.1f, FlightPath::End::Loop);
            rail.points.push_back(place + Turned(Normalized(next - place), 90) * side);
        }
    }
}

static void AddFlame(MB9_Director& boss, std::string_view wagon, Vec2 at, float size) {
    const Spray flame{.rate = 34, .life = {0.3f, 0.6f}, .speed = {1, 2.4f}, .size = {size, size * 1.5f}, .spread = 28, .endSize = 0.3f,
                      .colour = {Colour(0xffe9a0u), Colour(0xff7a1cu, 0.8f), Colour(0xb01f3cu, 0)}};
    boss.flameParticles.push_back(AddBossFlame(boss.animatorParent->Bone(wagon), {at.x, at.y, -0.2}, 0, 40, flame));
}

void BuildMB9(Node& node) {
    MB9_Director& boss = node.Add<MB9_Director>();
    Skeleton& s = AddBossBody(boss, "clinker");
    // Down the left side, up through the middle, down the right side, and up through the middle again.
    const Vec2 lap[] = {{-4.1f, 4}, {-4.1f, -2}, {-2.7f, -5.4f}, {-1.1f, -2.4f}, {1.1f, 4}, {2.7f, 6.9f}, {4.1f, 4}, {4.1f, -2},
                        {2.7f, -5.4f}, {1.1f, -2.4f}, {-1.1f, 4}, {-2.7f, 6.9f}};
    boss.pathCreator = FlightPath::Through(lap, true);
    boss.pathCreatorAppear = FlightPath::Through({{-4.1f, 13}, {-4.1f, 8.5f}, {-4.1f, 4}});
    const float length = boss.pathCreator.Length();
    boss.dstPointStartEvents = {0.05f * length, 0.55f * length};
    boss.dstPointEndedEvents = {0.4f * length, 0.9f * length};
    AddRails(boss);

    for (const std::string_view wagon : wagons) {
        const bool isEngine = wagon == wagons[0];
        boss.listChilds.push_back(s.Bone(wagon));
        boss.listDst.push_back(isEngine ? 2.22f : 1.46f);
        AddHitBox(boss, wagon, isEngine ? Vec2{1.3f, 2.8f} : Vec2{1.2f, 1.3f}, {0, 0}, 450);
    }
    const BossGun twin{EnemyBullet::Orb, 5.5f, 300, {.countShots = 0, .timeReload = 0.9f, .countMags = 0},
                       AllClipName::Sfx_EnemyShoot3, 0.5f};
    constexpr std::string_view seats[][2] = {{"mini_clinker_gun", "mini_clinker_truck"}, {"mini_clinker_gun_2", "mini_clinker_truck_2"},
                                             {"mini_clinker_gun_3", "mini_clinker_truck_3"}};
    for (const auto& [gun, truck] : seats) {
        Node& bone = s.Bone(gun);
        bone.Add<Enemy_LookAtPlayer>();
        boss.turrets.push_back({bone, s.Bone(truck)});
        boss.goGun.push_back(AddBossGun(bone, {0, -0.6}, {176, 184}, twin).node);
    }
    AddFlame(boss, "mini_clinker_engine", {0, -0.18f}, 0.7f);
    AddFlame(boss, "mini_clinker_tender", {0, 0}, 0.9f);

    AddHpPart(boss, {.turn = 0, .health = 430000, .pieces = {wagons[0]}, .core = {0, -0.18f}, .glow = 1.1f});
    for (const std::string_view wagon : wagons)
        boss.allHpParents.back().node->Get<Enemy_Display>()->hitableRenderers.push_back(s.Piece(wagon));
    AddMB9Clips(s);
}

}  // namespace orbitfall
