/*
 * Drives the offer of a membership: it sets the cards to what the player already has and takes him
 * through one of two ways, watching videos or buying. Both ways set `purchased`, play the crest's
 * beat and end in the exit button's handler. OffBoard then hides the popup and passes `purchased`
 * to the caller. The flag is cleared at each showing, so it tells of this showing alone.
 */
#include "game/meta/premium/premium_pack.h"

#include <utility>

#include "engine/draw/text_language.h"
#include "game/data/game_datas.h"
#include "game/framework/audio_manager.h"
#include "game/framework/base/language_manager.h"
#include "game/online/line/ads_caller.h"
#include "game/ui/offers/offer_card.h"
#include "game/ui/offers/reward_cover.h"
#include "game/ui/offers/watch_video.h"
#include "game/ui/rewards/iap_manager.h"
#include "game/ui/widgets/marks.h"

namespace orbitfall {

static constexpr std::string_view priceForever = "$34.99";

static std::string PriceOf(PremiumRules::Pack pack) {
    return pack == PremiumRules::Forever ? std::string(priceForever) : IAP_Manager::GetPriceText(PremiumRules::PurchaseOf(pack).product);
}

void Premium_Pack::Shown() {
    purchased = false;
    Refresh();
}

void Premium_Pack::Refresh() {
    constexpr float lower = -2.6f;  // where nothing stands below
    const bool isForever = GameDatas::IsProVersionActived();
    textHeader->SetText(UpperCase(isForever ? Say("txt_premium") + " " + Say("txt_forever") : Say("txt_premium_header")));
    parentButtons->Show(!isForever);
    // With the buttons hidden, the upper part moves down by 2.6 to fill their place.
    parent->SetLocalPosition(Vec2{0, isForever ? lower : 0});
    // The two cards stand at the same place, so their conditions must stay opposites.
    packVideo->Show(IsFreeByVideos());
    packWeek->Show(!IsFreeByVideos());
    ShowTag(*firstWeek, IsFirstBuyWeekPack() ? "" : Say("txt_firstpurchase"));
    for (const Pack offer : {Week, Month, Forever}) {
        prices[offer]->SetMoney(PriceOf(offer));
        ShowVipPoints(prices[offer]->node, VipPointsOf(offer));
    }
    videos->SetNumbers(VideoCount % VideosForDay, VideosForDay);
    ShowVideo(*btnFree);
}

// --- by videos

// Members watch none: each press would count.
void Premium_Pack::OnPressedButtonFreePremium() {
    if (IsFreeByVideos()) WatchVideo(node, AdPos::ShopEnergy, {*this, &Premium_Pack::OnVideo});
}

void Premium_Pack::OnVideo() {
    const bool isMember = CountVideo();
    // The remainder falls back to 0 with the last video of a round. If five were needed, the fifth
    // would read 0 of 5, so a full bar is shown instead.
    videos->SetNumbers(isMember ? VideosForDay : VideoCount % VideosForDay, VideosForDay);
    if (!isMember) return;
    purchased = true;
    AudioManager::PlayOneShot(AllClipName::Sfx_CollectSupperPower);
    // The video may end after the popup was hidden; then there is nothing to celebrate on.
    if (node.IsActive()) Start(Celebrate());
}

Routine Premium_Pack::Celebrate() {
    crest->Get<Clips>()->Play("Beat");
    co_await RealSeconds(1);
    OnPressedButtonExit();
}

// --- by purchase

void Premium_Pack::OnPressedButtonBuy(int newPack) {
    // Kept because OnPurchased is told what was granted but not which pack was asked for.
    pack = newPack;
    IAP_Manager::Buy(node, PurchaseOf(Pack(pack)), {*this, &Premium_Pack::OnPurchased}, PriceOf(Pack(pack)));
}

void Premium_Pack::OnPurchased(const Granted& paid) {
    purchased = true;
    Granted granted = paid;
    // Works on a copy, so the membership is put first among the rewards shown without changing
    // what the purchase reported.
    if (pack == Forever) granted.items.insert(granted.items.begin(), {Reward::Premium, 0});
    Refresh();
    crest->Get<Clips>()->Play("Beat");
    ShowRewards(node, granted, {*this, &Premium_Pack::Leave});
}

void Premium_Pack::OffBoard() {
    // The callback is taken out before it is called. It may therefore open this popup again and
    // set a new one, which clearing afterwards would wipe out.
    const Call<bool> told = std::exchange(callback, {});
    node.Hide();
    told(purchased);
}

}  // namespace orbitfall
