// The player's currencies and premium membership. Whoever changes a currency posts the resources-changed event.
//   GameDatas::Gems -= price;
#pragma once

#include "game/framework/base/date_time.h"
#include "game/framework/base/saved_amount.h"

namespace orbitfall {

class GameDatas {
    static void CountSpentGems(int before, int after);

public:
    static bool IsEverythingUnlocked();  // a switch of developers' builds
    static inline bool unlock = false, fixedStagePlay = false;
    static inline bool isAdmin = false;
    static void ForgetProcess();  // what is chosen but not saved, as after a restart

    static constexpr SavedAmount Gems{"Gems", 500, 100000, false, &CountSpentGems};
    static constexpr SavedAmount Coins{"GCoins", 68999, 1000000, true};
    static constexpr SavedAmount Energy{"Energy", 250};
    static constexpr SavedAmount WingCoins{"WingCoins", 0, 999999};
    static constexpr SavedAmount KeyCount0{"KeyCount0"}, KeyCount1{"KeyCount1"}, KeyCount2{"KeyCount2"};
    static constexpr SavedAmount OverDrive{"OverDrive", 3};
    static constexpr SavedAmount StarCount{"StarCount", 0, 8888};
    static constexpr SavedAmount TimeRewards = SavedAmount("TimeRewards").UpTo(100'000);
    static constexpr SavedAmount CoinEvent1{"CoinEvent1"};
    static constexpr SavedAmount VipPoints{"VipPoints"};
    static constexpr SavedAmount ArenaPoints{"ArenaPoints"}, CampaignPoints{"CampaignPoints"};
    static constexpr SavedAmount ArenaMedal{"ArenaMedal"}, PvPMedal{"PvPMedal"};

    static bool IsCollectPremiumDailyGift();
    static void SetIsCollectPremiumDailyGift(bool on);
    static bool IsPremiumTag();
    static void SetIsPremiumTag(bool on);
    static bool CanCollectPremiumGift();
    static void SetCanCollectPremiumGift(bool on);

    static int PlayerVipLevel() { return GetVipLevel(VipPoints); }
    static int GetVipLevel(int vipPoints);
    static int GetStarCount();       // counts them anew, and saves the sum
    static double GetInstallDays();
    static bool IsHasGiftLanguages();
    static bool IsCountryPremium();

    // --- premium membership: free, until a date, or for ever
    static bool IsProVersion();
    static bool IsProVersionActived();   // for ever
    static bool IsPremiumExpired();
    static TimeSpan GetProExpiryDateTime();
    static void ClearPremium();
    static void SetProExpiryDateTime(double addSeconds);         // added to what is left; 0 or less: for ever
    static void SetProExpiryDateTimeFromNow(double addSeconds);  // whatever was left is gone
};

}  // namespace orbitfall
