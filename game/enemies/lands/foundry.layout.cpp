#include "game/bullets/bullets.h"
#include "game/data/enemies/enemy_ids.h"
#include "game/enemies/enemy_rows.h"
#include "game/enemies/lands/foundry.h"
#include "game/enemies/lands/lands.h"
#include "game/framework/base/unique.h"
#include "game/ui/make.h"

namespace orbitfall {

// --- what only one kind has

static void AddWingnut(const EnemyMade& made) { made.node.Add<Enemy_Weave>(Enemy_Weave::Zigzag, Vec2{1.1f, 0}, 2); }

static void AddRivet(const EnemyMade& made) { made.node.Add<Rivet>().art = made.art; }

static void AddBellows(const EnemyMade& made) { Enemy_Strain::Add(made, {.size = {1.16f, 1.04f}, .pace = 0.3f}); }

static void AddCrucible(const EnemyMade& made) {
    AddEnemyGun(made.node, made.art, {.bullet = EnemyBullet::Drop, .speed = 4.5f, .timing = EnemyTiming::Burst(8, 0.1f, 0.1f),
                                      .muzzle = 0.6f, .warning = 0.6f, .onCue = true, .sound = AllClipName::Sfx_EnemyShoot7});
    made.node.Add<Crucible>().art = made.art;
}

static void AddMagnet(const EnemyMade& made) {
    made.node.Add<Magnet>();
    Enemy_Pull::Add(made, {0, -0.5f}, 0.6f, 8, true);
}

namespace FoundryEnemies {
using B = EnemyBullet;
using E = Enemy;
using enum AllClipName;
using namespace EnemyTiming;

static constexpr EnemyRow rows[] = {
    {E::Wingnut, "foundry_wingnut", 5, 0.3f, Upright,
     {{{.bullet = B::Orb, .speed = 4.5f, .timing = OnCue, .barrels = 2, .arc = 30, .warning = 0.35f, .onCue = true}}}, AddWingnut},
    {E::Rivet, "foundry_rivet", 6, 0.28f, Upright, {}, AddRivet},
    {E::Bellows, "foundry_bellows", 2.4f, 0.48f, Upright,
     {{{.bullet = B::OrbSmall, .speed = 6, .damage = 500, .timing = Burst(12, 0.07f, 2), .sway = 22, .muzzle = 0.66f, .warning = 1,
        .sound = Sfx_EnemyShoot3}}}, AddBellows},
    {E::Sledge, "foundry_sledge", 3, 0.5f, Upright,
     {{{.bullet = B::Orb, .speed = 4.6f, .timing = Volleys(3, 0.14f, 0.1f), .barrels = 2, .arc = 180, .muzzle = 0.5f,
        .onCue = true}}}, Give<Sledge>},
    {E::Crucible, "foundry_crucible", 1.4f, 0.7f, Upright, {}, AddCrucible},
    {E::Anvil, "foundry_anvil", 1.2f, 0.74f, Upright, {}, Give<Anvil>},
    {E::Kiln, "foundry_kiln", 2, 0.44f, Upright,
     {{{.bullet = B::OrbLarge, .speed = 4.2f, .damage = 1100, .timing = Every(2.8f), .aims = true, .turret = "enemy_foundry_spout",
        .muzzle = 0.24f, .warning = 0.7f, .sound = Sfx_EnemyShoot8}}}, Give<Kiln>},
    {E::Magnet, "foundry_magnet", 2, 0.5f, Upright, {}, AddMagnet},
};
static_assert(Unique(rows));
}  // namespace FoundryEnemies

void AddFoundryEnemies() { AddEnemyRows(FoundryEnemies::rows); }

}  // namespace orbitfall
