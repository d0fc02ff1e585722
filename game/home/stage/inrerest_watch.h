#pragma once

#include "game/ui/popup.h"

namespace orbitfall {

// On a board that the special offer of the map favours: ends the offer when its time is up, and tells the player.
class InrerestWatch : public Component {
public:
    Signal<> onReset;  // what the board shows depends on it

    void Shown() override { Start(Watch()); }

private:
    Routine Watch();
    void Reset();

    LazyPopup<Popup> popupSpecInrerestExpired{"Boards/Popup_Common/Popup_InrerestExpired"};
};

}  // namespace orbitfall
