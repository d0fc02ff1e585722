/*
 * Shows the player's VIP level and lets him page through the levels, each with its benefits, a
 * pack to buy once and a free gift. `vipIndexShow` is the page and counts from 0, so page 0 is VIP
 * 1; most mistakes here come from mixing up the two. Paging redraws the level alone, while
 * purchases, claims and a new day go through Refresh, which redraws the player's part too. The
 * crowns follow on their own: they are given a page and glide there frame by frame.
 */
#include "game/meta/premium/vip/board_vip.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/text_language.h"
#include "engine/store/store.h"
#include "engine/time/time.h"
#include "game/data/game_datas.h"
#include "game/data/ships/player_get_datas.h"
#include "game/framework/base/language_manager.h"
#include "game/framework/base/my_library.h"
#include "game/ui/offers/reward_cover.h"
#include "game/ui/offers/watch_video.h"
#include "game/ui/rewards/iap_manager.h"
#include "game/ui/rewards/resource_bar.h"
#include "game/ui/widgets/living_text.h"

namespace orbitfall {

// --- the crowns

void VipCrowns::Place() {
    // Jumps to the page without a glide. Frame is called at once so that no crown is seen at its
    // old place.
    middle = float(shown);
    Frame();
}

void VipCrowns::Frame() {
    constexpr float step = 2.72f, large = 0.94f, small = 0.66f, pagesInASecond = 5;
    const float way = float(shown) - middle;
    // Moves at five pages a second, and faster when further away: three pages off it is 15 a
    // second, or 0.3 of a page in a frame of 0.02 seconds. The smaller of step and remaining way
    // is taken, so it lands on the page and does not swing past it.
    middle += std::copysign(std::min(std::fabs(way), std::max(1.f, std::fabs(way)) * pagesInASecond * Time::FrameLength), way);
    for (size_t i = 0; i < crowns.size(); ++i) {
        const float aside = float(i) - middle, away = std::fabs(aside);
        crowns[i]->Show(away < 2);
        crowns[i]->SetLocalPosition(Vec3{step * aside, -0.42f * std::min(away, 1.f), 0.01f * away});
        crowns[i]->SetLocalScale(Mix(large, small, std::min(away, 1.f)));
        // Fades from 1 to 0.5 over the first page of distance and to 0 over the second; at 1.5
        // pages it is 0.25. A crown is thus already invisible where Show switches it off.
        crowns[i]->opacity = away < 1 ? Mix(1.f, 0.5f, away) : std::max(0.f, 0.5f * (2 - away));
    }
}

// --- the board

void Board_Vip::Created() {
    // With the board left open past the change of day, the free gift can become due again.
    Listen<EventID::NewDay>(*this, &Board_Vip::Refresh);
}

void Board_Vip::Shown() {
    ShowPlayer();
    // A player at level 0 has no page of his own and sees that of VIP 1.
    vipIndexShow = std::max(GameDatas::PlayerVipLevel() - 1, 0);
    parentVipPreview->shown = vipIndexShow;
    parentVipPreview->Place();
    ShowLevel();
}

void Board_Vip::Refresh() {
    ShowPlayer();
    ShowLevel();
}

void Board_Vip::ShowPlayer() {
    const int level = GameDatas::PlayerVipLevel(), points = GameDatas::VipPoints, target = PointsOfNext();
    textLevel->SetText(Format("VIP {0}", level));
    progress->SetNumbers(points, target);
    textTip->SetText(level < Levels ? Say("txt_needvippoint", target - points, level + 1) : Say("txt_vipmax"));
    constexpr float widest = 2.7f;  // wings stay on the screen, and off the words
    badge->picture = &Pictures::Get(Key("vip_", level));
    // Measured from the picture's own size each time, so repeated calls do not shrink it further.
    // A picture 5.4 wide is halved; one narrower than 2.7 keeps its size.
    badge->size = badge->picture->size * std::min(1.f, widest / badge->picture->size.x);
    // A negative `levelSeen` means that no level was shown yet, so the first showing never plays
    // New. It is updated after this comparison, or a rise would go unnoticed.
    badge->node.Get<Clips>()->Play(levelSeen >= 0 && level > levelSeen ? "New" : "Action");
    levelSeen = level;
}

void Board_Vip::ShowLevel() {
    const int level = vipIndexShow + 1;
    textPreview->SetText(Format("VIP {0}", level));
    btnPrev->Show(vipIndexShow > 0);
    btnNext->Show(level < Levels);
    ShowLines(level);
    // This table is indexed by the level itself, while GiftOf and the tables in ShowPack take the
    // page.
    parentRewardsSpecial->Show(Shop_Pack::allVipRewards[size_t(level)]);
    parentRewardsFree->Show(GiftOf(vipIndexShow));
    ShowPack();
    ShowGift();
}

void Board_Vip::ShowLines(int level) {
    // One row for each level from 1, with one icon for each line of text. The loop below runs over
    // allTextInfo, which must not hold more than four lines.
    static constexpr std::string_view icons[Levels][4] = {
        {"icon_talent_3", "icon_rapid", "icon_heart", "icon_time"},     {"icon_passpoint", "icon_rapid", "icon_overdrive", "icon_vip"},
        {"icon_talent_0", "icon_coin", "icon_drone_exp", "icon_vip"},   {"icon_energy", "icon_rapid", "icon_time", "icon_vip"},
        {"icon_talent_4", "icon_heart", "icon_drone_trial", "icon_vip"}, {"icon_talent_5", "icon_energy", "icon_rapid", "icon_vip"}};
    const bool isReached = level <= GameDatas::PlayerVipLevel();
    for (size_t i = 0; i < allTextInfo.size(); ++i) {
        const Line& line = allTextInfo[i];
        Fit(*line.icon, icons[level - 1][i], 0.6f);
        line.text->SetText(Say(Key("txt_vip_unlock_", level, "_", int(i)), Player_Get_Datas::GetMaxRebornCount(level)));
        Fit(*line.mark, isReached ? "mark_taken" : "icon_lock", 0.5f);
    }
}

// The pack has four states: for gems, with the old price struck through; for money, with the
// store's price; locked; and, as what remains, purchased. The last two get the slate plate.
void Board_Vip::ShowPack() {
    const PackState state = StateOf(vipIndexShow);
    const bool isForGems = state == PackState::ForGems, isLocked = state == PackState::Locked;
    textOnce->SetText(isForGems || isLocked ? Format("({0})", Say("txt_buyonetime")) : "");
    textOldPrice->node.Show(isForGems);
    textOldPrice->SetText(Format("<sprite=icon_gem> <s>{0}</s>", Resource_Bar::GetLongNumber(allCostFakeVipRewards[size_t(vipIndexShow)])));
    btnPack->plate = isForGems || state == PackState::ForMoney ? "ui_button_green" : "ui_button_slate";
    if (isForGems) btnPack->SetPrice({.Gems = allCostSaleVipRewards[size_t(vipIndexShow)]});
    else if (state == PackState::ForMoney) btnPack->SetMoney(IAP_Manager::GetPriceText(allIdPacks[size_t(vipIndexShow)]));
    else if (isLocked) btnPack->SetMoney(Format("<sprite=icon_lock> {0} {1}", Say("txt_unlockatvip"), vipIndexShow + 1));
    else btnPack->SetMoney(Say("txt_purchased"));
}

void Board_Vip::ShowGift() {
    // The gift belongs to the player's exact level, so pages below it offer none, even though they
    // were reached.
    const bool isOwnLevel = vipIndexShow + 1 == GameDatas::PlayerVipLevel(), isDue = isOwnLevel && HasFreeGift();
    btnFree->picture = &Pictures::Get(isDue ? "ui_button_gold" : "ui_button_slate");
    textFree->look.tint = isDue ? White : Colour(0xaab6eau);
    // The label is shared by all pages. A countdown left running from the player's own page would
    // go on writing over the text set below.
    StopCountDown(*textFree);
    if (isDue) textFree->SetText(UpperCase(Say("txt_claim")));
    else if (isOwnLevel) CountDown(*textFree, &MyLibrary::GetDailyTimeSpanToReset);
    else textFree->SetText(Say("txt_viponly", vipIndexShow + 1));
    parentRewardsFree->SetTaken(isOwnLevel && !isDue);
}

// --- what is pressed

void Board_Vip::OnPressedButtonBack() {
    backBoard = BoardID::None;
    Board::OnPressedButtonBack();
}

void Board_Vip::OnPressedButtonPage(int step) {
    vipIndexShow = std::clamp(vipIndexShow + step, 0, Levels - 1);
    // Only the target is set, without Place, so the crowns glide to the new page.
    parentVipPreview->shown = vipIndexShow;
    content->Get<Clips>()->Play("Turn");
    ShowLevel();
}

void Board_Vip::OnPressedButtonVipTopUp() { ShopWay::Open(ShopTab::Gems); }

void Board_Vip::OnPressedButtonPack() {
    const PackState state = StateOf(vipIndexShow);
    if (state == PackState::ForMoney)
        return IAP_Manager::Buy(node, PurchaseOf(vipIndexShow), {*this, &Board_Vip::ShowWon}, btnPack->text->Text());
    // Locked and purchased packs come here too, as the button stays pressable. BuyForGems has to
    // turn them down by returning nothing, and then nothing is shown.
    if (const std::optional<Granted> granted = BuyForGems(vipIndexShow)) ShowWon(*granted);
}

void Board_Vip::OnPressedButtonVipBuyRewardsFree() {
    // The same rule as in ShowGift; the button can be pressed on the other pages as well.
    if (vipIndexShow + 1 != GameDatas::PlayerVipLevel()) return;
    const std::optional<Granted> granted = ClaimFree();
    if (!granted) return;
    // Redrawn before the rewards appear, so the board behind them already shows the gift as taken.
    // The advert is passed along as what follows the rewards and is not shown at once.
    Refresh();
    ShowRewards(node, *granted, {*this, [this] { ShowAdvert(node); }});
}

void Board_Vip::ShowWon(const Granted& granted) {
    Refresh();
    ShowRewards(node, granted);
}

}  // namespace orbitfall
