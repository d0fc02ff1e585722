#include "engine/motion/clips.h"
#include "game/bullets/bullets.h"
#include "game/data/enemies/enemy_ids.h"
#include "game/enemies/enemy_rows.h"
#include "game/enemies/lands/lands.h"
#include "game/enemies/lands/paper.h"
#include "game/framework/base/unique.h"
#include "game/ui/make.h"

namespace orbitfall {

// --- what only one kind has

static void AddSwift(const EnemyMade& made) { made.node.Add<Enemy_Weave>(Enemy_Weave::Loops, Vec2{1.2f, 0.9f}, 1.5f); }

static void AddCrane(const EnemyMade& made) {
    Clips& clips = made.body.Add<Clips>();
    clips.first = "Beat";
    clips.Add("Beat", 0.8f)
        .Stretch(made.body, {{0, {1, 1}}, {0.3f, {0.88f, 1.03f}, Ease::InOutSine}, {0.55f, {1.05f, 1}, Ease::OutSine}, {0.8f, {1, 1}}})
        .Loop();
    AddEnemyGun(made.node, made.node, {.bullet = EnemyBullet::Needle, .speed = 7, .damage = 700,
                                       .timing = EnemyTiming::Burst(4, 0.1f, 2), .aims = true, .muzzle = 0.6f, .warning = 0.8f,
                                       .sound = AllClipName::Sfx_EnemyShoot4});
}

static void AddFox(const EnemyMade& made) { made.node.Add<Fox>().art = made.art; }

static void AddDrake(const EnemyMade& made) {
    made.node.Add<Enemy_Weave>(Enemy_Weave::Curves, Vec2{2.4f, 0}, 6);
    made.node.Add<Drake>();
}

static void AddGalleon(const EnemyMade& made) {
    AddRocking(made.body, 5, 3);
    made.node.Add<Galleon>();
}

static void AddOracle(const EnemyMade& made) {
    Clips& clips = made.node.Add<Clips>();
    Oracle& oracle = made.node.Add<Oracle>();
    oracle.flaps = clips;
    Clip& upright = clips.Add("Upright", 2.1f);
    Clip& sideways = clips.Add("Sideways", 2.1f);
    for (int i = 0; i < 4; ++i) {
        const float angle = 90 * float(i);
        const Vec2 out = Turned({0, 0.24f}, angle);
        Sprite& flap = Picture(made.art, "enemy_paper_oracle_flap", {0, 0, -0.05});
        flap.node.SetLocalAngle(angle);
        made.node.Get<Enemy_Display>()->hitableRenderers.push_back(flap);
        (i % 2 ? sideways : upright).Move(flap.node, {{0, {0, 0}}, {0.3f, out, Ease::OutBack}, {1.8f, out}, {2, {0, 0}}});
    }
}

namespace PaperEnemies {
using B = EnemyBullet;
using E = Enemy;
using enum AllClipName;
using namespace EnemyTiming;

static constexpr EnemyRow rows[] = {
    {E::Glider, "paper_glider", 6.5f, 0.32f, Faces, {}, Enemy_Heading::Add},
    {E::Swift, "paper_swift", 5.5f, 0.3f, Upright,
     {{{.bullet = B::Needle, .speed = 6, .damage = 700, .timing = OnCue, .warning = 0.3f, .onCue = true,
        .sound = Sfx_EnemyShoot4}}}, AddSwift},
    {E::Crane, "paper_crane", 2.8f, 0.48f, Upright, {}, AddCrane},
    {E::Fox, "paper_fox", 4, 0.48f, Upright,
     {{{.bullet = B::Crescent, .speed = 5, .damage = 700, .timing = OnCue, .barrels = 2, .arc = 50, .muzzle = 0.4f, .onCue = true,
        .sound = Sfx_EnemyShoot7}}}, AddFox},
    {E::Drake, "paper_drake", 1.8f, 0.72f, Upright,
     {{{.bullet = B::Star, .speed = 4.6f, .timing = Volleys(5, 0.15f, 1), .barrels = 3, .gap = 0.36f, .muzzle = 0.84f,
        .warning = 0.7f, .onCue = true, .sound = Sfx_EnemyShoot3}}}, AddDrake},
    {E::Galleon, "paper_galleon", 1.3f, 0.74f, Upright,
     {{{.bullet = B::Orb, .speed = 4.4f, .timing = Volleys(2, 0.4f, 2), .barrels = 4, .arc = 44, .gap = 0.44f, .muzzle = 0.5f,
        .warning = 0.7f, .sound = Sfx_EnemyShoot5}}}, AddGalleon},
    {E::Inkwell, "paper_inkwell", 2, 0.42f, Upright,
     {{{.bullet = B::Slow, .speed = 5.4f, .timing = Sweep(0.12f, 2.2f), .barrels = 5, .arc = 46, .aims = true,
        .turret = "enemy_paper_quill", .muzzle = 0.46f, .warning = 0.6f, .sound = Sfx_EnemyShoot3}}}},
    {E::Oracle, "paper_oracle", 2, 0.5f, Upright,
     {{{.bullet = B::Needle, .speed = 5, .damage = 700, .timing = Volleys(3, 0.16f, 0.1f), .barrels = 4, .arc = 360, .muzzle = 0.3f,
        .warning = 0.7f, .onCue = true, .sound = Sfx_EnemyShoot2}}}, AddOracle},
};
static_assert(Unique(rows));
}  // namespace PaperEnemies

void AddPaperEnemies() { AddEnemyRows(PaperEnemies::rows); }

}  // namespace orbitfall
