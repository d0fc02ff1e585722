#pragma once

#include <array>

#include "game/framework/base/saved_amount.h"

namespace orbitfall {

// What the shop offers with gems, for every screen that sells some: a bonus that comes and goes, and two limited series of packs.
class GemShopRules {
public:
    static constexpr SavedAmount IsPaid{"IS_PAID_GEMPACK"};  // the player has bought gems for money

    // --- the bonus: on for some days, off for some, and over at the next purchase
    static bool IsFirstPurchase();
    static double BonusSecondsLeft();
    static void EndFirstPurchase();
    static float FirstPurchaseAmount();  // the factor while it is on
    static int WithBonus(int gems) { return IsFirstPurchase() ? int(float(gems) * FirstPurchaseAmount()) : gems; }
    static void CountPurchase();         // gems were bought for money

    // --- packs of which only a few are sold, in a limited time that begins when the player first sees them
    struct Special {
        const char *start, *bought;
        int stock;
        double seconds;

        int Left() const;
        double SecondsLeft() const;      // 0: over, or never begun
        void CountPurchase() const;
    };
    static constexpr std::array<Special, 2> specials{{{"TIME_PURCHASE_LIMIT", "CountPurchaseSpecialPacks", 2, 30 * 86400},
                                                      {"TIME_PURCHASE_LIMIT2", "CountPurchaseSpecialPacks2", 1, 5 * 3600}}};
    static bool IsHasFirstSpecialPacks();
    static bool IsCheckFirstSpecialPacks();  // these two begin the time of their packs
    static bool IsCheckSaleSpecialPacks();
    static void DailyReset();

private:
    static constexpr SavedAmount IsHasSalePacks{"IsHasSalePacks"};  // today's sale has begun
    static float GetRandomLifeTimeSaleGemPacks();
    static void SetActive(bool on);
};

}  // namespace orbitfall
