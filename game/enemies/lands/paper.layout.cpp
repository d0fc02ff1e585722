#include "game/bullets/bullets.h"
#include "game/data/enemies/enemy_ids.h"
#include "game/enemies/enemy_rows.h"
#include "game/enemies/lands/lands.h"
#include "game/framework/base/unique.h"

namespace orbitfall {

namespace PaperEnemies {
using B = EnemyBullet;
using E = Enemy;
using enum AllClipName;
using namespace EnemyTiming;

static constexpr EnemyRow rows[] = {
    {E::Glider, "paper_glider", 6.5f, 0.32f, Faces},
    {E::Swift, "paper_swift", 5.5f, 0.3f, Upright,
     {{{.bullet = B::Needle, .speed = 6, .damage = 700, .timing = Every(2), .warning = 0.3f, .sound = Sfx_EnemyShoot4}}}},
    {E::Crane, "paper_crane", 2.8f, 0.48f, Upright,
     {{{.bullet = B::Needle, .speed = 7, .damage = 700, .timing = Burst(4, 0.1f, 2.2f), .muzzle = 0.6f, .warning = 0.8f,
        .sound = Sfx_EnemyShoot4}}}},
    {E::Fox, "paper_fox", 4, 0.48f, Upright,
     {{{.bullet = B::Crescent, .speed = 5, .damage = 700, .timing = Every(2.4f), .barrels = 2, .arc = 50, .muzzle = 0.4f,
        .sound = Sfx_EnemyShoot7}}}},
    {E::Drake, "paper_drake", 1.8f, 0.72f, Upright,
     {{{.bullet = B::Star, .speed = 4.6f, .timing = Volleys(5, 0.15f, 1.6f), .barrels = 3, .gap = 0.36f, .muzzle = 0.84f, .warning = 0.7f,
        .sound = Sfx_EnemyShoot3}}}},
    {E::Galleon, "paper_galleon", 1.3f, 0.74f, Upright,
     {{{.bullet = B::Orb, .speed = 4.4f, .timing = Volleys(2, 0.4f, 2), .barrels = 4, .arc = 44, .gap = 0.44f, .muzzle = 0.5f,
        .warning = 0.7f,
        .sound = Sfx_EnemyShoot5}}}},
    {E::Inkwell, "paper_inkwell", 2, 0.42f, Upright,
     {{{.bullet = B::Slow, .speed = 5.4f, .timing = Sweep(0.12f, 2.2f), .barrels = 5, .arc = 46, .aims = true,
        .turret = "enemy_paper_quill",
        .muzzle = 0.46f, .warning = 0.6f, .sound = Sfx_EnemyShoot3}}}},
    {E::Oracle, "paper_oracle", 2, 0.5f, Upright,
     {{{.bullet = B::Needle, .speed = 5, .damage = 700, .timing = Volleys(3, 0.16f, 2.4f), .barrels = 4, .arc = 360, .muzzle = 0.3f,
        .warning = 0.7f, .sound = Sfx_EnemyShoot2}}}},
};
static_assert(Unique(rows));
}  // namespace PaperEnemies

void AddPaperEnemies() { AddEnemyRows(PaperEnemies::rows); }

}  // namespace orbitfall
