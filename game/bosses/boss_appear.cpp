#include "game/bosses/boss_appear.h"

#include "game/bosses/boss_warning.h"
#include "game/framework/audio_manager.h"
#include "game/framework/pooling_manager.h"
#include "game/ui/screen/vibrate_camera.h"

namespace orbitfall {

const BossWave* Boss_Appear::Kind() const {
    const IPooling* pooled = node.Get<IPooling>();
    return pooled ? BossWave::OfEnemy(pooled->GetID()) : nullptr;
}

void Boss_Appear::Appear(const Call<>& appeared) {
    onAppeared = appeared;
    isHere = false;
    animatorParent->speed = 0;
    Start(WarningBossAppear());
}

Routine Boss_Appear::WarningBossAppear() {
    co_await EndOfFrame();
    if (quiet > 0) co_await Seconds(quiet);
    BossWarning::Show(Kind());
    AudioManager::PlayOneShot(AllClipName::Sfx_Alarm2);
    VibrateCamera::ActionVibrateStatic(alarmShakes, 0.05f);
    co_await Seconds(alarmSeconds);
    AudioManager::PlayMusic(AllClipName::None);
    co_await Seconds(0.5f);
    animatorParent->speed = pace;
    isHere = true;
    onAppeared();
    hasEntered();
    AudioManager::PlayMusic(AllClipName::Bgm_Boss1);
    HasAppeared();
}

}  // namespace orbitfall
