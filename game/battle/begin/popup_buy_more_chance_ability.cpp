/*
 * Sells ability picks for gems or gives one for a video. SetPopup stores how many picks are
 * already in use, and each gain passes through AddPicks, which raises the shared count in
 * Board_Begin and redraws the popup. A rewarded video also blocks the free button for three
 * seconds.
 */
#include "game/battle/begin/popup_buy_more_chance_ability.h"

#include "game/battle/begin/board_begin.h"
#include "game/data/game_datas.h"
#include "game/data/price.h"
#include "game/framework/base/language_manager.h"
#include "game/framework/base/network.h"
#include "game/online/line/ads_caller.h"
#include "game/ui/widgets/living_text.h"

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
    textGems->SetText(Format("{0}", int(GameDatas::Gems)));
    // Shows only the picks still free: with 5 owned and 2 in use it reads 3.
    textNumber->SetText(Format("{0}", int(Board_Begin::ChanceSelectAbility) - inUse));
    const bool hasVideo = Network::InternetAccess() && AdsCaller::IsRewardedVideoReady() && !GameDatas::IsProVersion();
    iconBtnBuyRendererFree->node.Show(hasVideo);
    // Without a video to offer, the free button is gone and the larger offer moves to the middle.
    priceMore->node.SetLocalPosition(Vec2{hasVideo ? 2.1f : 0, priceMore->node.LocalPosition().y});
}

void Popup_BuyMoreChanceAbility::AddPicks(int picks) {
    Board_Begin::ChanceSelectAbility += picks;
    Refresh();
}

void Popup_BuyMoreChanceAbility::OnPressedButtonBuyItems(int number) {
    // Any number but 1 is charged at the larger offer's price, and picks are added only once Pay
    // succeeds.
    if (Pay((number == 1 ? priceOne : priceMore)->price)) AddPicks(number);
}

void Popup_BuyMoreChanceAbility::OnPressedButtonFreeItems() {
    if (waiting) return;
    // Asked again at the press, since the connection or the video may have gone since the last
    // Refresh.
    if (Network::InternetAccess() && AdsCaller::IsRewardedVideoReady())
        AdsCaller::ShowRewardedVideo(AdPos::FreeBooster, {}, {*this, &Popup_BuyMoreChanceAbility::OnVideo});
    else popupNotice->SetPopup(Say("txt_free"), Say("txt_novideo"));
}

void Popup_BuyMoreChanceAbility::OnVideo(bool isRewarded) {
    if (!isRewarded) return;
    // Must come before waiting is set, because AddPicks calls Refresh, which clears both waiting
    // and the grey look.
    AddPicks(1);
    waiting = true;
    iconBtnBuyRendererFree->look.grey = 1;
    CountDown(*textLabelCostFree, 3, {*this, &Popup_BuyMoreChanceAbility::EndWaiting})
        .format = [](TimeLeft left) { return Format("{0}s", int(left)); };
}

void Popup_BuyMoreChanceAbility::EndWaiting() {
    textLabelCostFree->SetText(onePick);
    iconBtnBuyRendererFree->look.grey = 0;
    waiting = false;
}

void Popup_BuyMoreChanceAbility::OnPressedButtonExit() {
    exit();
    PlayHide();
}

}  // namespace orbitfall
