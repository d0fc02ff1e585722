// The video gifts. Six of them wait every day, and a spin draws one; it works for a quarter of an hour, and the next spin waits for its end.
//   const int slot = SpinRules::Spin();  // drawn, saved and granted: what turns on the screen only shows it
#pragma once

#include <string>
#include <vector>

#include "game/data/grant.h"
#include "game/framework/base/saved_amount.h"

namespace orbitfall {

class SpinRules {
public:
    enum Slot { DroneLoan, FreeBoost, ShipLoan, CoinsForGems, MoreCoins, MoreGems, NumberSlots };
    static constexpr int coinXValue = 150, gemBonus = 20;  // percent of a victory's coins, and gems; both times today's luck
    static constexpr int coinsForGems = 50;                // percent more
    static constexpr int priceCoins = 5000;
    static constexpr double duration = 900;
    static constexpr SavedAmount LuckyValue4 = SavedAmount("LUCKY_VALUE_4", 1).UpTo(6), LuckyValue5 = SavedAmount("LUCKY_VALUE_5", 1).UpTo(6);
    static int Luck(int slot) { return slot == MoreCoins ? LuckyValue4 : slot == MoreGems ? LuckyValue5 : 1; }
    static std::string GetRewardString(int slotIndex);

    static bool IsVideoDone(int index);                    // today
    static bool IsVideoUnlock(int index);                  // what lends something has to be bought open, while there is something to lend
    static constexpr int CostToUnlock(int slot) { return slot == DroneLoan ? 100 : 150; }
    static bool Unlock(int slot);                          // false: too few gems
    static std::vector<int> FreeSlots();                   // that a spin may draw

    // --- the gift that works now, or did last
    static constexpr SavedAmount IndexCurrent{"VIDEO_CURRENT_INDEX", -1, -1, true};
    static double GetTimeTravel();                         // seconds since the last spin; -1: none today
    static double SecondsLeft() { return IsActived() ? duration - GetTimeTravel() : 0; }
    static bool IsTimeReady() { return GetTimeTravel() <= -1 || GetTimeTravel() > duration; }
    static bool IsActived() { return !IsTimeReady(); }
    static bool IsIndexActived(int index) { return index == IndexCurrent && IsActived(); }
    static Shop_Pack BonusOfVictory(int coins);

    static bool IsHasVideo();                              // something can be drawn, or works
    static bool IsAutoPopOnHome();
    static bool CanSpin() { return IsTimeReady() && !FreeSlots().empty(); }
    static int Spin();                                     // the slot; -1: not now
    static bool SpinForCoins(int& slot);                   // false: too few coins, or not now

    static inline bool isAppear = false;                   // by itself, in this process
    static inline bool isReload = false;                   // whoever shows the gifts has to look again
    static void ResetDaily();

private:
    static void DrawLuck();
};

// What the gifts are for newer players: three bundles a day, one after the other.
class VideoListRules {
public:
    static constexpr SavedAmount CountVideo{"CountVideo"};  // taken today
    static inline bool isAppear = false;
    static bool HasNext() { return CountVideo < int(Shop_Pack::PackDailyVideo.size()); }
    static Granted Take();
    static void ResetDaily();
};

}  // namespace orbitfall
