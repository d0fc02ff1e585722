#include "game/bullets/bullets.h"
#include "game/data/enemies/enemy_ids.h"
#include "game/enemies/enemy_rows.h"
#include "game/enemies/lands/lands.h"
#include "game/framework/base/unique.h"

namespace orbitfall {

namespace FairEnemies {
using B = EnemyBullet;
using E = Enemy;
using enum AllClipName;
using namespace EnemyTiming;

static constexpr EnemyRow rows[] = {
    {E::Duck, "fair_duck_r", 3, 0.34f, Upright, {{{.bullet = B::Orb, .speed = 4.5f, .timing = Every(2.8f)}}}},
    {E::Whirl, "fair_whirl", 4.5f, 0.36f, Spins},
    {E::Bumper, "fair_bumper", 3, 0.5f},
    {E::Cannon, "fair_cannon", 2.2f, 0.5f, Upright,
     {{{.bullet = B::OrbLarge, .speed = 5.6f, .damage = 1100, .timing = Every(2.2f), .aims = true, .muzzle = 0.6f, .warning = 1,
        .sound = Sfx_EnemyShoot8}}}},
    {E::Bigtop, "fair_bigtop", 1.2f, 0.72f},
    {E::Ferris, "fair_ferris", 1.3f, 0.7f, Spins, {{{.bullet = B::Orb, .speed = 4.4f, .timing = Every(1.1f), .muzzle = 0.8f}}}},
    {E::Striker, "fair_striker", 2, 0.4f, Upright,
     {{{.bullet = B::Orb, .speed = 3.8f, .timing = Every(2.8f), .barrels = 10, .arc = 360, .at = {0, 0.5f}, .warning = 0.5f}}}},
    {E::Balloons, "fair_weight", 1.5f, 0.34f},
};
static_assert(Unique(rows));
}  // namespace FairEnemies

void AddFairEnemies() { AddEnemyRows(FairEnemies::rows); }

}  // namespace orbitfall
