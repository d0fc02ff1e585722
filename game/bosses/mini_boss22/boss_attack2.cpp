/*
 * Runs the three turns of the bull boss and its end. Clips call Chime, Gore, Stamp, Blow and
 * Quench at keyed moments, while FireAttack picks the flame clip that plays next in the third
 * turn. Bells are health parts 0 to 5 and hoofs 6 and 7, and a closed one stays silent.
 */
#include "game/bosses/mini_boss22/boss_attack2.h"

#include "engine/draw/particles.h"
#include "game/bullets/bullet.h"
#include "game/bullets/bullets.h"
#include "game/data/enemies/enemy_get_datas.h"
#include "game/framework/audio_manager.h"
#include "game/ui/screen/vibrate_camera.h"

namespace orbitfall {

void Boss_Attack2::TurnBegins(int turn) {
    if (turn == 2) Begin("flames", FireAttack());
}

void Boss_Attack2::TurnEnded(int turn) {
    if (turn < 2) Wreck({turn ? "boss_brazen_yoke_r" : "boss_brazen_yoke_l"});
    // The flame clips play under this same number 2. One that is cut short never reaches its own
    // call to Quench, so the flames must be put out here as well.
    animatorParent->Stop(2);
    Quench();
    TurnDirector::TurnEnded(turn);
}

// --- turns one and two

// Three notes, the way it hangs.
void Boss_Attack2::Chime(int bell) {
    const BossPart& part = allHpParents[size_t(bell)];
    if (!part.IsOpen()) return;
    const Node& mouth = *part.guns.front();
    AudioManager::PlayOneShot(AllClipName::Sfx_EnemyShoot9, 0.7f);
    // The muzzle swings with the bell, so its angle sets the line of fire. Speeds of 6, 5.2 and
    // 4.4 draw the three shots apart.
    for (int i = 0; i < 3; ++i)
        Fire({.bullet = i ? EnemyBullet::Orb : EnemyBullet::OrbLarge, .from = mouth.Position(), .angle = mouth.Angle(),
              .speed = 6 - 0.8f * float(i), .damage = Enemy_Get_Datas::GetDamage(350)});
}

// Two horns of needles that close; between them there is room.
Routine Boss_Attack2::Horns() {
    constexpr int length = 13;
    AudioManager::PlayOneShot(AllClipName::Sfx_EnemyShoot12);
    for (int i = 0; i < length; ++i) {
        // lean runs from -9 to 15, so the right horn goes from 189 to 165 degrees and the left
        // from 171 to 195. Both pass 180 between steps 4 and 5.
        const float lean = -9 + 2 * float(i);
        for (const float side : {-1.f, 1.f})
            Fire({.bullet = EnemyBullet::Needle, .from = horns[side > 0]->Position(), .angle = 180 - side * lean, .speed = 6.5f,
                  .damage = Enemy_Get_Datas::GetDamage(350)});
        co_await Seconds(0.07f);
    }
}

// --- turn three

void Boss_Attack2::Stamp(bool isRight) {
    const BossPart& hoof = allHpParents[isRight ? 7 : 6];
    if (!hoof.IsOpen()) return;
    AudioManager::PlayOneShot(AllClipName::Sfx_Destroy2, 0.7f);
    VibrateCamera::ActionVibrateStatic(12, 0.1f);
    for (int i = 0; i < 5; ++i)
        Fire({.bullet = EnemyBullet::Crescent, .from = hoof.guns.front()->Position(), .angle = 140 + 20 * float(i), .speed = 5,
              .damage = Enemy_Get_Datas::GetDamage(400)});
}

// One nostril, the other, both.
Routine Boss_Attack2::FireAttack() {
    constexpr std::string_view clips[] = {"Flame1", "Flame2", "Flame3"};
    co_await Seconds(4);
    // Each clip is waited out, so two flames don't overlap. The loop has no exit and runs until
    // the routine is stopped from outside.
    for (;;)
        for (const std::string_view clip : clips) co_await animatorParent->Played(clip, 2);
}

void Boss_Attack2::Blow(int nostrils) {
    AudioManager::PlayOneShot(AllClipName::Sfx_BossLaser2);
    // Bit 0 lights the first nostril and bit 1 the second, so 3 lights both.
    for (const int i : {0, 1})
        if (nostrils >> i & 1) fireParticles[size_t(i)]->Play();
}

void Boss_Attack2::Quench() {
    for (const auto& flames : fireParticles) flames->Stop();
}

// --- the end

Routine Boss_Attack2::Fall() {
    animatorParent->Stop(1);
    VibrateCamera::ActionVibrateStatic(160, 0.08f);
    // Items and defeat wait for the whole clip; the sound and the blast come from calls within it.
    co_await animatorParent->Played("Die");
    parentDestroy->OnBusrtItems();
    parentDestroy->OnDefeated();
}

void Boss_Attack2::CallSoundDie() { AudioManager::PlayOneShot(AllClipName::Sfx_Destroy12); }
void Boss_Attack2::BossDefeatEffect() { ShowBlast(animatorParent->Bone("boss_brazen_head").Position() - Vec3{0, 0, 0.5f}); }

}  // namespace orbitfall
