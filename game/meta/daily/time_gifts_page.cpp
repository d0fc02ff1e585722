#include "game/meta/daily/time_gifts_page.h"

#include "engine/time/time.h"
#include "game/data/game_datas.h"
#include "game/framework/base/board.h"
#include "game/framework/base/language_manager.h"
#include "game/framework/base/my_library.h"
#include "game/ui/offers/reward_cover.h"
#include "game/ui/offers/watch_video.h"
#include "game/ui/rewards/box_rewards.h"
#include "game/ui/rewards/data_shop.h"
#include "game/ui/widgets/marks.h"

namespace orbitfall {

// The speed-up is offered a few times a day.
void TimeGiftsPage::Shown() {
    shown = {};
    Refresh();
    if (SpeedUp::IsForever() || SpeedUp::ShowDailyCount >= SpeedUp::mostShowings) return;
    SpeedUp::ShowDailyCount += 1;
    OnPressedButtonXSpeed();
}

void TimeGiftsPage::Frame() {
    if (Time::Real() >= nextLook) Refresh();
}

void TimeGiftsPage::Refresh() {
    nextLook = Time::Real() + 0.5;
    const double seconds = SecondsGathered();
    textTimer->SetText(IsMaxTime() ? Say("txt_timemaximum") : Say("txt_timerewards") + " " + MyLibrary::SecondsToFullString(int(seconds)));
    textTimeMax->SetText(Format("{0}: {1}", Say("txt_time_max"), MyLibrary::SecondsToStringMin(timeMaxRewards())));
    bar->SetAmount(float(seconds / timeMaxRewards()));

    const std::string minute = Say("txt_min");
    const std::string perMinute[] = {Format("{0}/{1}", GetRateCoins(), minute), Format("{0}/{1}", RateDroneExp, minute),
                                     Format("1/{0} {1}", rateItem, minute)};
    for (size_t i = 0; i < rates.size(); ++i) {
        const bool isOpen = GameDatas::PlayerVipLevel() >= rates[i].vipLevel;
        rates[i].text->SetText(isOpen ? perMinute[i] : perMinute[i] + "  " + Say("txt_fromvip", rates[i].vipLevel));
        rates[i].text->look.tint = isOpen ? White : Colour(0xaab6eau);
        rates[i].lock->Show(!isOpen);
    }
    textPriceXSpeed->SetText(SpeedUp::IsForever() ? "X3 " + Say("txt_forever") : SpeedUp::SecondsLeft() > 0
        ? Format("X3 {0} {1}", Say("txt_in"), MyLibrary::GetFullTimeStringNoChar(SpeedUp::SecondsLeft())) : "X3 " + Say("txt_speed"));
    btnXSpeed->Show(!SpeedUp::IsForever());

    const Shop_Pack now = Gathered();
    if (Shop_Pack::GetListIndexRewards(now) != Shop_Pack::GetListIndexRewards(shown) || now.Gcoins != shown.Gcoins) {
        gifts->Show(now);
        if (const Node* items = gifts->TileOf(Reward::Item0)) items->Get<Box_Rewards>()->SetIconSprite(DataShopPack::itemRandomSprite);
    }
    shown = now;
    const bool isMember = GameDatas::IsProVersion(), canDouble = now.Gcoins >= (isMember ? 1 : FewestToDouble);
    textNothing->node.Show(Shop_Pack::GetListIndexRewards(now).empty());
    SetButton(*btnCollect, now.Gcoins > 0 ? "green" : "slate", "txt_collect");
    btnCollect->Show(!isMember || !canDouble);
    btnCollect->SetLocalPosition(Vec2{canDouble ? besideDouble : 0, btnCollect->LocalPosition().y});
    btnCollectX2->Show(canDouble);
    ShowVideo(*btnCollectX2, !isMember);
}

void TimeGiftsPage::CollectGifts(int times) {
    const std::optional<Granted> granted = Collect(times);
    Refresh();
    if (granted) ShowRewards(node, *granted);
}

void TimeGiftsPage::OnPressedButtonCollectGiftsX2() { WatchVideo(node, AdPos::XTimeRewards, {*this, &TimeGiftsPage::CollectDouble}); }

void TimeGiftsPage::OnPressedButtonXSpeed() {
    if (!SpeedUp::IsForever()) popupBuySpeed.In(BoardOf(node)).node.Show();
}

}  // namespace orbitfall
