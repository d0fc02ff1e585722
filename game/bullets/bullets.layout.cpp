#include <algorithm>

#include "engine/draw/line.h"
#include "engine/draw/sprite.h"
#include "engine/scene/templates.h"
#include "game/bullets/bullet_linearly.h"
#include "game/bullets/bullet_winding.h"
#include "game/bullets/bullets.h"
#include "game/bullets/homing_missile.h"
#include "game/framework/base/layers.h"

namespace orbitfall {

enum class Flight { Straight, SpeedUp, SlowDown, Drop, Homing, Bounce };

struct BulletRow {
    int id;
    std::string_view picture;
    float size;    // of the picture
    float radius;  // of what it strikes with
    Flight flight = Flight::Straight;
    Colour tint{};
};

// The brightest things on the field.
static constexpr BulletRow enemyFire[] = {
    {EnemyBullet::OrbSmall, "bullet_orb_s", 1, 0.08f},
    {EnemyBullet::Orb, "bullet_orb", 1, 0.11f},
    {EnemyBullet::OrbLarge, "bullet_orb_l", 1, 0.2f},
    {EnemyBullet::Needle, "bullet_needle", 1, 0.08f},
    {EnemyBullet::Fang, "bullet_fang", 1, 0.1f},
    {EnemyBullet::Star, "bullet_star", 1, 0.11f},
    {EnemyBullet::Crescent, "bullet_crescent", 1, 0.16f},
    {EnemyBullet::Seeker, "bullet_seeker", 1, 0.12f, Flight::Homing},
    {EnemyBullet::Rocket, "bullet_rocket", 1, 0.14f, Flight::SpeedUp},
    {EnemyBullet::Slow, "bullet_orb", 1.1f, 0.12f, Flight::SlowDown},
    {EnemyBullet::Drop, "bullet_fang", 1, 0.12f, Flight::Drop},
    {EnemyBullet::Burster, "bullet_burster", 1, 0.15f},
    {EnemyBullet::Piece, "bullet_piece", 1, 0.09f},
    // --- bosses
    {80038, "bullet_orb_l", 1.4f, 0.3f},
    {80061, "enemy_cork", 1, 0.2f},
    {80060, "enemy_bonbon", 1, 0.2f},
    {80091, "bullet_rocket", 1, 0.14f},
    {80095, "enemy_meteor_dart", 1, 0.16f},
    {80101, "bullet_needle", 1.3f, 0.1f},
    {80102, "bullet_seeker", 1, 0.12f},
    {90026, "enemy_quake", 0.8f, 0.45f},  // runs through the ground
    {80137, "enemy_gullet_hulk", 1, 0.35f},
    {80138, "enemy_gullet_crate", 1, 0.3f},
    {80191, "bullet_orb_l", 1.2f, 0.24f, Flight::Bounce},
    {80192, "enemy_sugar", 0.8f, 0.25f},
    {80079, "bullet_piece", 1, 0.09f},
    {80169, "bullet_orb", 1, 0.11f},
    {80172, "bullet_rocket", 1, 0.14f, Flight::SpeedUp},
    {80173, "bullet_needle", 1, 0.08f},
    {80171, "bullet_orb_l", 1, 0.2f},
    {80112, "bullet_orb", 1, 0.11f},
    {80113, "fx_spark", 1.4f, 0.05f, Flight::Straight, Colour(0xffb01fu)},  // steam before a strike: it hurts nobody
    {80207, "bullet_needle", 1.3f, 0.1f},
    {80208, "bullet_fang", 1, 0.1f},
    {80209, "bullet_piece", 1.1f, 0.1f},
    {80212, "bullet_needle", 1, 0.08f},
    {80213, "bullet_orb_l", 1.2f, 0.24f},
    {80166, "bullet_crescent", 1.8f, 0.4f},
    {80217, "bullet_crescent", 1, 0.16f},
    {80218, "bullet_crescent", 1, 0.16f},
    {80230, "enemy_caliper_slash", 1, 0.5f},
    {80125, "bullet_orb", 1, 0.11f},
    {80126, "bullet_needle", 1, 0.08f},
    {80127, "bullet_fang", 1, 0.1f},
    {80128, "bullet_orb", 1, 0.11f},
    {80129, "bullet_crescent", 1.2f, 0.18f},
    {80205, "bullet_star", 1, 0.11f},
    {80206, "bullet_crescent", 1, 0.16f},
    {80130, "bullet_orb_l", 1.2f, 0.24f},
};

static void BuildEnemyFire(Node& node, int index) {
    const BulletRow& row = enemyFire[index];
    node.layer = EnemyBulletLayer;
    Sprite& sprite = node.Add<Sprite>(row.picture);
    sprite.size = sprite.picture->size * row.size;
    sprite.look.tint = row.tint;
    sprite.look.isLight = !row.picture.starts_with("bullet_");
    sprite.order = 5;
    node.Add<Shape>().SetCircle(row.radius);
    if (row.flight == Flight::Homing) {
        Homing_Missile& missile = node.Add<Homing_Missile>();
        missile.lerpAngle = 1.6f, missile.isLocked = true, missile.timeToBlock = 3, missile.isHoming = false;
        Trail& trail = node.Add<Trail>("fx_spark", 0.12f, 0.25f);
        trail.look.tint = Colour(0xd03cffu, 0.5f);
        trail.look.isLight = true;
        return;
    }
    Bullet_Linearly& bullet = row.flight == Flight::SpeedUp  ? node.Add<Bullet_SpeedUp>()
                            : row.flight == Flight::SlowDown ? static_cast<Bullet_Linearly&>(node.Add<Bullet_SlowDown>())
                            : row.flight == Flight::Bounce   ? node.Add<Bullet_Reflex>()
                            : row.flight == Flight::Drop     ? static_cast<Bullet_Linearly&>(node.Add<Bullet_Drop>())
                                                             : node.Add<Bullet_Linearly>();
    bullet.pointRadius = row.radius;
    bullet.idDestroyEfx = 0;
}

void AddBullets() {
    for (int i = 0; i < int(std::size(enemyFire)); ++i) Templates::Add(PoolingManager::PathOf(enemyFire[i].id), Builder(BuildEnemyFire, i));
    AddWaywardFire();
}

}  // namespace orbitfall
