/*
 * Shows the packs of the week as a column of cards and closes when none is left. Refresh is the
 * centre: it runs at opening, when the week steps on, and after the rewards of a purchase, and it
 * matches cards to packs. Frame then slides the cards to the rows that Refresh left them in.
 */
#include "game/meta/packs/popup_week_sales.h"

#include <algorithm>
#include <cmath>

#include "game/meta/packs/pack_button.h"
#include "game/ui/offers/reward_cover.h"
#include "game/ui/rewards/iap_manager.h"

namespace orbitfall {

constexpr float cardHeight = 3.72f, cardStep = 3.96f;

void Popup_WeekSales::Shown() {
    // Refresh must come first, since PlaceOf depends on countPacks. Placing the cards at once
    // spares them a slide at the opening.
    Refresh();
    for (int i = 0; i < NumberSlots; ++i) allWeeklyPacks[size_t(i)]->node.SetLocalPosition(Vec2{0, PlaceOf(i)});
    Start(ShowExit());
    Start(Watch());
}

// It asks to be looked at, for a moment.
Routine Popup_WeekSales::ShowExit() {
    btnExit->Hide();
    co_await RealSeconds(2);
    btnExit->Show();
}

Routine Popup_WeekSales::Watch() {
    while (true) {
        co_await RealSeconds(1);
        if (StepWeek()) Refresh();
    }
}

void Popup_WeekSales::Refresh() {
    const std::vector<Pack> packs = Weeklies();
    countPacks = int(packs.size());
    // The cells keep their packs, so that the others close the gap of the one that goes.
    std::ranges::stable_partition(allWeeklyPacks, [&](const Own<Pack_Button>& cell) {
        return std::ranges::any_of(packs, [&](const Pack& pack) { return pack.idPack == cell->pack.idPack; });
    });
    // With cards A, B, C and packs A, C left, the order is now A, C, B: C moves up a row and B is
    // hidden. Packs are given out by position, so this holds while Weeklies keeps its order, and
    // it must not return more than NumberSlots, as Frame counts to countPacks.
    for (int i = 0; i < NumberSlots; ++i) {
        if (i < countPacks) allWeeklyPacks[size_t(i)]->SetInfo(packs[size_t(i)]);
        else allWeeklyPacks[size_t(i)]->node.Hide();
    }
    if (countPacks == 0) PlayHide();
}

// Centres the column on 0: three cards stand at 3.96, 0 and -3.96, two at 1.98 and -1.98.
float Popup_WeekSales::PlaceOf(int row) const { return cardStep * (float(countPacks - 1) / 2 - float(row)); }

void Popup_WeekSales::Frame() {
    for (int i = 0; i < countPacks; ++i) {
        Node& cell = allWeeklyPacks[size_t(i)]->node;
        const float now = cell.LocalPosition().y, way = PlaceOf(i) - now;
        // Goes a fifth of the remaining way each frame, so 3.96 shrinks to about 3.17 after one.
        // Such steps never quite arrive, hence the jump once less than 0.01 is left.
        cell.SetLocalPosition(Vec2{0, std::fabs(way) < 0.01f ? PlaceOf(i) : now + way * 0.2f});
    }
}

void Popup_WeekSales::OnBuy(const Pack& pack) { IAP_Manager::Buy(node, pack.Order(), {*this, &Popup_WeekSales::OnPurchased}); }

void Popup_WeekSales::OnPurchased(const Granted& granted) { ShowRewards(node, granted, {*this, &Popup_WeekSales::Refresh}); }

static void BuildWeekSales(Node& node) {
    Popup_WeekSales& popup = node.Add<Popup_WeekSales>();
    node.layer = InterfaceLayer;
    Cover(node, Ink.Faded(0.86f), 1);
    Node& panel = Holder(node);
    TitleRibbon(panel, "txt_shop_weekly", {0, 7.2, -0.2}, 6.4f);
    popup.btnExit = Button(panel, "btn_exit", "ui_close", {4.6, 7.34, -0.3}, {}, &PopupPanel::OnPressedButtonExit).node;
    AddClock(panel, {0, 5.8, -0.2}, &GiftPackRules::WeekSecondsLeft, 1.1f);
    Node& cells = Holder(panel, {0, -1.42});
    // The cards start on top of each other; Shown spreads them once the number of packs is known.
    for (Own<Pack_Button>& cell : popup.allWeeklyPacks) {
        cell = AddPackButton(cells, {0, 0}, {10.36f, cardHeight});
        cell->callback = {popup, &Popup_WeekSales::OnBuy};
    }
    AddHideForToday(panel, {0, -8.38, -0.2}, GiftPackRules::WeekSale);
    AddPopupClips(node, panel);
}

void AddWeekSales() { Templates::Add(std::string(GiftPackRules::popups[GiftPackRules::WeekSale]), BuildWeekSales); }

}  // namespace orbitfall
