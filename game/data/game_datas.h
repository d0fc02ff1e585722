// The player's currencies, settings and premium membership. Whoever changes a currency posts the resources-changed event.
//   GameDatas::Gems -= price;
#pragma once

#include <algorithm>
#include <limits>

#include "game/framework/base/date_time.h"

namespace orbitfall {

// What a player owns stops at the largest number instead of turning into a debt.
constexpr int SafeSum(int64_t a, int64_t b) {
    using Limits = std::numeric_limits<int>;
    return int(std::clamp<int64_t>(a + b, Limits::min(), Limits::max()));
}

// A saved number that is used like a plain one. Most never go below 0.
class SavedAmount {
public:
    constexpr SavedAmount(const char* key, int fallback = 0, int developer = -1, bool mayBeNegative = false, void (*changed)(int, int) = nullptr)
        : key(key), fallback(fallback), developer(developer), mayBeNegative(mayBeNegative), changed(changed) {}
    operator int() const;
    const SavedAmount& operator=(int value) const;
    const SavedAmount& operator+=(int more) const { return *this = SafeSum(*this, more); }
    const SavedAmount& operator-=(int less) const { return *this = SafeSum(*this, -int64_t(less)); }

private:
    const char* key;
    int fallback, developer;  // the default of developers' builds; -1: the same
    bool mayBeNegative;
    void (*changed)(int before, int after);
};

class GameDatas {
    static void CountSpentGems(int before, int after);
    static void SetResolution(int before, int level);

public:
    static constexpr int cheatTutIndex = 6, cheatPlayerCards = 2000, cheatDroneCards = 2000, cheatDroneExp = 2300000, cheatStageUnlocked = 249, cheatZoneUnlocked = 24;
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
    static constexpr SavedAmount TimeRewards{"TimeRewards"};
    static constexpr SavedAmount CoinEvent1{"CoinEvent1"};
    static constexpr SavedAmount VipPoints{"VipPoints"};
    static constexpr SavedAmount ArenaPoints{"ArenaPoints"}, CampaignPoints{"CampaignPoints"};
    static constexpr SavedAmount ArenaMedal{"ArenaMedal"}, PvPMedal{"PvPMedal"};

    static constexpr SavedAmount TypeControl{"ControlType", 1, -1, true};               // 0 centre, 1 offset
    static constexpr SavedAmount UILeftRight{"UILeftRight", 0, -1, true};               // the side of the battle buttons
    static constexpr SavedAmount AutoChangePlayer{"AutoChangePlayer", 1, -1, true};     // lifting the finger swaps the ships
    static constexpr SavedAmount AutoChangePosition{"AutoChangePosition", 0, -1, true};
    static constexpr SavedAmount GraphicsLevel{"GraphicsLevel", 5, -1, false, &SetResolution};  // 0 to 5
    static constexpr float percentGraphics[] = {0.5f, 0.6f, 0.7f, 0.8f, 0.9f, 1};
    static float RenderScale() { return percentGraphics[std::clamp<int>(GraphicsLevel, 0, 5)]; }

    static constexpr SavedAmount Compensation{"Compensation"};
    static constexpr SavedAmount CountThroughAds{"CountThroughAds", 0, -1, true};
    static constexpr SavedAmount LastArenaPoints{"LastArenaPoints", -1, -1, true};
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
