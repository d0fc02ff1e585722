// Videos that are rewarded, and adverts between screens. Members and paying players see none.
#pragma once

#include <string>

#include "engine/scene/signal.h"
#include "game/framework/base/saved_amount.h"

namespace orbitfall {

enum class AdPos {
    XCoins, SupplyGift, Reborn, OpenBox, QuestBonus, XTimeRewards, FreeGems, BonusDay, BattlePass, Inrerest, FreeBooster, FreeItems,
    FreeDevices, FreeCards, ShopEnergy, QuestVideo, BoardItems, BonusOpenBox,
};

// One of our other games; a press leads to its store.
struct CrossAdData {
    std::string adName, adPos, imageSprites, link;
};

class AdsCaller {
public:
    static constexpr SavedAmount CountThroughAds{"CountThroughAds", 0, -1, true};  // coming adverts that give way to the game's own

    // --- of whoever has some; none: there is never one to show
    static inline void (*playVideo)(AdPos place, const Call<bool>& onFinish) = nullptr;
    static inline bool (*playInterstitial)() = nullptr;                            // false: none is loaded
    static inline void (*showOwnCard)(const Call<>& removeAds, const Call<>& onExit) = nullptr;

    static bool IsRewardedVideoReady() { return playVideo; }
    static bool IsSkipRewardedAd();  // the reward is due without a video
    static bool CanReward();         // so, or for one that can be seen now
    static std::string NameOf(AdPos place);
    static void ShowRewardedVideo(AdPos place, const Call<>& onStart, const Call<bool>& onFinish);  // tells whether the reward is due

    // Between two screens. `removeAds` is for whoever wants to be rid of them; the battle's goes on with `onExit`, advert or not.
    static void CallHomeInterstitial(const Call<>& removeAds);
    static void CallEndgameInterstitial(const Call<>& removeAds, const Call<>& onExit);
    static bool HasAdsInterstitial();
    static void ForgetProcess() { TimeToInterstitialReady = 0; }

private:
    static bool IsOwnCardDue(int odds);
    static void ShowOwnCard(const Call<>& removeAds, const Call<>& onExit);
    static void PlayInterstitial();
    static inline double TimeToInterstitialReady = 0;  // in real time
};

}  // namespace orbitfall
