/*
 * Builds and runs the popups of the special packs, one template for each offer. Opening one fills
 * in prices and rewards and starts a watch on its time; a press goes through IAP_Manager to
 * OnPurchased, then to the rewards, and closing those hides the popup. isBought ties the two paths
 * together: once it is set, the watch leaves the closing to the rewards. The beginner's pack
 * differs in having a moving ship, two prices and a new unit shown at the end.
 */
#include "game/meta/packs/gift_pack.h"

#include "engine/store/store.h"
#include "game/framework/audio_manager.h"
#include "game/framework/base/language_manager.h"
#include "game/meta/hangar/feast/popup_new_player.h"
#include "game/meta/packs/pack_button.h"
#include "game/online/line/game_analyser.h"
#include "game/ui/offers/reward_cover.h"
#include "game/ui/rewards/iap_manager.h"
#include "game/ui/screen/home_figures.h"

namespace orbitfall {

// --- the ship

void DemoPlayer::Shown() { turns = Start(Alternate(false)); }

// True skips the entrance and goes straight to the Super clip. After that the clips swap every 5
// seconds of real time without end, until the routine is stopped.
Routine DemoPlayer::Alternate(bool isSuper) {
    constexpr float pause = 5;
    if (!isSuper) {
        co_await anim->Played("Appear");
        co_await RealSeconds(pause);
    }
    for (;; isSuper = !isSuper) {
        anim->Play(isSuper ? "Super" : "Normal");
        co_await RealSeconds(pause);
    }
}

// A press during the entrance is ignored: the Super clip does not move the body, so cutting in
// could leave the ship short of its place. The old routine stops before the new one starts, or two
// loops would drive the same clips.
void DemoPlayer::OnPressedButtonPlaySuper() {
    if (anim->Playing() == "Appear") return;
    AudioManager::PlayOneShot(AllClipName::Sfx_Transform8);
    turns.Stop();
    turns = Start(Alternate(true));
}

static void BuildDemo(Node& panel, int ship, At at, float scale) {
    Node& node = Holder(panel, at);
    DemoPlayer& demo = node.Add<DemoPlayer>();
    ButtonEvents& press = Button(node, "btn_super", "white", {0, 0}, {4.4f, 3.6f}, &DemoPlayer::OnPressedButtonPlaySuper);
    // Unseen, it still gives the ship an area to press.
    press.node.Get<Sprite>()->look.tint.a = 0;
    Node& body = Holder(node);
    demo.ship = AddHomeShip(body, ship, {0, 0}, scale, 1);
    Sprite& power = Picture(body, "fx_flare", {0, 0, 0.3}, {6, 6});
    power.look.isLight = true;
    power.look.tint = Gold;
    demo.anim = node.Add<Clips>();
    demo.anim->isRealTime = true;
    // The flare and the scale are set back here too, for the popup may open again after it closed
    // in the middle of Super.
    demo.anim->Add("Appear", 0.7f)
        .Fade(power.node, {{0, 0}})
        .Move(body, {{0, {0, -9}}, {0.7f, {0, 0}, Ease::OutBack}})
        .Scale(body, {{0, 1}});
    // Super ends at scale 1.18 and flare 0.7, just where Normal begins, so changing one end means
    // changing the other.
    demo.anim->Add("Super", 0.5f)
        .Scale(body, {{0.01f, 1}, {0.2f, 1.3f, Ease::OutQuad}, {0.5f, 1.18f, Ease::InOutSine}})
        .Fade(power.node, {{0.01f, 0}, {0.2f, 1}, {0.5f, 0.7f}});
    demo.anim->Add("Normal", 0.5f).Scale(body, {{0.01f, 1.18f}, {0.5f, 1, Ease::InOutSine}}).Fade(power.node, {{0.01f, 0.7f}, {0.5f, 0}});
}

// --- the pack

void Gift_Pack::Shown() {
    GameAnalyser::LogEventShowPack(PackOffer(packIndex));
    const Pack pack = GetSpecial(packIndex);
    parentRewards->Show(pack.content);
    burst->Show(pack.content.multipleBonus * 100);
    for (int i = 0; i < int(prices.size()); ++i) {
        // The row number matters for the beginner's pack alone, where row 1 asks for the other
        // order. Without premium days the second label stays empty, as it was built.
        const Purchase order = OrderOf(i);
        const Price& price = prices[size_t(i)];
        price.textPrice->SetText(IAP_Manager::GetPriceText(order.product));
        ShowVipPoints(*price.button, IAP_Manager::GetVipPoint(order.product));
        if (order.pack.Premium > 0)
            price.textAddPremium->SetText(
                Format("+{0} {1} {2}", order.pack.Premium, LanguageManager::GetCounted("txt_loginfordays", order.pack.Premium), Say("txt_premium")));
    }
    // Must come before Watch starts, which reads it once the time is over.
    isBought = false;
    Start(Watch());
}

// Looks once a second, so the end is noticed up to a second late. The pack is reset even if it was
// bought; only the hiding is left out then.
Routine Gift_Pack::Watch() {
    while (!IsTimeSpecExpired(packIndex)) co_await RealSeconds(1);
    ResetSpecPack(packIndex);
    if (!isBought) PlayHide();
}

// Logged before the purchase begins, so the event counts presses and not sales.
void Gift_Pack::OnPressedButtonBuy(int price) {
    if (isBought) return;
    GameAnalyser::LogEventClickBuyPack(PackOffer(packIndex));
    IAP_Manager::Buy(node, OrderOf(price), {*this, &Gift_Pack::OnPurchased});
}

void Gift_Pack::OnPurchased(const Granted& granted) {
    isBought = true;
    ShowRewards(node, granted, {*this, &Gift_Pack::OnRewardsClosed});
}

void Gift_Pack::OnRewardsClosed() {
    // Looked up before the hiding starts, because the next popup needs the board after this one is
    // on its way out.
    Node& board = BoardOf(node);
    PlayHide();
    if (packIndex != Beginner) return;
    // The callback moves to the new unit's popup and is emptied here, so that it is not held, and
    // called, by both.
    ShowNewUnit(board, shipOfBeginner, std::exchange(animEventCallback, {}));
}

// --- how it looks

static void BuildPrice(Node& panel, Gift_Pack& pack, At at, float width) {
    // The number of prices so far is this button's index, so the entry must be pushed after the
    // button is made. It reaches OnPressedButtonBuy and picks the order.
    const int number = int(pack.prices.size());
    ButtonEvents& button = Button(panel, number ? "btn_buy_2" : "btn_buy", "ui_button_green", at, {width, 1.56}, &Gift_Pack::OnPressedButtonBuy, number);
    Label& price = Caption(button, "", 0.62f);
    price.node.SetLocalPosition(Vec2{0, 0.2f});
    Label& premium = Heading(panel, "", {at.x, at.y + 1.1f, at.z}, {width, 0.5}, 0.34f);
    premium.isLeaning = false;
    premium.look.tint = Colour(0xffdf6cu);
    pack.prices.push_back({button.node, price, premium});
}

static void BuildGiftPack(Node& node, int offer) {
    // Read for offers other than the beginner's, whose numbers must therefore be 0 or 1 unless
    // pictures are added.
    constexpr std::string_view heroes[] = {"icon_coins_8", "icon_gems_7"};
    Gift_Pack& pack = node.Add<Gift_Pack>();
    pack.packIndex = offer;
    Node& panel = BuildPopup(node, {9.8, 13.2}, Key("txt_packname_spec", offer));
    AddRays(panel, {0, 3.7, -0.1}, 9);
    if (offer == GiftPackRules::Beginner) BuildDemo(panel, GiftPackRules::shipOfBeginner, {0, 3.9, -0.3}, 2.4f);
    else Fit(Picture(panel, "white", {0, 3.7, -0.3}), heroes[offer], 4.2f);
    pack.burst = AddValueBurst(panel, {3.5, 4.6, -0.4}, 2);
    Paragraph(panel, Key("txt_packinfo_spec", offer), {0, 1, -0.3}, {8.8, 1.1}, 0.4f);
    pack.parentRewards = AddRewardRow(panel, {0, -0.5, -0.3}, 8.8f, 1.7f, true);
    // The offer is captured by value, as the clock goes on asking after this function has
    // returned.
    AddClock(panel, {0, -2.2, -0.3}, [offer] { return TimeLeft(GiftPackRules::SpecSecondsLeft(offer)); }, 0.9f);
    if (offer == GiftPackRules::Beginner)
        for (const float side : {-2.3f, 2.3f}) BuildPrice(panel, pack, {side, -5.2, -0.3}, 4.4f);
    else BuildPrice(panel, pack, {0, -4.9, -0.3}, 5.2f);
    AddHideForToday(panel, {0, -7.5, -0.3}, offer);
}

void AddGiftPacks() {
    for (int offer = 0; offer < GiftPackRules::NumberSpecials; ++offer)
        Templates::Add(std::string(GiftPackRules::popups[size_t(offer)]), Builder(BuildGiftPack, offer));
}

}  // namespace orbitfall
