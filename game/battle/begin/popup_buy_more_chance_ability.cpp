#include "game/battle/begin/popup_buy_more_chance_ability.h"

#include "game/battle/begin/board_begin.h"
#include "game/data/game_datas.h"
#include "game/data/price.h"
#include "game/framework/base/language_manager.h"
#include "game/framework/base/network.h"
#include "game/online/line/ads_caller.h"

namespace orbitfall {

void Popup_BuyMoreChanceAbility::Created() { Listen<EventID::GRUpdate>(*this, &Popup_BuyMoreChanceAbility::Refresh); }

void Popup_BuyMoreChanceAbility::SetPopup(int picksInUse, const Call<>& exitAction) {
    inUse = picksInUse;
    exit = exitAction;
    node.Show();
    Refresh();
}

void Popup_BuyMoreChanceAbility::Refresh() {
    waiting = false;
    iconBtnBuyRendererFree->look.grey = 0;
    iconBtnBuyRenderer->look.grey = GameDatas::Gems < CostItems[0] ? 1.f : 0.f;
    iconBtnBuyRenderer2->look.grey = GameDatas::Gems < CostItems[1] ? 1.f : 0.f;
    textGems->SetText(Format("{0}", int(GameDatas::Gems)));
    textNumber->SetText(Format("{0}", int(Board_Begin::ChanceSelectAbility) - inUse));
    const bool hasVideo = Network::InternetAccess() && AdsCaller::IsRewardedVideoReady() && !GameDatas::IsProVersion();
    btnFree->Show(hasVideo);
    btnBuy2->SetLocalPosition(Vec2{hasVideo ? 2.1f : 0, btnBuy2->LocalPosition().y});
}

void Popup_BuyMoreChanceAbility::AddPicks(int picks) {
    Board_Begin::ChanceSelectAbility += picks;
    Refresh();
}

void Popup_BuyMoreChanceAbility::OnPressedButtonBuyItems(int number) {
    if (Pay({.Gems = CostItems[number != 1]})) AddPicks(number == 1 ? 1 : addNumber2);
    else popupIAP.In(node)->node.Show();
}

void Popup_BuyMoreChanceAbility::OnPressedButtonFreeItems() {
    if (waiting) return;
    if (Network::InternetAccess() && AdsCaller::IsRewardedVideoReady())
        AdsCaller::ShowRewardedVideo(AdPos::FreeBooster, {}, {*this, &Popup_BuyMoreChanceAbility::OnVideo});
    else popupNotice->SetPopup(LanguageManager::GetText("txt_free"), LanguageManager::GetText("txt_novideo"));
}

void Popup_BuyMoreChanceAbility::OnVideo(bool isRewarded) {
    if (!isRewarded) return;
    AddPicks(1);
    waiting = true;
    iconBtnBuyRendererFree->look.grey = 1;
    counter.Stop();
    counter = Start(IECounter());
}

Routine Popup_BuyMoreChanceAbility::IECounter() {
    for (int left = 3; left > 0; --left) {
        textLabelCostFree->SetText(Format("{0}s", left));
        co_await RealSeconds(1);
    }
    textLabelCostFree->SetText(onePick);
    iconBtnBuyRendererFree->look.grey = 0;
    waiting = false;
}

void Popup_BuyMoreChanceAbility::OnPressedButtonExit() {
    exit();
    PlayHide();
}

}  // namespace orbitfall
