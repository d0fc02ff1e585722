// Premium membership: how one becomes a pilot with it, and what it brings every day.
#pragma once

#include "game/data/grant.h"
#include "game/data/offers/purchases.h"
#include "game/framework/base/saved_amount.h"

namespace orbitfall {

class PremiumRules {
public:
    // Whoever has become a member may take today's gift. 0 seconds or less: for ever.
    static void Extend(double seconds);

    // --- by videos: every tenth one brings a day, twice in a player's life
    static constexpr int VideosForDay = 10, MostVideos = 20;
    static constexpr SavedAmount VideoCount{"PREMIUM_VIDEO_COUNT"};
    static bool IsFreeByVideos();
    static bool CountVideo();               // one was watched; true: it was a tenth one

    // --- by purchase
    enum Pack { Week, Month, Forever };
    static constexpr int idWeekSale = 22, idWeek = 23, idMonth = 24;  // the first week has a product of its own
    static bool IsFirstBuyWeekPack();       // it was bought
    static void BoughtWeek();
    static Purchase PurchaseOf(Pack pack);
    static int VipPointsOf(Pack pack);

    // --- the daily gift
    static bool IsGiftDue();
    static Granted ClaimGift(int trialDays = 0);  // with so many days of membership

    // --- its end, told once
    static bool IsEndUntold();
    static void TellEnd();
};

}  // namespace orbitfall
