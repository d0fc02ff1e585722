#include "game/data/offers/premium_rules.h"

#include "engine/store/store.h"
#include "game/data/game_datas.h"
#include "game/data/game_mode.h"
#include "game/data/offers/vip_rules.h"
#include "game/framework/base/events.h"
#include "game/online/line/ads_caller.h"

namespace orbitfall {

static constexpr int day = 86400;
static Pref<int> firstWeek{"IsFirstBuyWeekPack", 0};

void PremiumRules::Extend(double seconds) {
    GameDatas::SetProExpiryDateTime(seconds);
    GameDatas::SetIsCollectPremiumDailyGift(false);
    Post<EventID::UpdatePremium>();
    Post<EventID::GRUpdate>(TypeResource::Energy);
}

bool PremiumRules::IsFreeByVideos() { return VideoCount < MostVideos && !GameDatas::IsProVersion(); }

bool PremiumRules::CountVideo() {
    if (VideoCount >= MostVideos) return false;
    VideoCount += 1;
    if (VideoCount % VideosForDay) return false;
    Extend(day);
    return true;
}

// --- purchases

bool PremiumRules::IsFirstBuyWeekPack() { return VersionControlSystem::PREMIUM() || firstWeek == 1; }
void PremiumRules::BoughtWeek() { firstWeek = 1; }

Purchase PremiumRules::PurchaseOf(Pack pack) {
    if (pack == Week) return {.product = IsFirstBuyWeekPack() ? idWeek : idWeekSale, .pack = {.Premium = 3}, .deed = "PremiumWeek"};
    if (pack == Month) return {.product = idMonth, .pack = {.Premium = 30}};
    return {.pack = {.VipPoint = VipPrices::proForverVipPoint}, .deed = "PremiumForever"};
}

int PremiumRules::VipPointsOf(Pack pack) {
    const Purchase purchase = PurchaseOf(pack);
    return purchase.pack.VipPoint + VipPrices::GetVipPoint(purchase.product);
}

// --- the gift, and the end

bool PremiumRules::IsGiftDue() { return GameDatas::IsProVersion() && !GameDatas::IsCollectPremiumDailyGift(); }

Granted PremiumRules::ClaimGift(int trialDays) {
    if (trialDays > 0) Extend(double(trialDays) * day);
    GameDatas::SetIsCollectPremiumDailyGift(true);
    return Grant(Shop_Pack::PremiumDailyRewards, {.most = 6, .isAnyDrone = true});
}

bool PremiumRules::IsEndUntold() {
    return !GameDatas::IsProVersion() && !GameDatas::CanCollectPremiumGift() && GameDatas::IsPremiumTag();
}

void PremiumRules::TellEnd() {
    constexpr int adverts = 3;
    GameDatas::SetIsPremiumTag(false);
    AdsCaller::CountThroughAds = adverts;
}

}  // namespace orbitfall
