/*
 * Fires the frog boss's shots: aimed volleys from the buds, a ring on landing and a sweeping
 * stream from each cheek. The clips start them at set moments, and allHpParents decides what may
 * still fire. Parts 0 to 3 are the buds, 4 and 5 the cheeks, in the order the layout adds them.
 */
#include "game/bosses/mini_boss20/mini_boss1_attack.h"

#include "game/bullets/bullet.h"
#include "game/bullets/bullets.h"
#include "game/data/enemies/enemy_get_datas.h"
#include "game/framework/audio_manager.h"
#include "game/ui/screen/vibrate_camera.h"

namespace orbitfall {

// They drift a little way, hang there, and go out.
void MiniBoss1_Attack::Bubbles(int bud) {
    // Closed buds are counted, so the volley is dropped after four instead of circling for ever.
    // With buds 2 and 3 gone, a call for 2 fires from 0.
    for (int lost = 0; !allHpParents[size_t(bud)].IsOpen(); bud = (bud + 1) % 4)  // the next one takes over
        if (++lost == 4) return;
    AudioManager::PlayOneShot(AllClipName::Sfx_EnemyShoot9);
    const Vec2 from = buds[size_t(bud)]->Position();
    const float aim = WayToShip(from);
    for (const float aside : {-34.f, -17.f, 0.f, 17.f, 34.f})
        Fire({.bullet = EnemyBullet::Slow, .from = from, .angle = aim + aside, .speed = aside == 0 ? 11.f : 8.5f,
              .damage = Enemy_Get_Datas::GetDamage(350), .lifetime = 4});
}

void MiniBoss1_Attack::Splash() {
    AudioManager::PlayOneShot(AllClipName::Sfx_EnemyShoot16);
    VibrateCamera::ActionVibrateStatic(14, 0.12f);
    const float damage = Enemy_Get_Datas::GetDamage(350);
    // Shots 4, 5, 15 and 16 are left out, which opens two gaps of about 26 degrees between 90 and
    // 270.
    for (int i = 0; i < 22; ++i)
        if (i % 11 / 2 != 2)  // two ways through
            Fire({.bullet = EnemyBullet::Crescent, .from = animatorParent->node.Position(), .angle = 90 + 180.f / 21 * float(i),
                  .speed = 4.6f, .damage = damage});
}

// From its side to the middle of the field.
Routine MiniBoss1_Attack::Stream(bool isRight) {
    const float side = isRight ? 1.f : -1.f;
    // The cheek is asked before each pair, so a stream breaks off once it closes. The right one
    // sweeps from 218 to 159.5 degrees.
    for (int shot = 0; shot < 14 && allHpParents[4 + size_t(isRight)].IsOpen(); ++shot) {
        AudioManager::PlayOneShot(AllClipName::Sfx_EnemyShoot5, 0.6f);
        const float angle = 180 + side * (38 - 4.5f * float(shot));
        for (const float apart : {-3.f, 3.f})
            Fire({.bullet = EnemyBullet::Fang, .from = cheeks[isRight]->Position(), .angle = angle + apart, .speed = 7,
                  .damage = Enemy_Get_Datas::GetDamage(300)});
        co_await Seconds(0.11f);
    }
}

}  // namespace orbitfall
