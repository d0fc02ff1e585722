/*
 * Shows the popups around a ship on loan: its arrival, its end and the offer to buy it. Rewards
 * that hold a loan are shown first and the loan after them. The offer is one popup used again and
 * again: SetPopup fills it, and OffBoard hides it and reports whether the ship was bought.
 * CheckShowPackTrial picks which ship to offer and when.
 */
#include "game/meta/hangar/loans/loan_popups.h"

#include <algorithm>

#include "engine/draw/text_language.h"
#include "game/data/offers/trial_sale.h"
#include "game/data/offers/unasked.h"
#include "game/data/ships/player_saved_datas.h"
#include "game/data/ships/ship_trial.h"
#include "game/data/ships/unit_rules.h"
#include "game/framework/audio_manager.h"
#include "game/framework/base/language_manager.h"
#include "game/framework/base/my_library.h"
#include "game/meta/hangar/feast/popup_new_player.h"
#include "game/ui/language_text.h"
#include "game/ui/offers/reward_cover.h"
#include "game/ui/rewards/iap_manager.h"
#include "game/ui/screen/home_figures.h"

namespace orbitfall {

// Skins count from 1 at the start rank, and lower ranks get the first one too. If the start rank
// were 2, ranks 1 and 2 would give skin 1 and rank 4 skin 3.
static int SkinOfRank(int rank) { return std::max(rank, Player_Saved_Datas::StartRanks[0]) - Player_Saved_Datas::StartRanks[0] + 1; }

// --- it comes

void Popup_TryShip::SetShipToTry(int id, double seconds) {
    constexpr double day = 86400;
    const bool isDay = seconds == day;
    // Only exactly one day is told as a day; other times are cut to whole minutes, so 1800 seconds
    // give 30 and 90 give 1.
    textTrialTime->SetText(Format("<sprite=icon_time> {0} {1} {2}", Say("txt_trial_time"), isDay ? 1 : int(seconds / 60),
                                  Say(isDay ? "txt_timeday" : "txt_timemin")));
    ShowHomeUnit(*parentTrialShips, id, SkinOfRank(UnitRules::GetRank(id)));
    textName->SetText(UpperCase(UnitRules::GetName(id)));
    rank->Show(UnitRules::GetRank(id));
    textLevel->SetText(LevelText(Format("<color=#ffdf6c>{0}</color>", UnitRules::GetLevel(id))));
    AudioManager::PlayOneShot(AllClipName::Sfx_Flying);
}

void ShowLoan(Node& from, int id, double seconds, const Call<>& onClose) {
    Popup_TryShip& popup = PopupOver<Popup_TryShip>(BoardOf(from), "Boards/Popup_Common/Popup_TryShip");
    popup.SetShipToTry(id, seconds);
    popup.SetPopup({}, onClose);
}

void ShowRewardsAndLoan(Node& from, const Granted& granted, double seconds, const Call<>& onClose) {
    const auto ship = std::ranges::find(granted.items, int(Reward::TryShip), &Granted::Item::kind);
    if (ship == granted.items.end()) return ShowRewards(from, granted, onClose);
    if (granted.items.size() == 1) return ShowLoan(from, ship->id, seconds, onClose);
    // The loan popup opens after this function has returned, so the callback is tied to a
    // component of the board and copies the id, the time and onClose instead of keeping granted.
    // onClose goes on to the loan, so it is not called between the two popups.
    Component& owner = *BoardOf(from).Components().front();
    const auto showLoan = [&owner, id = ship->id, seconds, onClose] { ShowLoan(owner.node, id, seconds, onClose); };
    ShowRewards(from, granted, {owner, showLoan});
}

// --- it goes

void Popup_TrialExpried::SetShipToTry(int id) {
    ShowHomeUnit(*parentTrialShips, id, SkinOfRank(UnitRules::GetRank(id)));
    // This must follow ShowHomeUnit, since it changes the sprites that are there now. Glows are
    // hidden and the rest turns grey.
    for (Sprite* sprite : parentTrialShips->AllBelow<Sprite>()) {
        if (sprite->look.isLight) sprite->node.Hide();
        sprite->look.grey = 1;
    }
    parentTrialShips->opacity = 0.42f;
    textName->SetText(UpperCase(UnitRules::GetName(id)));
}

// --- it can be kept

void Popup_ShipSalePack::SetPopup(int newId, int newRank, const Call<bool>& newOnBuy) {
    // An offer still on screen is closed first, so its own caller hears the result before onBuy
    // and isBought are overwritten.
    if (node.IsShown()) OffBoard();
    idShip = newId;
    rank = newRank;
    onBuy = newOnBuy;
    isBought = false;
    card->SetRank(rank);
    rankMark->Show(rank);
    textLevel->SetText(LevelText(Format("<color=#ffdf6c>{0}</color>", Player_Saved_Datas::MaxLevelPerRanks[size_t(rank)])));
    textName->SetText(UpperCase(Say("txt_unlockship", UnitRules::GetName(idShip))));
    ShowHomeUnit(*parentPlayers, idShip, SkinOfRank(rank));
    const int product = TrialSale::ProductOf(idShip);
    textPrice->SetText(IAP_Manager::GetPriceText(product));
    ShowVipPoints(*btnBuy, IAP_Manager::GetVipPoint(product));
    // FlyToGift leaves the popup at the gift button with scale 0, so place and size are set anew.
    node.SetLocalPosition(Vec2{0, 0});
    node.SetLocalScale(1);
    node.Show();
}

void Popup_ShipSalePack::OnPressedButtonBuy() {
    IAP_Manager::Buy(node, TrialSale::PurchaseOf(idShip, rank), {*this, &Popup_ShipSalePack::OnPaid});
}

void Popup_ShipSalePack::OnPaid(const Granted& granted) {
    isBought = true;
    // The new ship is shown first, then a VIP level if one was reached, then the offer closes. The
    // level is copied because granted is only a reference.
    const auto tellVip = [this, level = granted.vipLevel] {
        if (level <= 0) return End();
        PopupOver<Popup_Notices>(node, &AddNotice).ReachedVip(level, {*this, &Popup_ShipSalePack::End});
    };
    ShowNewUnit(node, idShip, {*this, tellVip});
}

void Popup_ShipSalePack::End() { PlayHide(); }

void Popup_ShipSalePack::OnPressedButtonExit() {
    // A second press during the flight must not start another one.
    if (flying.IsOn()) return;
    if (btnGift && btnGift->IsActive()) flying = Start(FlyToGift());
    else PlayHide();
}

Routine Popup_ShipSalePack::FlyToGift() {
    constexpr int frames = 24;
    const Vec2 from = Vec2(node.Position()), to = Vec2(btnGift->Position());
    // Place and size change by equal steps: at frame 12 the popup is halfway and half as large, at
    // frame 24 it is at the button with scale 0.
    for (int i = 1; i <= frames; ++i) {
        const float share = float(i) / frames;
        node.SetPosition(Mix(from, to, share));
        node.SetLocalScale(1 - share);
        co_await NextFrame();
    }
    OffBoard();
}

void Popup_ShipSalePack::OffBoard() {
    // The callback is taken out before it is called, so it is told once, and an offer that it
    // opens itself keeps its new onBuy. Hiding first keeps SetPopup from closing the old offer
    // again.
    const Call<bool> told = std::exchange(onBuy, {});
    const bool wasBought = isBought;
    node.Hide();
    told(wasBought);
}

// The popup comes unfilled; the caller has to call SetPopup.
Popup_ShipSalePack& LoanOffer(Node& from) {
    return PopupOver<Popup_ShipSalePack>(BoardOf(from), "Boards/Popup_Common/Popup_UnlockShip");
}

bool CheckShowPackTrial::Offer() {
    const std::array<int, 3> ships = TrialManager::GetAllIDShipSalePacks(), ranks = TrialManager::GetAllRankShipSalePacks();
    int& last = oldIndex[size_t(position)];
    for (size_t i = 0; i < ships.size(); ++i) {
        // oldIndex holds the rank last offered at this position, not an index. With 3 stored and
        // ranks 3, 4 and 0, the second ship is offered if its id is above 0.
        if (ships[i] <= 0 || ranks[i] <= 0 || ranks[i] == last) continue;
        // Asked only once there is something to offer. If it is not due, the stored rank stays as
        // it was, so the offer can still come later.
        if (!Unasked::IsDue()) return false;
        last = ranks[i];
        Popup_ShipSalePack& popup = LoanOffer(node);
        popup.btnGift = btnGift;
        popup.SetPopup(ships[i], ranks[i]);
        return true;
    }
    return false;
}

}  // namespace orbitfall
