// Gifts that gather while the player is away, and the speed-up of their coins.
#pragma once

#include <optional>

#include "game/data/grant.h"
#include "game/framework/base/date_time.h"
#include "game/framework/base/saved_amount.h"

namespace orbitfall {

class TimeGifts {
public:
    static constexpr int RateDroneExp = 10;                     // a minute
    static constexpr int rateItem = 200;                        // minutes for one
    static constexpr int FewestToDouble = 100;                  // coins
    static int GetRateCoins();                                  // a minute
    static double timeMaxRewards();                             // seconds; then they are full

    static double SecondsGathered();
    static bool IsMaxTime() { return SecondsGathered() >= timeMaxRewards(); }
    static Shop_Pack Gathered();                                // Item0 stands for items of any kind
    static std::optional<Granted> Collect(int times);           // the coins so many times; none: there is nothing yet

    static void OnNewDay();
    static void Restart();

private:
    // Towards the next item, from gifts collected before.
    static constexpr SavedAmount minutesKept = SavedAmount("ITEM_TIME_NUMBERS").UpTo(rateItem - 1);
};

// Three times the coins, for some time or for good.
class SpeedUp {
public:
    static bool IsForever();
    static bool IsAvailableXSpeed() { return IsForever() || SecondsLeft() > 0; }
    static double SecondsLeft();
    static void SetExpiryDateTime(double seconds);              // more
    static void SetForeverTime();

    // --- some hours are free
    static constexpr int MaxStockFreeGems = 9;
    static constexpr double addDuration = 3600;
    static int FreeLeft() { return std::max(0, MaxStockFreeGems - freeTaken); }
    static double SecondsToFree();                              // 0: now
    static void TakeFree();

    static constexpr SavedAmount ShowDailyCount{"SHOW_X3_DAILY_COUNT"};  // how often it was offered unasked today
    static constexpr int mostShowings = 3;

private:
    static constexpr SavedAmount freeTaken{"FREE_SPEED_STOCKS"};
};

}  // namespace orbitfall
