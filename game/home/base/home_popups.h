// What the home board shows by itself or on the way out.
#pragma once

#include "game/ui/popup_notices.h"

namespace orbitfall {

class Popup_QuitGame : public Popup_Notices {
public:
    void OnPressedButtonQuitGame();

private:
    bool isQuitgame = false;
};

// A present for a player who has come back.
class Popup_SpecialGift : public Popup_Notices {
public:
    static constexpr int gems = 200, coins = 10'000;
    Own<Node> pointGems, pointCoins;  // from where they fly to their counters
};

// Welcomes a new player, who has triple coins for a day.
class Popup_FirstGiftFree : public Popup_Notices {};

void AddHomePopups();

}  // namespace orbitfall
