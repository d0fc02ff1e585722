#include "game/bullets/bullets.h"
#include "game/data/enemies/enemy_ids.h"
#include "game/enemies/enemy_rows.h"
#include "game/enemies/lands/garden.h"
#include "game/enemies/lands/lands.h"
#include "game/framework/base/unique.h"
#include "game/ui/make.h"

namespace orbitfall {

// --- what only one kind has

static void AddSamara(const EnemyMade& made) { made.node.Add<Enemy_Weave>(Enemy_Weave::Loops, Vec2{0.9f, 0.35f}, 2.2f); }
static void AddPea(const EnemyMade& made) { made.node.Add<Enemy_Weave>(Enemy_Weave::Hops, Vec2{0, 1.2f}, 1.1f); }
static void AddPeapod(const EnemyMade& made) { made.node.Add<Enemy_Heirs>(Enemy::Pea, 3); }

static void AddThistle(const EnemyMade& made) { Enemy_Strain::Add(made, {.shake = 6}); }

static void AddArtichoke(const EnemyMade& made) {
    Artichoke& artichoke = made.node.Add<Artichoke>();
    artichoke.art = made.art;
    Particles& leaves = made.node.Add<Particles>(Spray{.picture = "fx_scrap",
                                                       .burst = 14,
                                                       .life = {0.5f, 0.9f},
                                                       .speed = {2, 5},
                                                       .size = {1.3f, 2.2f},
                                                       .spin = {-400, 400},
                                                       .radius = 0.5f,
                                                       .gravity = 6,
                                                       .endSize = 0.8f,
                                                       .colour = {Colour(0xa8f06au), Colour(0x5fae3au)},
                                                       .order = 5});
    leaves.playsWhenShown = false;
    artichoke.leaves = leaves;
}

static void AddSnail(const EnemyMade& made) { Enemy_Strain::Add(made, {.tilt = -14}); }

static void AddMole(const EnemyMade& made) {
    Mole& mole = made.node.Add<Mole>();
    made.picture.node.SetLocalPosition(Vec2{-Mole::aside, 0});
    Picture(made.art, "enemy_garden_molehill", {Mole::aside, 0.06});
    Sprite& picture = Picture(made.node, "enemy_garden_mole", {0, 0, -0.05});
    made.node.Get<Enemy_Display>()->hitableRenderers = {picture};
    mole.mole = picture.node;
    AddEnemyGun(made.node, picture.node, {.bullet = EnemyBullet::OrbLarge, .speed = 4, .damage = 1000, .timing = EnemyTiming::OnCue,
                                          .barrels = 2, .arc = 36, .warning = 0.7f, .onCue = true, .sound = AllClipName::Sfx_EnemyShoot6});
}

static void AddDandelion(const EnemyMade& made) {
    Dandelion& dandelion = made.node.Add<Dandelion>();
    for (size_t i = 0; i < dandelion.seeds.size(); ++i) {
        const float angle = -360.f / float(dandelion.seeds.size()) * float(i);
        Node& seed = Picture(made.art, "enemy_garden_dandelion_seed", Vec3(Turned({0, 0.22f}, angle), 0.05f)).node;
        seed.SetLocalAngle(angle);
        dandelion.seeds[i * 5 % dandelion.seeds.size()] = seed;  // they leave from all sides
    }
}

namespace GardenEnemies {
using B = EnemyBullet;
using E = Enemy;
using enum AllClipName;
using namespace EnemyTiming;

static constexpr EnemyRow rows[] = {
    {E::Samara, "garden_samara", 2.5f, 0.26f, Spins, {}, AddSamara},
    {E::Pea, "garden_pea", 4.5f, 0.28f, Upright,
     {{{.bullet = B::OrbSmall, .speed = 4.5f, .damage = 500, .timing = OnCue, .warning = 0.3f, .onCue = true}}}, AddPea},
    {E::Peapod, "garden_peapod", 2.4f, 0.5f, Upright,
     {{{.bullet = B::Orb, .speed = 4.6f, .timing = Every(2), .barrels = 3, .gap = 0.4f}}}, AddPeapod},
    {E::Thistle, "garden_thistle", 2.2f, 0.46f, Upright,
     {{{.bullet = B::Needle, .speed = 5.4f, .damage = 700, .timing = Every(3), .barrels = 7, .arc = 70, .muzzle = 0.4f, .warning = 0.9f,
        .sound = Sfx_EnemyShoot2}}}, AddThistle},
    {E::Artichoke, "garden_artichoke", 1.4f, 0.72f, Upright,
     {{{.bullet = B::OrbLarge, .speed = 4.2f, .damage = 1000, .timing = Burst(3, 0.34f, 2), .aims = true, .warning = 0.8f,
        .sound = Sfx_EnemyShoot6}}}, AddArtichoke},
    {E::Snail, "garden_snail", 1, 0.7f, Upright,
     {{{.bullet = B::Drop, .speed = 7, .timing = Volleys(3, 0.3f, 1.7f), .barrels = 7, .arc = 130, .muzzle = 0.1f, .at = {0.75f, 0},
        .warning = 0.8f, .sound = Sfx_EnemyShoot7}}}, AddSnail},
    {E::Mole, "garden_molehill", 2, 0.4f, Upright, {}, AddMole},
    {E::Dandelion, "garden_dandelion", 1.6f, 0.56f, Upright, {}, AddDandelion},
};
static_assert(Unique(rows));
}  // namespace GardenEnemies

void AddGardenEnemies() { AddEnemyRows(GardenEnemies::rows); }

}  // namespace orbitfall
