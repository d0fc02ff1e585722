#include "engine/motion/clips.h"
#include "game/bullets/bullets.h"
#include "game/data/enemies/enemy_ids.h"
#include "game/enemies/enemy_behaviours.h"
#include "game/enemies/enemy_rows.h"
#include "game/enemies/lands/fair.h"
#include "game/enemies/lands/lands.h"
#include "game/framework/base/unique.h"
#include "game/ui/make.h"

namespace orbitfall {

// --- what only one kind has

static void AddDuck(const EnemyMade& made) {
    made.node.Get<Enemy_Drift>()->Enable(false);
    made.node.Add<Duck>().picture = made.picture;
}

static void AddWhirl(const EnemyMade& made) {
    made.node.Add<Whirl>();
    made.node.Add<Enemy_Weave>(Enemy_Weave::Curves, Vec2{1.3f, 0}, 2.6f);
}

static void AddCannon(const EnemyMade& made) { Enemy_Strain::Add(made, {.pace = 0, .kick = 0.4f}); }

static void AddBigtop(const EnemyMade& made) {
    AddRocking(made.body, 3, 2.6f);
    Sprite& eye = Picture(made.art, "fx_glow", {0, -0.22, -0.1}, {1.2, 1.2});
    eye.look.tint = Colour(0xc8ff3cu);
    eye.look.isLight = true;
    made.node.Add<Bigtop>().eye = eye;
}

static void AddFerris(const EnemyMade& made) {
    Ferris& ferris = made.node.Add<Ferris>();
    ferris.wheel = made.art;
    for (Ref<Node>& cabin : ferris.cabins) {
        Sprite& picture = Picture(made.node, "enemy_fair_cabin", {0, 0, -0.05});
        made.node.Get<Enemy_Display>()->hitableRenderers.push_back(picture);
        cabin = picture.node;
    }
}

static void AddStriker(const EnemyMade& made) {
    made.node.Add<Striker>().puck = Picture(made.art, "enemy_fair_puck", {0, -0.35, -0.05}).node;
}

static void AddBalloons(const EnemyMade& made) {
    struct Place {
        std::string_view picture;
        Vec3 at;
        float turn;
    };
    static constexpr Place places[] = {{"enemy_fair_balloon_a", {0, 1.26f, 0.05f}, 0},
                                       {"enemy_fair_balloon_a", {-0.44f, 0.98f, 0.04f}, 14},
                                       {"enemy_fair_balloon_b", {0.44f, 0.98f, 0.04f}, -14},
                                       {"enemy_fair_balloon_b", {-0.2f, 0.74f, 0.03f}, 6},
                                       {"enemy_fair_balloon_a", {0.2f, 0.74f, 0.03f}, -6}};
    Balloons& owner = made.node.Add<Balloons>();
    for (const Place& place : places) {
        Enemy_Piece& balloon = Enemy_Piece::Add(made.node, place.picture, place.at, 0.34f, 0.15f);
        balloon.node.SetLocalAngle(place.turn);
        owner.balloons.push_back(balloon);
    }
    Enemy_DestroyAttack& burst = made.node.Add<Enemy_DestroyAttack>();
    burst.idFragment = EnemyBullet::Fang;
    burst.bltDamage = 600;
    burst.bltChildSpeed = 3;
}

namespace FairEnemies {
using B = EnemyBullet;
using E = Enemy;
using enum AllClipName;
using namespace EnemyTiming;

static constexpr EnemyRow rows[] = {
    {E::Duck, "fair_duck_r", 3, 0.34f, Upright, {{{.bullet = B::Orb, .speed = 4.5f, .timing = Every(2.8f)}}}, AddDuck},
    {E::Whirl, "fair_whirl", 4.5f, 0.36f, Spins,
     {{{.bullet = B::Orb, .speed = 4.2f, .timing = OnCue, .barrels = 4, .arc = 360, .warning = 0.3f, .onCue = true}}}, AddWhirl},
    {E::Bumper, "fair_bumper", 3, 0.5f, Upright, {}, Give<Bumper>},
    {E::Cannon, "fair_cannon", 2.2f, 0.5f, Upright,
     {{{.bullet = B::OrbLarge, .speed = 5.6f, .damage = 1100, .timing = Every(2.2f), .aims = true, .muzzle = 0.6f, .warning = 1,
        .sound = Sfx_EnemyShoot8}}}, AddCannon},
    {E::Bigtop, "fair_bigtop", 1.2f, 0.72f, Upright, {}, AddBigtop},
    {E::Ferris, "fair_ferris", 1.3f, 0.7f, Spins,
     {{{.bullet = B::Orb, .speed = 4.4f, .timing = OnCue, .muzzle = 0.8f, .onCue = true}}}, AddFerris},
    {E::Striker, "fair_striker", 2, 0.4f, Upright,
     {{{.bullet = B::Orb, .speed = 3.8f, .timing = OnCue, .barrels = 10, .arc = 360, .at = {0, 0.5f}, .warning = 0.15f,
        .onCue = true}}}, AddStriker},
    {E::Balloons, "fair_weight", 1.5f, 0.34f, Upright, {}, AddBalloons},
};
static_assert(Unique(rows));
}  // namespace FairEnemies

void AddFairEnemies() { AddEnemyRows(FairEnemies::rows); }

}  // namespace orbitfall
