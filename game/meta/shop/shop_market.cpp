#include "game/meta/shop/shop_market.h"

#include "engine/draw/text_language.h"
#include "game/data/game_datas.h"
#include "game/framework/base/events.h"
#include "game/framework/base/language_manager.h"
#include "game/framework/base/my_library.h"
#include "game/framework/gestures_manager.h"
#include "game/meta/packs/supplies/unboxing_box_device.h"
#include "game/meta/shop/shop_goods.h"
#include "game/ui/offers/watch_video.h"
#include "game/ui/rewards/bonus_effect.h"
#include "game/ui/rewards/data_shop.h"
#include "game/ui/rewards/resource_bar.h"
#include "game/ui/ways.h"
#include "game/ui/widgets/living_text.h"

namespace orbitfall {

void Board_BigShop::Created() { Listen<EventID::NewDay>(*this, &Board_BigShop::ShowCost); }

void Board_BigShop::Shown() {
    isVideoBox = {};
    ResetShop(reset());
    for (int cell = 0; cell < Cells; ++cell) ShowCell(cell);
    ShowCost();
    textGroup1->SetText(UpperCase(Say("txt_items") + ", " + Say("txt_energy")));
    CountDown(*textTimer, &BigShopRules::SecondsLeft, {*this, &Board_BigShop::OnTimer}).format = &MyLibrary::SecondsToStringHHMMSS;
    const bool isForCards = ShopWay::backBoard == BoardID::BoardPlayers || ShopWay::backBoard == BoardID::BoardDrones;
    scrollView->SetPosition({0, isForCards ? scrollView->GetBottom() : 0, 0});
    if (ShopWay::backBoard == BoardID::BoardDevices) Start(FocusDevice());
}

// --- what is there

static int RankOfGoods(int kind) {
    if (Reward::IsDevice(kind)) return kind - Reward::DeviceC;
    if (Reward::IsCards(kind)) return 3;
    return kind == Reward::Energy ? 4 : kind == Reward::WingCoins ? 2 : 1;
}

void Board_BigShop::ShowCell(int index) {
    Offer& offer = shown[size_t(index)] = GetOffer(index / Places, index % Places);
    offer.isVideo |= isVideoBox[size_t(index)];
    GoodsCell& cell = *cells[size_t(index)];
    const bool isSoldOut = !offer.Left();
    const std::string icon = offer.id ? DataShopPack::IconOf(offer.kind, offer.id)
                                      : std::string(DataShopPack::allSpriteRewards[size_t(offer.kind)]);
    const std::string off = Say("txt_off", offer.percentOff);
    cell.Show({.picture = icon,
               .rank = RankOfGoods(offer.kind),
               .amount = "x" + Resource_Bar::GetLongNumber(offer.amount),
               .note = Format("{0}: {1}/{2}", Say("txt_stock"), offer.Left(), offer.maxStock),
               .tag = offer.IsFree() ? "" : off,
               .isCards = Reward::IsCards(offer.kind)});
    cell.price->SetPrice(offer.price);
    if (isSoldOut) cell.price->price = {};  // a press shows where more comes from
    cell.SetButton(isSoldOut ? "slate" : offer.IsFree() ? "gold" : "green");
    cell.SetSoldOut(isSoldOut);
    ShowVideo(cell.button->node, offer.isVideo && !isSoldOut && !GameDatas::IsProVersion());
}

void Board_BigShop::ShowCost() {
    const std::string free = GetResetCost() ? "" : "  " + UpperCase(Say("txt_free"));
    costReset->plate = free.empty() ? "ui_button_blue" : "ui_button_gold";
    costReset->SetPrice({.Gems = GetResetCost()}, Say("text_reset") + free);
}

void Board_BigShop::OnTimer() {
    if (!reset()) return;
    ResetShop(true);
    drawing = Start(Redraw());
}

// The next one's price can be read at once, and is asked for when all is there: hasty taps must not pay it.
void Board_BigShop::OnPressedButtonResetShop() {
    if (drawing.IsOn() || !BuyReset()) return;
    costReset->plate = "ui_button_blue";
    costReset->SetMoney(GemText(GetResetCost()), Say("text_reset"));
    drawing = Start(Redraw());
}

Routine Board_BigShop::Redraw() {
    constexpr float pause = 0.05f;
    constexpr int halfWay = 2;  // then the other side is seen
    isVideoBox = {};
    for (int cell = 0; cell < Cells + halfWay; ++cell) {
        if (cell < Cells) cells[size_t(cell)]->clips->Play("Flip");
        if (cell >= halfWay) ShowCell(cell - halfWay);
        co_await RealSeconds(pause);
    }
    ShowCost();
    GesturesManager::Instance()->LetGo(scrollView->node);  // what a finger came down on may be gone
}

// --- what is bought

void Board_BigShop::OnClickBuy(int cell) {
    if (drawing.IsOn()) return;
    asked = shown[size_t(cell)];
    if (!asked.Left()) btnResetAnim->Play("Pop");
    else if (asked.group == Devices) AskForBox();
    else Take();
}

void Board_BigShop::AskForBox() {
    std::string ranks;
    const std::span<const int> rates = asked.DeviceRates();
    for (int rank = 0; rank < int(rates.size()); ++rank)
        if (rates[size_t(rank)]) ranks += (ranks.empty() ? "" : ",") + Device_Get_Data::GetStringRank(rank);
    Fit(*iconPopupDevice, DataShopPack::allSpriteRewards[size_t(asked.kind)], 2.2f);
    const std::string cost = Format("{0} <sprite=icon_gem> {1}", Say("txt_buy"), Resource_Bar::GetLongNumber(asked.price.Gems));
    popupConfirmBuy->SetPopup(Say("txt_buydevice"),
                              Format("<color=green>x{0}</color> {1}\n<size=5.5><color=green>{2}</color></size>", asked.amount,
                                     Say("txt_infodevicepack"), ranks),
                              {*this, &Board_BigShop::Take});
    textPopupCost->SetText(UpperCase(asked.IsFree() ? Say("txt_free") : cost));
}

void Board_BigShop::Take() {
    constexpr AdPos places[] = {AdPos::FreeItems, AdPos::FreeDevices, AdPos::FreeCards};
    if (asked.isVideo) WatchVideo(node, places[asked.group], {*this, &Board_BigShop::Give});
    else Give();
}

void Board_BigShop::Give() {
    const std::optional<Granted> granted = Buy(asked);
    if (!granted) return;
    const int index = asked.group * Places + asked.place;
    GoodsCell& cell = *cells[size_t(index)];
    isVideoBox[size_t(index)] = asked.IsFree() && GetOffer(asked.group, asked.place).bought;  // unless it was filled anew meanwhile
    ShowCell(index);
    if (asked.group == Devices) return OpenBox(*granted);
    cell.Jump(asked.amount);
    if (asked.kind == Reward::Energy) Sub_EfxGcoinExp::CallEffectStatic(TypeEfxGcoinExp::Energy, cell.node);
}

void Board_BigShop::OpenBox(const Granted& granted) {
    std::vector<gear::Device> devices;
    for (const Granted::Item& item : granted.items)
        devices.emplace_back(item.id, Device_Saved_Data::DeviceLevelDefault, item.kind - Reward::DeviceC, -1);
    unboxing->SetDevice(asked.kind - Reward::DeviceC, devices);
}

// --- for who comes to look for devices

Routine Board_BigShop::FocusDevice() {
    constexpr int rise = 10, flashes = 2;
    co_await RealSeconds(0.05f);
    for (int frame = 1; frame <= 2 * rise * flashes; ++frame) {
        const float flash = 0.05f * float(rise - std::abs(frame % (2 * rise) - rise));
        for (Sprite* sprite : headers[Devices]->AllBelow<Sprite>()) sprite->look.flash = flash;
        co_await NextFrame();
    }
}

}  // namespace orbitfall
