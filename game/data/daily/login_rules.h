#pragma once

#include <optional>

#include "game/data/grant.h"
#include "game/framework/base/saved_amount.h"

namespace orbitfall {

// Gifts for coming back: thirty days, collected in their order. Days that pass between them are not lost.
class LoginRules {
public:
    static constexpr int Days = 30;
    static constexpr SavedAmount LogInCount{"LogInDailyCount"};              // days of this calendar
    static constexpr SavedAmount ResetDailyGiftCount{"RESET_DAILY_GIFT_COUNT"};
    static constexpr SavedAmount IsBoughtX{"IsBoughtX"};                     // every gift of this calendar can be collected twice
    static inline bool IsNewDayLogIn = false;                                // home has not shown it yet

    enum class DayState { Locked, NextDay, Ready, SecondOpen, Done };        // the next day can come early, once a day
    static DayState StateOf(int day);
    static bool IsReached(int day) { return LogInCount > day; }
    static bool IsInTurn(int day);                                           // nothing waits before it
    static Shop_Pack GiftOf(int day);                                        // with the loan or membership that some days add
    static bool IsCanCollectLogin();                                         // second collections do not count

    static void UnlockNextDay();                                             // it was paid for with a video
    static std::optional<Granted> Collect(int day);                          // the last one begins a new calendar
    static void OnNewDay();

private:
    static constexpr SavedAmount isNextDayUsed{"IsFreeNextDay"};
    static bool IsCollectGift(int day);
    static bool IsCollectGiftX(int day);
    static void ResetGifts();
};

}  // namespace orbitfall
