/*
 * Hands members their gift and tells them when the membership ends. One builder makes all gift
 * popups; the path under which it is registered decides whether it is a trial and how many days it
 * brings. A claim goes through ClaimGift to the reward cover, and closing that cover hides the
 * popup and may lead on to the premium offer. The popup for the end runs Watch from each showing,
 * which first frees the exit and then waits for a new membership.
 */
#include "game/meta/premium/popup_premium.h"

#include <cmath>

#include "engine/draw/text_language.h"
#include "game/data/game_datas.h"
#include "game/framework/base/language_manager.h"
#include "game/framework/base/my_library.h"
#include "game/meta/premium/premium_parts.h"
#include "game/ui/offers/offer_card.h"
#include "game/ui/offers/premium_offer.h"
#include "game/ui/offers/reward_cover.h"
#include "game/ui/offers/reward_row.h"
#include "game/ui/rewards/resource_bar.h"
#include "game/ui/screen/title.h"
#include "game/ui/widgets/living_text.h"

namespace orbitfall {

// --- the gift

void Popup_PremiumDailyRewards::Shown() {
    // A popup that is shown again must be able to claim again.
    claimed = false;
    // A trial goes before everything else; the welcome needs a gift that can be collected now.
    const std::string_view header = trial                              ? "txt_trial_premium_header"
                                    : GameDatas::CanCollectPremiumGift() ? "txt_welcome_to_pro_version"
                                                                         : "txt_premiumdailyrewards";
    textHeader->SetText(UpperCase(Say(header)));
    textPremiumTimer->SetText(TimeText());
}

std::string Popup_PremiumDailyRewards::TimeText() const {
    // This kind of membership shows no remaining time, so the expiry is not used for it.
    if (GameDatas::IsProVersionActived()) return Say("txt_free_pro_version");
    const TimeSpan left = GameDatas::GetProExpiryDateTime();
    // Without days of its own the trial counts what is left and rounds up: 2.3 days read as 3.
    if (trial) return Say("txt_trial_premium", dayTrial > 0 ? dayTrial : int(std::ceil(left.TotalDays())));
    return Format("<sprite=icon_time> {0}: <color=#FFC800>{1}</color>", Say("txt_remaining"), MyLibrary::SecondsToFullString(left.TotalSeconds()));
}

void Popup_PremiumDailyRewards::OnPressedButtonClaim() {
    // The exit leads here too, so leaving also claims; only the first call after a showing gets
    // through.
    if (std::exchange(claimed, true)) return;
    ShowRewards(node, ClaimGift(trial ? dayTrial : 0), {*this, &Popup_PremiumDailyRewards::OnRewardsClosed});
}

// Who is a member for only some hours more sees how to stay one.
void Popup_PremiumDailyRewards::OnRewardsClosed() {
    constexpr double soon = 0.5;  // days
    // Judged after the claim, so CanCollectPremiumGift speaks of what is left now. 0.4 days, less
    // than 12 hours, brings the offer if no gift is waiting; half a day or more does not.
    const bool isEnding = !GameDatas::IsProVersionActived() && !GameDatas::CanCollectPremiumGift() && GameDatas::GetProExpiryDateTime().TotalDays() < soon;
    PlayHide();
    if (isEnding) OfferPremium(node);
}

// Header and timer are built empty, because their words depend on the state at the time of
// showing.
static void BuildGift(Node& node, bool isTrial, int days) {
    Popup_PremiumDailyRewards& gift = node.Add<Popup_PremiumDailyRewards>();
    gift.trial = isTrial;
    gift.dayTrial = days;
    node.layer = InterfaceLayer;
    Cover(node, Ink, 1.1f);
    BuildVista(node, 0.9f);
    BuildResourceBar(node);
    Node& panel = Holder(node);
    AddCrest(panel, {0, 5.3}, 1.1f);
    gift.textHeader = Heading(panel, "", {0, 2.84, -0.1}, {9.8, 1.2}, 0.96f);
    gift.textHeader->foot = Colour(0xffc94au);
    gift.textPremiumTimer = Text(panel, "", {0, 1.96, -0.1}, 0.4f);
    gift.textPremiumTimer->box = {9.8, 0.6};
    gift.textPremiumTimer->smallest = 0.26f;
    AddRewardRow(panel, {0, 0, -0.1}, 9.4f, 2.66f, true).Show(Shop_Pack::PremiumDailyRewards);
    Node& brings = Picture(panel, "ui_panel", {0, -3.8}, {10, 3.96}).node;
    AddBenefits(brings, {0, 1.32, -0.1}, 9.4f, 0.88f);
    // The claim button takes the place of the exit, so there is no way out beside it.
    gift.btnExit = TextButton(panel, "btn_claim", "txt_claim", "gold", {0, -7.3, -0.1}, {6.4, 1.76}, &Popup_PremiumDailyRewards::OnPressedButtonClaim);
    AddPopupClips(node, panel);
}

// --- the end

void Popup_PremiumExpired::Shown() {
    // Remembered from the opening, because Watch has to tell a membership that was there from one
    // that is new.
    wasMember = GameDatas::IsProVersion();
    textStatus->SetText(Say(wasMember ? "txt_premiumexpired_status" : "txt_premiumexpired_status2"));
    if (!wasMember) TellEnd();
    btnExit->Hide();
    Start(Watch());
}

// It goes by itself as soon as the player is a member again.
Routine Popup_PremiumExpired::Watch() {
    // Nobody can leave for the first three seconds. After that a look every 0.2 seconds finds a
    // new membership; if the player was a member at the opening, the loop does not close the popup
    // and the exit has to.
    constexpr float untilExit = 3;
    co_await RealSeconds(untilExit);
    btnExit->Show();
    while (wasMember || !GameDatas::IsProVersion()) co_await RealSeconds(0.2f);
    PlayHide();
}

void Popup_PremiumExpired::OnPressedButtonExit() {
    // The hidden button alone does not stop other calls to the exit, so its state is checked here.
    if (btnExit->IsShown()) PlayHide();
}

void Popup_PremiumExpired::OnPressedButtonGoToShop() {
    OfferPremium(node);
    PlayHide();
}

static void BuildEnd(Node& node) {
    Popup_PremiumExpired& end = node.Add<Popup_PremiumExpired>();
    Node& panel = BuildPopup(node, {9.6, 9.8}, "txt_premiumexpired");
    AddCrest(panel, {0, 2.5, -0.1}, 0.8f);
    AddClock(panel, {0, 0.18, -0.1}, [] { return TimeLeft(GameDatas::GetProExpiryDateTime()); }, 1.25f);
    end.textStatus = Paragraph(panel, "", {0, -1.86, -0.1}, {8.6, 1.4}, 0.42f);
    TextButton(panel, "btn_offer", "txt_gotoshop", "blue", {0, -3.56, -0.1}, {5.6, 1.46}, &Popup_PremiumExpired::OnPressedButtonGoToShop);
}

void AddPremiumGifts() {
    const std::string gift = "Boards/Popup_Common/Popup_PremiumDailyCollect";
    for (const std::string& own : {gift, std::string("Boards/Popup_Common/Popup_PremiumGift")})
        Templates::Add(own, [](Node& node) { BuildGift(node, false, 0); });
    // This trial brings one day of its own. The two editions below pass 0, and TimeText then
    // counts the days from the expiry.
    Templates::Add(gift + "(GIFT)", [](Node& node) { BuildGift(node, true, 1); });
    for (const char* edition : {"(PREMIUM)", "(ENGLISH)"}) Templates::Add(gift + edition, [](Node& node) { BuildGift(node, true, 0); });
    Templates::Add("Boards/Popup_Common/Popup_PremiumExpired", BuildEnd);
}

}  // namespace orbitfall
