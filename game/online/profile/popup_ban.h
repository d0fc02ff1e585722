#pragma once

#include "game/ui/popup_notices.h"

namespace orbitfall {

// What a board says that refuses this account, with the ways to us.
class Popup_Ban : public Popup_Notices {
public:
    void OnPressedButtonFanpage();
    void OnPressedButtonMail();
};

Popup_Ban& AddBanNotice(Node& board);  // hidden; SetPopup({}) shows it

}  // namespace orbitfall
