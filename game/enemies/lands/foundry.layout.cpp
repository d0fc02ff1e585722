#include "game/bullets/bullets.h"
#include "game/data/enemies/enemy_ids.h"
#include "game/enemies/enemy_rows.h"
#include "game/enemies/lands/lands.h"
#include "game/framework/base/unique.h"

namespace orbitfall {

namespace FoundryEnemies {
using B = EnemyBullet;
using E = Enemy;
using enum AllClipName;
using namespace EnemyTiming;

static constexpr EnemyRow rows[] = {
    {E::Wingnut, "foundry_wingnut", 5, 0.3f, Upright, {{{.bullet = B::Orb, .speed = 4.5f, .timing = Every(2), .barrels = 2, .arc = 30}}}},
    {E::Rivet, "foundry_rivet", 6, 0.28f},
    {E::Bellows, "foundry_bellows", 2.4f, 0.48f, Upright,
     {{{.bullet = B::OrbSmall, .speed = 6, .damage = 500, .timing = Burst(12, 0.07f, 2), .sway = 22, .muzzle = 0.66f, .warning = 1,
        .sound = Sfx_EnemyShoot3}}}},
    {E::Sledge, "foundry_sledge", 3, 0.5f, Upright,
     {{{.bullet = B::Orb, .speed = 4.6f, .timing = Volleys(2, 0.2f, 2.4f), .barrels = 2, .arc = 180, .muzzle = 0.5f}}}},
    {E::Crucible, "foundry_crucible", 1.4f, 0.7f, Upright,
     {{{.bullet = B::Drop, .speed = 2, .timing = Burst(8, 0.1f, 1.4f), .sway = 35, .muzzle = 0.6f, .warning = 0.6f,
        .sound = Sfx_EnemyShoot7}}}},
    {E::Anvil, "foundry_anvil", 1.2f, 0.74f},
    {E::Kiln, "foundry_kiln", 2, 0.44f, Upright,
     {{{.bullet = B::OrbLarge, .speed = 4.2f, .damage = 1100, .timing = Every(2.8f), .aims = true, .turret = "enemy_foundry_spout",
        .muzzle = 0.24f, .warning = 0.7f, .sound = Sfx_EnemyShoot8}}}},
    {E::Magnet, "foundry_magnet", 2, 0.5f},
};
static_assert(Unique(rows));
}  // namespace FoundryEnemies

void AddFoundryEnemies() { AddEnemyRows(FoundryEnemies::rows); }

}  // namespace orbitfall
