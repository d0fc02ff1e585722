/*
 * Runs the course of each hazard from its showing to its return to the pool. The longer ones are
 * routines that warn first, then do their harm or show their blasts, and pool their own node as
 * the last step. Damage figures go through Enemy_Get_Datas before they reach the ship.
 */
#include "game/enemies/hazards.h"

#include "engine/motion/glide.h"
#include "engine/time/random.h"
#include "engine/time/time.h"
#include "game/battle/field/effects.h"
#include "game/bullets/bullet.h"
#include "game/data/enemies/enemy_get_datas.h"
#include "game/framework/audio_manager.h"

namespace orbitfall {

void BossTouch::Touched(Shape& ship) { Hurt(&ship.node, Enemy_Get_Datas::GetDamage(damage)); }

void BossStone::Shown() { node.Get<IAlive>()->SetDieCallback({*this, &BossStone::Burst}); }

void BossStone::Burst() {
    if (Node* blast = PoolingManager::GetObject(Effect::LargeBlast, node.Position())) blast->Show();
}

Routine BossStrike::Burn() {
    constexpr float warned = 0.9f, burning = 0.35f;
    // The node is reused, so beam and area are put back to their start; the band itself must not
    // hurt.
    area->Enable(false);
    line->widthFactor = 0;
    warning->Show();
    AudioManager::PlayOneShot(AllClipName::Sfx_Alarm1, 0.5f);
    co_await Seconds(warned);
    warning->Hide();
    AudioManager::PlayOneShot(AllClipName::Sfx_BossLaser2);
    area->Enable();
    line->widthFactor = 1;
    co_await Seconds(burning);
    // The harm ends before the beam narrows, so its fading remains can be touched.
    area->Enable(false);
    co_await CountTo(line->widthFactor, 0, 0.12f);
    PoolingManager::PoolObject(&node);
}

Routine BulletCircle::Burst() {
    co_await Seconds(0.4f);  // its clip shows the light
    AudioManager::PlayOneShot(AllClipName::Sfx_EnemyShoot9);
    // A random first angle keeps the gaps of the ring from being learnt.
    FireRing({.bullet = bullet, .from = node.Position(), .angle = Random::Float(0, 360), .speed = speed,
              .damage = Enemy_Get_Datas::GetDamage(damage)}, count);
    PoolingManager::PoolObject(&node);
}

Routine BossBlast::BreakUp() {
    // Eleven blasts at 0.17 seconds take about 1.9 seconds; the sound comes with numbers 0, 3, 6
    // and 9.
    for (int i = 0; i < 11; ++i) {
        Blast(i % 2 ? Effect::MiddleBlast : Effect::SmallBlast, 1.8f);
        if (i % 3 == 0) AudioManager::PlayOneShot(AllClipName::Sfx_Destroy4, 0.7f);
        co_await Seconds(0.17f);
    }
    // The first of the large blasts sits exactly in the middle, the other four scatter around it.
    for (int i = 0; i < 5; ++i) Blast(Effect::LargeBlast, i ? 1.2f : 0);
    co_await Seconds(0.6f);  // its clip shows the flash
    PoolingManager::PoolObject(&node);
}

void BossBlast::Blast(int id, float spread) {
    const Vec3 at = node.Position() + Vec3{Random::Float(-spread, spread), Random::Float(-spread, spread) * 0.7f, -0.1f};
    if (Node* blast = PoolingManager::GetObject(id, at)) blast->Show();
}

}  // namespace orbitfall
