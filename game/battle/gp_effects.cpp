#include "game/battle/gp_effects.h"

#include <algorithm>

#include "engine/time/random.h"
#include "engine/time/time.h"
#include "game/framework/audio_manager.h"

namespace orbitfall {

void GP_Effects::Frame() {
    coverRenderer->look.tint = {0.035f, 0.043f, 0.169f, std::clamp(1 - Time::Scale(), 0.f, 0.8f)};
}

Routine GP_SoundTracks::PlayTracks() {
    static constexpr AllClipName playlist[] = {AllClipName::Bgm_Game1, AllClipName::Bgm_Game2, AllClipName::Bgm_Game3, AllClipName::Bgm_Game4};
    for (AllClipName last = AllClipName::None, next = last;; last = next) {
        while (next == last) next = Random::Pick(playlist);
        const float length = AudioManager::PlayMusic(next);
        co_await RealSeconds(std::max(length - 2, 1.f));
        AudioManager::PlayMusic(AllClipName::None);
        co_await RealSeconds(2);
    }
}

}  // namespace orbitfall
