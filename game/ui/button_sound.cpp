#include "game/ui/button_sound.h"

#include "game/ui/button_events.h"

namespace orbitfall {

void Button_Sound::Started() {
    ButtonEvents* button = node.Get<ButtonEvents>();
    if (!button) return;
    button->eventDown.Add(*this, &Button_Sound::PlayDown);
    button->eventClick.Add(*this, &Button_Sound::PlayClick);
}

}  // namespace orbitfall
