/*
 * Keeps a pass board in step with its season and its offer. Showing the board and the end of the
 * countdown both lead to CheckSeason, which settles the season and then calls Refresh; collecting,
 * buying the offer and a premium update go to Refresh directly. Refresh reads the state anew from
 * `pass`, so the board holds no copy of level or progress.
 */
#include "game/meta/passes/pass_board.h"

#include "game/framework/base/events.h"
#include "game/framework/base/language_manager.h"
#include "game/framework/base/my_library.h"
#include "game/ui/offers/reward_cover.h"
#include "game/ui/rewards/iap_manager.h"
#include "game/ui/widgets/living_text.h"

namespace orbitfall {

void PassBoard::Created() {
    Listen<EventID::UpdatePremium>(*this, &PassBoard::Refresh);
    TellSeason(*textTimeReset);
    tracks->onCollected = {*this, &PassBoard::Refresh};
    tracks->onLocked = {*this, &PassBoard::OnPressedButtonOffer};
    offer = AddPassOffer(node, sold, {*this, &PassBoard::Refresh});
}

void PassBoard::TellSeason(Label& label) {
    Countdown& time = CountDown(label, [this] { return TimeLeft(pass.SecondsLeft()); }, {*this, &PassBoard::CheckSeason});
    time.format = [this](TimeLeft left) {
        return Format("<sprite=icon_time> {0} <color=#ffdf6c>{1}</color>",
                      Say(pass.IsSeasonOpen() ? "txt_season_end" : "txt_season_start"),
                      MyLibrary::SecondsToFullString(left));
    };
}

// The first time, it shows the way to the player's level.
void PassBoard::Shown() {
    CheckSeason();
    // The old value of isKnown decides: the first showing waits 0.8 seconds and glides to the
    // level, later ones jump there.
    if (std::exchange(isKnown, true)) tracks->GoToLevel(false);
    else After(0.8f, &PassBoard::OnPressedButtonFocus);
}

void PassBoard::CheckSeason() {
    // Comes first, since the lines below read the season as this check leaves it.
    const std::optional<Granted> left = pass.CheckSeason();
    if (!pass.IsSeasonOpen()) offer->node.Hide();  // it speaks of this season
    Refresh();
    if (left) ShowRewards(node, *left);
}

void PassBoard::Refresh() {
    pass.SetSeenLevel(pass.Level());
    const auto [done, needed] = pass.ToNextLevel();
    // Where nothing more is needed the bar is full, which also avoids a division by zero; 30 of
    // 120 gives 0.25.
    process->SetAmount(needed ? float(done) / float(needed) : 1);
    btnBuyBattlePass->Show(pass.IsSeasonOpen() && !pass.IsVipUnlocked());
    tracks->Refresh();
}

void PassBoard::OnPressedButtonBack() {
    // Uses up the way back: the next return leads to the maps unless another board is set before.
    Post<EventID::OpenBoard>({std::exchange(PassWay::backBoard, BoardID::BoardMaps), LoadBoardMode::Single});
}

void PassBoard::BuildOffer(BoardFoot& foot) {
    constexpr float price = 2.7f;
    Node& sale = Holder(foot.node);
    btnBuyBattlePass = sale;
    Fit(Picture(sale, "icon_vip", {foot.left + 0.6f, 0.06, -0.1}), "icon_vip", 1);
    // A rest of 12 leaves 12 - 2.7 - 1.5 = 7.8 for the heading.
    const float room = foot.Rest() - price - 1.5f;
    Heading(sale, "txt_viprewards", {foot.left + 1.3f + room / 2, 0, -0.1}, {room, 0.8}, 0.52f).look.tint = Colour(0xffdf6cu);
    ButtonEvents& buy = Button(sale, "btn_pass_offer", "ui_button_green", {foot.right - price / 2, 0, -0.1}, {price, 1.34},
                               &PassBoard::OnPressedButtonOffer);
    AddPrice(buy, 0.5f).SetMoney(IAP_Manager::GetPriceText(sold.product));
}

}  // namespace orbitfall
