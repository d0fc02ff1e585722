#include "game/bosses/boss_appear.h"

#include "game/bosses/bosses.h"
#include "game/framework/audio_manager.h"
#include "game/framework/pooling_manager.h"
#include "game/ui/screen/vibrate_camera.h"

namespace orbitfall {

void Boss_Appear::Appear(const Call<>& appeared) {
    onAppeared = appeared;
    animatorParent->speed = 0;
    Start(WarningBossAppear());
}

Routine Boss_Appear::WarningBossAppear() {
    co_await EndOfFrame();
    if (quiet > 0) co_await Seconds(quiet);
    if (Node* banner = PoolingManager::GetObject(BossEffect::Warning, {0, 3, 2})) banner->Show();
    AudioManager::PlayOneShot(AllClipName::Sfx_Alarm2);
    VibrateCamera::ActionVibrateStatic(alarmShakes, 0.05f);
    co_await Seconds(alarmSeconds);
    AudioManager::PlayMusic(AllClipName::None);
    co_await Seconds(0.5f);
    animatorParent->speed = pace;
    onAppeared();
    AudioManager::PlayMusic(AllClipName::Bgm_Boss1);
    HasAppeared();
}

}  // namespace orbitfall
