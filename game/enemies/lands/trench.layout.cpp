#include "engine/motion/clips.h"
#include "game/bullets/bullets.h"
#include "game/data/enemies/enemy_ids.h"
#include "game/enemies/enemy_rows.h"
#include "game/enemies/lands/lands.h"
#include "game/enemies/lands/trench.h"
#include "game/framework/base/unique.h"
#include "game/ui/make.h"

namespace orbitfall {

// --- what only one kind has

static void AddSprat(const EnemyMade& made) {
    Enemy_Heading::Add(made);
    made.node.Add<Sprat>().body = made.body;
}

static void AddKrill(const EnemyMade& made) {
    Enemy_Heading::Add(made);
    Node& back = Holder(made.body);
    back.SetLocalAngle(180);
    AddEnemyGun(made.node, back, {.bullet = EnemyBullet::Orb, .speed = 2.4f, .timing = EnemyTiming::Every(2.2f), .muzzle = 0.5f,
                                  .warning = 0.3f});
}

static void AddAngler(const EnemyMade& made) { Enemy_Strain::Add(made, {.pace = 0}); }

static void AddGulper(const EnemyMade& made) {
    Enemy_Strain::Add(made, {.size = {1.1f, 1.16f}, .pace = 0.4f});
    Enemy_Pull::Add(made, {0, -0.3f}, 0.9f, 11, false);
}

static void AddReefback(const EnemyMade& made) { AddRocking(made.body, 4, 2.4f); }

static void AddClam(const EnemyMade& made) {
    constexpr float closed = 0.02f, open = 0.2f;
    made.node.Add<Enemy_Shell>();
    Sprite& left = Picture(made.art, "enemy_trench_clam_l", {-closed, 0, -0.05});
    Sprite& right = Picture(made.art, "enemy_trench_clam_r", {closed, 0, -0.05});
    for (Sprite* shell : {&left, &right}) made.node.Get<Enemy_Display>()->hitableRenderers.push_back(*shell);
    Clips& clips = made.node.Add<Clips>();
    clips.first = "Snap";
    clips.Add("Snap", 4)
        .Move(left.node, {{1.6f, {-closed, 0}}, {1.9f, {-open, 0}}, {3.4f, {-open, 0}}, {3.6f, {-closed, 0}}})
        .Move(right.node, {{1.6f, {closed, 0}}, {1.9f, {open, 0}}, {3.4f, {open, 0}}, {3.6f, {closed, 0}}})
        .Call(1.7f, &Enemy_Shell::Open)
        .Call(1.9f, &Enemy_Trick::Cue)
        .Call(3.5f, &Enemy_Shell::Shut)
        .Loop();
}

static void AddEel(const EnemyMade& made) {
    Enemy_Heading::Add(made);
    Eel& eel = made.node.Add<Eel>();
    eel.body = made.body;
    for (int i = 0; i < Eel::most; ++i)
        eel.links.push_back(Enemy_Piece::Add(made.node, "enemy_trench_eel_link", {0, 0, 0.1 + 0.01 * i}, 0.26f, 0.12f));
    eel.tail = Picture(made.node, "enemy_trench_eel_tail", {0, 0, 0.2}).node;
}

namespace TrenchEnemies {
using B = EnemyBullet;
using E = Enemy;
using enum AllClipName;
using namespace EnemyTiming;

static constexpr EnemyRow rows[] = {
    {E::Sprat, "trench_sprat", 5, 0.3f, Faces, {}, AddSprat},
    {E::Krill, "trench_krill", 4, 0.32f, Faces, {}, AddKrill},
    {E::Angler, "trench_angler", 2.4f, 0.45f, Upright,
     {{{.bullet = B::Needle, .speed = 6, .damage = 700, .timing = Burst(3, 0.16f, 2.4f), .aims = true, .muzzle = 0.12f,
        .at = {0.66f, 0.07f}, .warning = 0.9f, .sound = Sfx_EnemyShoot2}}}, AddAngler},
    {E::Nautilus, "trench_nautilus", 2.6f, 0.48f, Upright,
     {{{.bullet = B::Orb, .speed = 4.2f, .timing = Every(1.2f), .barrels = 5, .arc = 76, .muzzle = 0.55f}}}, Give<Nautilus>},
    {E::Gulper, "trench_gulper", 1.6f, 0.7f, Upright,
     {{{.bullet = B::Orb, .speed = 4, .timing = Every(2.8f), .barrels = 9, .arc = 116, .muzzle = 0.4f, .warning = 1.4f,
        .sound = Sfx_EnemyShoot5}}}, AddGulper},
    {E::Reefback, "trench_reefback", 1.4f, 0.72f, Upright,
     {{{.bullet = B::Slow, .speed = 4.4f, .timing = Sweep(0.24f, 1.1f), .barrels = 3, .arc = 64, .gap = 0.3f, .muzzle = 0,
        .at = {0, 0.12f}, .sound = Sfx_EnemyShoot3}}}, AddReefback},
    {E::Clam, "trench_clam", 2, 0.5f, Upright,
     {{{.bullet = B::Orb, .speed = 3.6f, .timing = OnCue, .barrels = 8, .arc = 360, .warning = 0.6f, .onCue = true}}}, AddClam},
    {E::Eel, "trench_eel", 3.5f, 0.26f, Faces, {}, AddEel},
};
static_assert(Unique(rows));
}  // namespace TrenchEnemies

void AddTrenchEnemies() { AddEnemyRows(TrenchEnemies::rows); }

}  // namespace orbitfall
