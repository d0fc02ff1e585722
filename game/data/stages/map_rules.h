#pragma once

#include "game/data/shop_pack.h"
#include "game/framework/base/saved_amount.h"

namespace orbitfall {

struct Purchase;

struct MapRules {
    // --- what opens when these stages are won, counted from 0
    static constexpr int unlockBattlePass = 9, unlockBattlePass2 = 60, unlockFightBoss = 11, unlockChallenge = 4, unlockSurvival = 24;
    static constexpr int unlockObstacle = 34, unlockRanks = 30, unlockEventAbility = 40;
    static constexpr int withoutSigns = 9;      // so far the way is short enough to be found without help

    // --- the gates between the zones
    static constexpr int productOfGate = 21;
    static bool IsGateSold(int gate);           // to whoever lacks the stars
    static Purchase GatePack(int gate);         // with what the gate holds
    static void OpenGate(int gate);

    // --- the special offer: favours one kind of play for a while. By its index:
    enum Inrerest { FreeEntry = 1, FreeReborn, MoreCoins, MoreWingCoins, MoreGems, MoreDroneExp, MoreDroneCards, MoreShipCards };
    static constexpr double timeToReset = 900;  // seconds that it lasts
    static constexpr SavedAmount ActivedSpecInrerest{"ActivedSpecInrerest"}, ReadySpecInrerest{"ReadySpecInrerest"};
    static constexpr SavedAmount IndexSpecInrerest{"IndexSpecInrerest", -1, -1, true};
    static constexpr SavedAmount FreeDaily{"InrerestFreeDaily"};  // today's free start of it is left
    static bool IsActived(int index) { return index == IndexSpecInrerest && ActivedSpecInrerest; }
    static bool IsSpecInrerestOver();  // its time is up, but nobody has ended it
    static double SecondsLeft();
    static Shop_Pack BonusOf(int inrerest);  // for every victory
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
