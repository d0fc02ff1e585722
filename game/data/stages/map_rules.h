#pragma once

#include "game/framework/base/saved_amount.h"

namespace orbitfall {

struct MapRules {
    // --- the special offer: favours one kind of play for a while. By its index:
    enum Inrerest { FreeEntry = 1, FreeReborn, MoreCoins, MoreWingCoins, MoreGems, MoreDroneExp, MoreDroneCards, MoreShipCards };
    static constexpr double timeToReset = 900;  // seconds that it lasts
    static constexpr SavedAmount ActivedSpecInrerest{"ActivedSpecInrerest"}, ReadySpecInrerest{"ReadySpecInrerest"};
    static constexpr SavedAmount IndexSpecInrerest{"IndexSpecInrerest", -1, -1, true};
    static constexpr SavedAmount FreeDaily{"InrerestFreeDaily"};  // today's free start of it is left
    static bool IsActived(int index) { return index == IndexSpecInrerest && ActivedSpecInrerest; }
    static bool IsSpecInrerestOver();  // its time is up, but nobody has ended it
    static void ActiveSpecInrerest();
    static void ResetSpecInrerest();
    static bool IsCanActiveSpecInrerest();
    static int GetSpecIndexRandom();

    // --- what other boards ask
    static bool IsModeOfEvent();  // battles that count for the ability event
    static bool IsUnlockedEventAbility();
    static bool IsBattlePassProUnlocked();
};

}  // namespace orbitfall
