/*
 * Decides whether a rewarded video or an advert between screens may run, and hands it to
 * playVideo, playInterstitial or showOwnCard, each of which may be null. The saved counts and
 * TimeToInterstitialReady link the calls: an advert shown holds the next one back and shifts the
 * choice between the game's own card and a loaded one.
 */
#include "game/online/line/ads_caller.h"

#include <array>

#include "engine/device/device.h"
#include "engine/store/store.h"
#include "engine/time/random.h"
#include "engine/time/time.h"
#include "game/data/game_datas.h"
#include "game/data/game_mode.h"
#include "game/data/offers/purchases.h"
#include "game/data/stages/stage_datas.h"

namespace orbitfall {

static constexpr SavedAmount CountShowInterstitial{"CountShowInterstitial"}, CountEndgameCallInterstitial{"CountEndgameCallInterstitial"};

// --- rewarded videos

std::string AdsCaller::NameOf(AdPos place) {
    // The order must match AdPos, whose value is the index here.
    constexpr std::array names = {"XCoins", "SupplyGift", "Reborn", "OpenBox", "QuestBonus", "XTimeRewards", "FreeGems", "BonusDay", "BattlePass",
                                  "Inrerest", "FreeBooster", "FreeItems", "FreeDevices", "FreeCards", "ShopEnergy", "QuestVideo", "BoardItems",
                                  "BonusOpenBox"};
    return names[size_t(place)];
}

bool AdsCaller::IsSkipRewardedAd() { return VersionControlSystem::PREMIUM() || GameDatas::IsProVersion(); }
bool AdsCaller::CanReward() { return IsSkipRewardedAd() || (Device::isOnline && IsRewardedVideoReady()); }

void AdsCaller::ShowRewardedVideo(AdPos place, const Call<>& onStart, const Call<bool>& onFinish) {
    const bool isSkipped = IsSkipRewardedAd();
    // Three ways out: whoever skips videos gets onStart and then onFinish(true); with no player
    // set there is only onFinish(false); otherwise onStart comes first and the player reports
    // through onFinish.
    if (isSkipped || playVideo) onStart();
    if (isSkipped || !playVideo) return onFinish(isSkipped);
    playVideo(place, onFinish);
}

// --- adverts between screens

bool AdsCaller::HasAdsInterstitial() {
    constexpr double calmStart = 180;
    constexpr int firstTarget = 4;
    return !IsSkipRewardedAd() && !Purchases::IsPaidUser() && Stage_Datas::StageTarget() >= firstTarget &&
           Time::Real() >= calmStart && Time::Real() > TimeToInterstitialReady;
}

static bool MayShowMore() { return CountShowInterstitial <= 999'998; }
static constexpr int targetOfAdverts = 10;
// Counted in real time: an advert at 200 holds the next back until after 230.
static constexpr double pauseOfAdverts = 30;

// The game's own comes first of all, from time to time, and instead of the next ones for those whose membership is over.
bool AdsCaller::IsOwnCardDue(int odds) { return CountShowInterstitial < 1 || Random::Int(0, 101) < odds || CountThroughAds >= 1; }

void AdsCaller::ShowOwnCard(const Call<>& removeAds, const Call<>& onExit) {
    TimeToInterstitialReady = Time::Real() + pauseOfAdverts;
    if (showOwnCard) showOwnCard(removeAds, onExit);
    else onExit();
}

void AdsCaller::PlayInterstitial() {
    // When no advert is loaded, neither the pause nor the count moves, so the next screen may try
    // again at once.
    if (!playInterstitial || !playInterstitial()) return;
    TimeToInterstitialReady = Time::Real() + pauseOfAdverts;
    CountShowInterstitial += 1;
}

void AdsCaller::CallHomeInterstitial(const Call<>& removeAds) {
    constexpr int oddsOfOwn = 20;
    if (!HasAdsInterstitial() || !Device::isOnline || !MayShowMore() || Stage_Datas::StageTarget() < targetOfAdverts) return;
    if (!IsOwnCardDue(oddsOfOwn)) return PlayInterstitial();
    CountShowInterstitial += 1;
    // The own card uses up one of CountThroughAds even when chance picked it.
    CountThroughAds -= 1;
    ShowOwnCard(removeAds, {});
}

void AdsCaller::CallEndgameInterstitial(const Call<>& removeAds, const Call<>& onExit) {
    constexpr int oddsOfOwn = 12;
    if (!HasAdsInterstitial() || !Device::isOnline) return onExit();
    const int target = Stage_Datas::StageTarget();
    const Key keyOfFirst("CROSS_AD", target);
    // Targets 5 and 8 each bring the own card once, and this neither adds to the count of adverts
    // nor flips the alternation below.
    if ((target == 5 || target == 8) && !Store::Get(keyOfFirst, 0)) {
        Store::Set(keyOfFirst, 1);
        return ShowOwnCard(removeAds, onExit);
    }
    // From 0 the first battle gives 1 and may show an advert, the next gives 0 and does not;
    // battles turned away above leave it as it is.
    CountEndgameCallInterstitial = 1 - CountEndgameCallInterstitial;  // after every other battle
    if (CountEndgameCallInterstitial == 1 && MayShowMore() && target >= targetOfAdverts) {
        if (IsOwnCardDue(oddsOfOwn)) {
            CountShowInterstitial += 1;
            CountThroughAds -= 1;
            return ShowOwnCard(removeAds, onExit);
        }
        PlayInterstitial();
    }
    onExit();
}

}  // namespace orbitfall
