/*
 * Runs the event board, where event coins are exchanged for rewards and more coins or the combo
 * can be bought. Refresh lists the rewards on offer, and a pressed row is turned back through
 * offered into an index of eventRewards. That index waits in indexExchange until the popup calls
 * OnBuy with a count. Purchases with money end in OnPaid. A countdown leaves the board when the
 * event is over, and Frame keeps the coin multiplier up to date.
 */
#include "game/meta/daily/events/board_event_season_pass.h"

#include "engine/store/store.h"
#include "engine/time/time.h"
#include "game/data/game_datas.h"
#include "game/data/offers/unasked.h"
#include "game/framework/base/events.h"
#include "game/framework/base/language_manager.h"
#include "game/framework/base/my_library.h"
#include "game/ui/offers/reward_cover.h"
#include "game/ui/rewards/data_shop.h"
#include "game/ui/rewards/iap_manager.h"
#include "game/ui/rewards/resource_bar.h"
#include "game/ui/widgets/living_text.h"

namespace orbitfall {

// --- a row

void TabEventPass::Show(int index) {
    // The index counts in eventRewards, which is not the row number once some rewards are left out
    // of the list.
    const EventRewards& reward = EventPassRules::eventRewards[size_t(index)];
    const int left = EventPassRules::StockLeft(index);
    boxEventReward->SetInfo(DataShopPack::GetBoxSpriteGeneral(reward.kind), DataShopPack::allSpriteRewards[size_t(reward.kind)], 0);
    textNumber->SetText("x" + Resource_Bar::GetLongNumber(reward.number));
    // Class 8 is drawn as five red stars, class 0 as none, and the others take their count from
    // StarsOf.
    const bool isLegendary = reward.starClass == 8;
    stars->count = isLegendary ? 5 : reward.starClass ? EventRewards::StarsOf(reward.starClass) : 0;
    stars->tint = isLegendary ? Colour(0xff7a86u) : White;
    // Stands right after the number, so its text must be set first: a right edge at 0.9 and a
    // label at 1.2 put the stars at 2.4.
    stars->node.SetLocalPosition(Vec2{textNumber->Bounds().max.x + textNumber->node.LocalPosition().x + 0.3f, 0.3f});
    textStock->SetText(Format("{0}: {1}/{2}", Say("txt_stock"), left, reward.stock));
    textStock->look.tint = left ? Colour(0x5fe0b8u) : Colour(0x7c86b8u);
    textPrice->SetText(Format("<size=3>{0}</size>\n<sprite=icon_event_coin> {1}", Say("txt_exchange"), reward.price));
    const bool canExchange = EventPassRules::CanExchange(index, 1);
    btnExchange->name = Key("btn_exchange_", index);
    btnExchange->Get<Sprite>()->picture = &Pictures::Get(canExchange ? "ui_button_green" : "ui_button_slate");
    cover->Show(left == 0);
}

// --- the board

void Board_EventSeasonPass::Created() {
    CountDown(*textTimeEvent, [] { return TimeLeft(SecondsLeft()); }, {*this, &Board_EventSeasonPass::CheckEnd})
        .format = [](TimeLeft left) {
        return "<sprite=icon_time> " + MyLibrary::GetStringTimeSpanNoChar(left);
    };
}

void Board_EventSeasonPass::Shown() {
    Refresh();
    tabs->list->SetPosition({});
    // Unasked::IsDue comes last, so it is asked only late in the event and while the offer has not
    // been made.
    if (isOffered || !IsLate() || !Unasked::IsDue()) return;
    isOffered = true;
    OnPressedButtonBuyMoreEventCoins();
}

void Board_EventSeasonPass::CheckEnd() {
    // Leaves only if the event is really closed, whatever made the countdown call.
    if (!IsOpen()) OnPressedButtonBack();
}

void Board_EventSeasonPass::Frame() {
    if (Time::Real() < nextLook) return;
    nextLook = Time::Real() + 0.5;
    const bool isDouble = IsDoubleTime();
    const int times = CoinTimes();
    // The mark follows the multiplier but the time follows IsDoubleTime, so a multiplier can show
    // without a time beside it.
    objectDouble->Show(times > 1);
    textXEvent->SetText("X" + std::to_string(times));
    textTimeDouble->SetText(isDouble ? MyLibrary::GetStringTimeSpanNoChar(TimeLeft(DoubleSecondsLeft())) : "");
}

void Board_EventSeasonPass::Refresh() {
    textCoinEvent->SetText(Resource_Bar::GetLongNumber(GameDatas::CoinEvent1));
    panelIAP->Show(!IsBuyCombo);
    buttonBuyCombo->Show(!IsBuyCombo);
    offered.clear();
    // Rewards without owners are skipped: if index 1 is left out, row 1 stands for index 2. The
    // list must be complete before SetCount.
    for (int index = 0; index < int(eventRewards.size()); ++index)
        if (EventRewards::HasOwners(eventRewards[size_t(index)])) offered.push_back(index);
    tabs->SetCount(int(offered.size()));
}

// --- what is pressed

void Board_EventSeasonPass::OnPressedButtonBack() {
    // The exchange resets backBoard to the maps, so a return place set by another board counts for
    // one visit.
    Post<EventID::OpenBoard>({std::exchange(backBoard, BoardID::BoardMaps), LoadBoardMode::Single});
}

void Board_EventSeasonPass::OnPressedButtonInfo() {
    popupInfo->SetPopup(Say("txt_event_name"), Say("txt_event_info"));
}

void Board_EventSeasonPass::OnClick(int row) {
    const int index = offered[size_t(row)];
    // A slate button can still be pressed, so the check made for its colour is repeated here.
    if (!CanExchange(index, 1)) return;
    indexExchange = index;
    popupExchange->SetPopup(eventRewards[size_t(index)], StockLeft(index), GameDatas::CoinEvent1, "icon_event_coin",
                            {*this, &Board_EventSeasonPass::OnBuy});
}

// Refreshes even when the exchange is refused, so coins and stock show their present state;
// rewards appear only for a grant.
void Board_EventSeasonPass::OnBuy(int count) {
    const std::optional<Granted> granted = Exchange(indexExchange, count);
    Refresh();
    if (granted) ShowRewards(node, *granted);
}

void Board_EventSeasonPass::OnPressedButtonPack(int pack) {
    const auto& [product, coins] = packs[size_t(pack)];
    IAP_Manager::Buy(node, {.product = product, .pack = {.EventCoins = coins}}, {*this, &Board_EventSeasonPass::OnPaid});
}

void Board_EventSeasonPass::OnPressedButtonCombo() {
    // Carries a deed in place of coins, but ends in the same OnPaid as the packs.
    IAP_Manager::Buy(node, {.product = productOfCombo, .deed = "EventCombo"}, {*this, &Board_EventSeasonPass::OnPaid});
}

void Board_EventSeasonPass::OnPaid(const Granted& granted) {
    // The coin popup is closed first, so that it does not stand open behind the rewards.
    popupBuyEventCoins->node.Hide();
    Refresh();
    ShowRewards(node, granted);
}

}  // namespace orbitfall
