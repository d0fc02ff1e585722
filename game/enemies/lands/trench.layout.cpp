#include "game/bullets/bullets.h"
#include "game/data/enemies/enemy_ids.h"
#include "game/enemies/enemy_rows.h"
#include "game/enemies/lands/lands.h"
#include "game/framework/base/unique.h"

namespace orbitfall {

namespace TrenchEnemies {
using B = EnemyBullet;
using E = Enemy;
using enum AllClipName;
using namespace EnemyTiming;

static constexpr EnemyRow rows[] = {
    {E::Sprat, "trench_sprat", 5, 0.3f, Faces},
    {E::Krill, "trench_krill", 4, 0.32f, Faces},
    {E::Angler, "trench_angler", 2.4f, 0.45f, Upright,
     {{{.bullet = B::Needle, .speed = 6, .damage = 700, .timing = Burst(3, 0.16f, 2.4f), .aims = true, .muzzle = 0.12f,
        .at = {0.66f, 0.07f},
        .warning = 0.9f, .sound = Sfx_EnemyShoot2}}}},
    {E::Nautilus, "trench_nautilus", 2.6f, 0.48f, Upright,
     {{{.bullet = B::Orb, .speed = 4.2f, .timing = Every(1.2f), .barrels = 5, .arc = 76, .muzzle = 0.55f}}}},
    {E::Gulper, "trench_gulper", 1.6f, 0.7f, Upright,
     {{{.bullet = B::Orb, .speed = 4, .timing = Every(2.8f), .barrels = 9, .arc = 116, .muzzle = 0.4f, .warning = 1.4f,
        .sound = Sfx_EnemyShoot5}}}},
    {E::Reefback, "trench_reefback", 1.4f, 0.72f, Upright,
     {{{.bullet = B::Slow, .speed = 4.4f, .timing = Sweep(0.24f, 1.1f), .barrels = 3, .arc = 64, .gap = 0.42f, .muzzle = 0, .at = {0, 0.4f},
        .sound = Sfx_EnemyShoot3}}}},
    {E::Clam, "trench_clam", 2, 0.5f, Upright,
     {{{.bullet = B::Orb, .speed = 3.6f, .timing = Every(2.8f), .barrels = 8, .arc = 360, .warning = 0.6f}}}},
    {E::Eel, "trench_eel", 3.5f, 0.26f, Faces},
};
static_assert(Unique(rows));
}  // namespace TrenchEnemies

void AddTrenchEnemies() { AddEnemyRows(TrenchEnemies::rows); }

}  // namespace orbitfall
