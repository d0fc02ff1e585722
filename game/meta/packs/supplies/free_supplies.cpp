/*
 * Shows the free pack on an offer card: a row of its rewards and one button whose caption doubles
 * as the countdown. Shown starts the countdown and hands it Refresh as its callback, so the button
 * can change state while the card stays open. A successful collect shows the rewards, then goes
 * through Shown again to set up the next wait.
 */
#include "game/meta/packs/supplies/free_supplies.h"

#include "engine/draw/text_language.h"
#include "game/framework/base/language_manager.h"
#include "game/framework/base/my_library.h"
#include "game/ui/offers/offer_card.h"
#include "game/ui/offers/reward_cover.h"
#include "game/ui/offers/reward_row.h"
#include "game/ui/widgets/marks.h"

namespace orbitfall {

void FreeSupplies::Shown() {
    Countdown& countdown = CountDown(*textTimer, &TimeFreeRewardPack::SecondsLeft, {*this, &FreeSupplies::Refresh});
    countdown.over = UpperCase(Say("txt_collect"));
    countdown.format = [after = Say("txt_free_after")](TimeLeft left) {
        return Format("<size=3.2>{0}</size>\n{1}", after, MyLibrary::SecondsToStringHHMMSS(left));
    };
    Refresh();
}

void FreeSupplies::Refresh() {
    const bool isReady = IsTimeAdsReady();
    allBoxRewards->Show(Cards());
    collect->node.Get<Sprite>()->picture = &Pictures::Get(isReady ? "ui_button_gold" : "ui_button_slate");
    ShowDot(collect->node, isReady);
}

void FreeSupplies::OnCollect() {
    // An empty grant ends the press here, with no reward screen and no new countdown.
    const Granted granted = Collect();
    if (granted.items.empty()) return;
    ShowRewards(node, granted);
    Shown();
}

FreeSupplies& AddFreeSupplies(Node& under, At at) {
    constexpr int gold = 4;
    Node& node = AddOfferCard(under, at, FreeSupplies::Size, gold, "txt_free_supplies", {-1.7f, -0.3f}).node;
    FreeSupplies& supplies = node.Add<FreeSupplies>();
    supplies.allBoxRewards = AddRewardRow(node, {-4.86, -0.32, -0.1}, 6.5f, 1.5f);
    supplies.collect = Button(node, "btn_collect_supplies", "ui_button_gold", {3.36, -0.26, -0.1}, {3, 1.4}, &FreeSupplies::OnCollect);
    // The caption sits on the button itself, so the countdown that Shown starts on it is the
    // button's text.
    supplies.textTimer = Caption(*supplies.collect, "", 0.5f);
    return supplies;
}

}  // namespace orbitfall
