#pragma once

#include <string>

#include "engine/store/store.h"

namespace orbitfall {

// Packs that are offered at moments of the game, each in a popup of its own. The popups do not exist yet.
class GiftPackRules {
public:
    static constexpr int indexUnlockDefeatBossPack = 29;  // the first stage whose boss brings an offer
    static constexpr std::string_view BeginnerPack = "Boards/Popup_Common/Pack_Spec (2)";
    static bool FirstShowBeginnerEndgame() { return Store::Get("FirstShowBeginnerEndgame", 0) == 1; }  // the beginner's was offered after a battle

    struct Offer {
        std::string_view popup;  // empty: none
        std::string key;         // set to 1 once it was offered
    };
    static Offer AfterBattle();                           // that the last victory calls for
    static Offer AtHome() { return {}; }                  // for whoever comes back from a battle
};

}  // namespace orbitfall
