#include "game/bullets/bullets.h"
#include "game/data/enemies/enemy_ids.h"
#include "game/enemies/enemy_rows.h"
#include "game/enemies/lands/lands.h"
#include "game/framework/base/unique.h"

namespace orbitfall {

namespace GardenEnemies {
using B = EnemyBullet;
using E = Enemy;
using enum AllClipName;
using namespace EnemyTiming;

static constexpr EnemyRow rows[] = {
    {E::Samara, "garden_samara", 2.5f, 0.26f, Spins},
    {E::Pea, "garden_pea", 4.5f, 0.28f, Upright, {{{.bullet = B::OrbSmall, .speed = 4.5f, .damage = 500, .timing = Every(2)}}}},
    {E::Peapod, "garden_peapod", 2.4f, 0.5f, Upright, {{{.bullet = B::Orb, .speed = 4.6f, .timing = Every(2), .barrels = 3, .gap = 0.4f}}}},
    {E::Thistle, "garden_thistle", 2.2f, 0.46f, Upright,
     {{{.bullet = B::Needle, .speed = 5.4f, .damage = 700, .timing = Every(3), .barrels = 7, .arc = 70, .muzzle = 0.4f, .warning = 0.9f,
        .sound = Sfx_EnemyShoot2}}}},
    {E::Artichoke, "garden_artichoke", 1.4f, 0.72f, Upright,
     {{{.bullet = B::OrbLarge, .speed = 4.2f, .damage = 1000, .timing = Burst(3, 0.34f, 2), .aims = true, .warning = 0.8f,
        .sound = Sfx_EnemyShoot6}}}},
    {E::Snail, "garden_snail", 1, 0.7f, Upright,
     {{{.bullet = B::Drop, .speed = 1.8f, .timing = Sweep(0.08f, 1.6f), .barrels = 11, .arc = 120, .muzzle = 0.1f, .at = {0.75f, 0},
        .warning = 0.8f, .sound = Sfx_EnemyShoot7}}}},
    {E::Mole, "garden_molehill", 2, 0.4f, Upright,
     {{{.bullet = B::OrbLarge, .speed = 4, .damage = 1000, .timing = Every(2.6f), .barrels = 2, .arc = 40, .warning = 0.7f,
        .sound = Sfx_EnemyShoot6}}}},
    {E::Dandelion, "garden_dandelion", 1.6f, 0.56f},
};
static_assert(Unique(rows));
}  // namespace GardenEnemies

void AddGardenEnemies() { AddEnemyRows(GardenEnemies::rows); }

}  // namespace orbitfall
