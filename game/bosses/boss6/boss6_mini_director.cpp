#include "game/bosses/boss6/boss6_mini_director.h"

#include "game/bosses/boss6/boss6_director.h"
#include "game/bullets/bullet.h"
#include "game/data/enemies/enemy_get_datas.h"
#include "game/framework/audio_manager.h"

namespace orbitfall {

void Boss6_Mini_Director::Appear(const Call<>& appeared) {
    gun1Right->Hide();
    gun2C->Hide();
    Director::Appear(appeared);
}

Routine Boss6_Mini_Director::Fight() {
    co_await animatorParent->Played("Appear");
    OpenTurn(0);
    animatorParent->Play("Attack1");
}

void Boss6_Mini_Director::OnAttack1Left(float lane) {
    AudioManager::PlayOneShot(AllClipName::Sfx_EnemyShoot16);
    Fire({.bullet = 80166, .from = {lane, gun1LeftPoint->Position().y}, .speed = 20, .damage = Enemy_Get_Datas::GetDamage(slashDamage)});
}

// A fan of pairs, each higher than the last. The right one of a pair drops first.
Routine Boss6_Mini_Director::SpawnSwords() {
    float y = 2.5f;
    for (int pair = 0; pair < 4; ++pair) {
        y += 0.36f * float(pair);
        for (const float side : {1.f, -1.f}) Hang(Boss6_Director::Sabre, {side * (1.5f * float(pair) + 0.75f), y}, 180, swordDamage);
        AudioManager::PlayOneShot(AllClipName::Sfx_Robot3);
        co_await Seconds(0.2f);
    }
    co_await Seconds(delaySword);
    co_await Launch(shotRate);
}

void Boss6_Mini_Director::TurnEnded(int) {
    StopRoutines();
    gun1Right->Hide();
    gun2C->Hide();
    Start(BreakUp({.sound = AllClipName::Sfx_Destroy12}));
}

}  // namespace orbitfall
