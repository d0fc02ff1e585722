/*
 * Runs the board that offers energy at a price, for a video, or through premium. The free cell
 * follows SecondsLeft: Refresh colours it, a press starts the video, and GiveFreeEnergy collects
 * when that calls back.
 */
#include "game/meta/packs/supplies/board_shop_energy.h"

#include "engine/draw/text_language.h"
#include "game/framework/base/language_manager.h"
#include "game/framework/base/my_library.h"
#include "game/ui/offers/goods_cell.h"
#include "game/ui/offers/premium_offer.h"
#include "game/ui/offers/watch_video.h"
#include "game/ui/rewards/bonus_effect.h"
#include "game/ui/widgets/living_text.h"
#include "game/ui/widgets/marks.h"

namespace orbitfall {

void Board_ShopEnergy::Shown() {
    // Refresh is also called by the countdown, so the cell turns gold while the board is open.
    Countdown& countdown = CountDown(*free->price->text, &EnergyShopRules::SecondsLeft, {*this, &Board_ShopEnergy::Refresh});
    countdown.format = &MyLibrary::SecondsToString;
    countdown.over = UpperCase(Say("txt_free"));
    premium->Show(!GameDatas::IsProVersion());
    Refresh();
}

void Board_ShopEnergy::Refresh() {
    const bool isReady = SecondsLeft() == 0;
    free->SetButton(isReady ? "gold" : "slate");
    ShowVideo(free->button->node, isReady && !GameDatas::IsProVersion());
}

void Board_ShopEnergy::OnPressedButtonBuyEnergy() {
    if (BuyEnergy()) Sub_EfxGcoinExp::CallEffectStatic(TypeEfxGcoinExp::Energy, bought->node);
}

void Board_ShopEnergy::OnPressedButtonFreeEnergy() {
    // The wait is tested at the press too, apart from the colour.
    if (SecondsLeft() == 0) WatchVideo(node, AdPos::ShopEnergy, {*this, &Board_ShopEnergy::GiveFreeEnergy});
}

void Board_ShopEnergy::GiveFreeEnergy() {
    if (!CollectFreeEnergy()) return;
    Sub_EfxGcoinExp::CallEffectStatic(TypeEfxGcoinExp::Energy, free->node);
    // A new wait has begun, so the countdown is set up afresh, not just the colour.
    Shown();
}

void Board_ShopEnergy::OnPressedButtonBuyPremiumPack() { OfferPremium(node, {*this, &Board_ShopEnergy::OnPremium}); }

// Nothing here is of use to members.
void Board_ShopEnergy::OnPremium(bool) {
    // The argument is ignored; the member state itself decides.
    if (GameDatas::IsProVersion()) OnPressedButtonExit();
}

}  // namespace orbitfall
