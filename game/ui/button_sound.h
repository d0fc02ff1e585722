#pragma once

#include "game/framework/audio_manager.h"

namespace orbitfall {

// What a button beside it sounds like.
class Button_Sound : public Component {
public:
    AllClipName soundClickDown = AllClipName::Sfx_ClickDown, soundClick = AllClipName::Sfx_ClickUp;
    void Started() override;

private:
    void PlayDown() { AudioManager::PlayOneShot(soundClickDown); }
    void PlayClick() { AudioManager::PlayOneShot(soundClick); }
};

}  // namespace orbitfall
