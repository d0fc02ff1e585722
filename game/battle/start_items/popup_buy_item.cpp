/*
 * Runs a popup that offers one kind of start item, for gems in two pack sizes or singly for a
 * rewarded video. SetPopup picks the item and shows the node; a purchase or a watched video goes
 * through Add, which stores the new count and calls Refresh to redraw. GRUpdate events lead to
 * Refresh too. The waiting flag spans the time from a watched video to EndWaiting and blocks the
 * free button meanwhile.
 */
#include "game/battle/start_items/popup_buy_item.h"

#include <utility>

#include "engine/store/store.h"
#include "game/battle/start_items/panel_items.h"
#include "game/data/game_datas.h"
#include "game/data/price.h"
#include "game/data/stages/stage_datas.h"
#include "game/framework/base/events.h"
#include "game/framework/base/language_manager.h"
#include "game/framework/base/network.h"
#include "game/online/line/ads_caller.h"
#include "game/ui/rewards/data_shop.h"
#include "game/ui/widgets/living_text.h"

namespace orbitfall {

void Popup_BuyItem::Created() { Listen<EventID::GRUpdate>(*this, &Popup_BuyItem::Refresh); }

void Popup_BuyItem::SetPopup(int item, const Call<>& exit) {
    itemIndex = item;
    exit_ = exit;
    waiting = false;
    Fit(*iconItemRenderer, DataShopPack::allSpriteRewards[size_t(Reward::Item0 + item)], 1.9f);
    textInfo->SetText(Say(Key("txt_item_desc_", item)));
    priceOne->SetPrice({.Gems = Stage_Datas::CostItems[0]}, "+1");
    priceMore->SetPrice({.Gems = Stage_Datas::CostItems[1]}, Format("+{0}", addNumber2));
    // The node has to be active first, because Refresh returns at once on an inactive one.
    node.Show();
    Refresh();
}

void Popup_BuyItem::Refresh() {
    if (!node.IsActive()) return;
    Item_Slot::ShowNumber(*boxNumberRenderer, *textNumber, Stage_Datas::GetItemCount(itemIndex));
    btnFree->Get<Sprite>()->look.grey = waiting;
    // During the countdown the label shows the seconds left, so a purchase made then must not
    // overwrite it.
    if (!waiting) {
        StopCountDown(*textLabelCostFree);
        textLabelCostFree->SetText(Format("+1 {0}", Say("txt_items")));
    }
    btnFree->Show(Network::InternetAccess() && AdsCaller::IsRewardedVideoReady() && !GameDatas::IsProVersion());
    Node& more = priceMore->node;
    // The larger pack moves to the middle when the free button beside it is hidden.
    more.SetLocalPosition(Vec2{btnFree->IsShown() ? 2.2f : 0, more.LocalPosition().y});
}

void Popup_BuyItem::Add(int number) {
    Stage_Datas::SetItemCount(itemIndex, SafeSum(Stage_Datas::GetItemCount(itemIndex), number));
    Refresh();
}

void Popup_BuyItem::OnPressedButtonBuyItems(int number) {
    // Any number but 1 is charged at the price of the larger pack.
    if (Pay((number == 1 ? priceOne : priceMore)->price)) Add(number);
}

void Popup_BuyItem::OnPressedButtonFreeItems() {
    if (waiting) return;
    if (!Network::InternetAccess() || !AdsCaller::IsRewardedVideoReady())
        return popupNotice->SetPopup(Say("txt_free"), Say("txt_novideo"));
    AdsCaller::ShowRewardedVideo(AdPos::FreeBooster, {}, {*this, &Popup_BuyItem::OnVideoEnded});
}

void Popup_BuyItem::OnVideoEnded(bool isSeen) {
    if (!isSeen) return;
    // Must be set before Add, whose Refresh reads it to grey the button and leave the label alone.
    waiting = true;
    Add(1);
    CountDown(*textLabelCostFree, reloadTime, {*this, &Popup_BuyItem::EndWaiting})
        .format = [](TimeLeft left) { return Format("{0}s", int(left.seconds)); };
}

void Popup_BuyItem::EndWaiting() {
    waiting = false;
    Refresh();
}

void Popup_BuyItem::OffBoard() {
    // Empties exit_ before running what it held, so a second call does not run the same callback
    // again.
    std::exchange(exit_, {})();
    node.Hide();
}

}  // namespace orbitfall
