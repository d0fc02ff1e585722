/*
 * Runs a wheel of six gifts, and below it an older list that gives its videos in a row. A spin is
 * drawn by the rules at once; ShowSpin only plays a way to the result, so hiding the popup midway
 * loses nothing of the draw. While isSpinning is set, Watch leaves the picture alone and a cover
 * lies over the buttons. Otherwise Watch looks twice a second for changes that send no event, such
 * as a video becoming ready. Refresh draws gifts, hub and foot anew from the rules.
 */
#include "game/meta/premium/popup_watch_videos.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/text_language.h"
#include "engine/store/store.h"
#include "engine/time/random.h"
#include "engine/time/time.h"
#include "game/data/game_datas.h"
#include "game/data/ships/ship_trial.h"
#include "game/framework/audio_manager.h"
#include "game/framework/base/events.h"
#include "game/framework/base/language_manager.h"
#include "game/framework/base/my_library.h"
#include "game/framework/base/network.h"
#include "game/online/line/ads_caller.h"
#include "game/ui/offers/premium_offer.h"
#include "game/ui/offers/reward_cover.h"
#include "game/ui/offers/watch_video.h"
#include "game/ui/ways.h"
#include "game/ui/widgets/living_text.h"
#include "game/ui/widgets/marks.h"
#include "game/ui/widgets/progress_bar.h"

namespace orbitfall {

// Only members and those who could see one now; everybody else is led to the membership.
static bool HasVideo() { return GameDatas::IsProVersion() || !Network::InternetAccess() || AdsCaller::IsRewardedVideoReady(); }

// --- life

void Popup_WatchVideos::Created() { Listen<EventID::OpenBoard>(*this, &Popup_WatchVideos::OnBoardOpened); }

// Whoever goes elsewhere from here does not find it open when coming back.
void Popup_WatchVideos::OnBoardOpened(BoardEvent opened) {
    if (opened.mode == LoadBoardMode::Single) node.Hide();
}

void Popup_WatchVideos::Shown() {
    // Hiding can cut a spin short and leave its cover, lamp and flag behind, so each showing
    // starts from rest.
    isSpinning = false;
    coverButton->Hide();
    lamp->Hide();
    hubIcon->node.SetLocalScale(1);  // it may have been on its way
    Refresh();
    Start(Watch());
}

// A spin skips the whole step, so neither a redraw nor the exit can come in its middle. isReload,
// set when the player becomes a member, waits here for a full Refresh; without it only the foot is
// renewed.
Routine Popup_WatchVideos::Watch() {
    while (true) {
        co_await RealSeconds(0.5f);
        if (isSpinning) continue;
        if (!IsHasVideo()) break;  // all are had, and the last one is over
        if (isReload) Refresh();
        else ShowFoot();
    }
    OnPressedButtonExit();
}

void Popup_WatchVideos::Frame() {
    // The ring shows the part of the time that is left: a quarter of `duration` gives 0.25. It is
    // empty during a spin.
    SetRing(*ring, 1.68f, isSpinning ? 0 : float(SecondsLeft() / duration));
    RunLights();
}

// While it draws, a light with a tail goes round.
void Popup_WatchVideos::RunLights() {
    constexpr float perSecond = 27, tail = 8;
    const float count = float(lights.size()), head = float(std::fmod(Time::Real() * perSecond, count));
    for (size_t i = 0; i < lights.size(); ++i) {
        // Counts how many lights the head is ahead of light i, round the circle. With 24 lights
        // and the head at 2, light 23 is 2 - 23 + 24 = 3 behind and gets 1 - 3 / 8 = 0.625. Adding
        // count keeps the value from going negative, since fmod keeps the sign.
        const float behind = std::fmod(head - float(i) + count, count);
        lights[i]->look.tint.a = isSpinning ? std::max(0.f, 1 - behind / tail) : 0;
    }
}

// --- what it shows

Vec2 Popup_WatchVideos::PlaceOf(int slot) {
    // Clockwise from the top, by slot number.
    constexpr Vec2 places[] = {{0, 3.92f}, {3.17f, 1.96f}, {3.17f, -1.96f}, {0, -3.92f}, {-3.17f, -1.96f}, {-3.17f, 1.96f}};
    return places[slot];
}

std::string Popup_WatchVideos::PictureOf(int slot) const {
    if (slot == DroneLoan) return hasDrone ? "icon_drone_trial" : "icon_drone_card";
    if (slot == ShipLoan) return hasShip ? "icon_ship_trial" : "icon_ship_card";
    // Indexed by slot number; the two loans have returned above and never read their entries.
    constexpr std::string_view others[] = {"", "icon_booster_1", "", "icon_pack_combo", "icon_coin", "icon_gem"};
    return std::string(others[slot]);
}

// Only three gifts carry a number; the others give an empty text. MoreCoins and MoreGems have
// their lucky factor already multiplied in.
std::string Popup_WatchVideos::ValueOf(int slot) const {
    if (slot == CoinsForGems) return "+" + PercentText(coinsForGems);
    if (slot == MoreCoins) return "x" + PercentText(coinXValue * LuckyValue4);
    return slot == MoreGems ? Format("+{0}", gemBonus * LuckyValue5) : std::string();
}

void Popup_WatchVideos::Refresh() {
    isReload = false;
    // An ID of -1 means that there is nothing to try, and the slot offers cards instead. Both
    // flags must be set before the gifts are drawn, as PictureOf reads them.
    hasShip = ShipTrial::GetShipToTry().ID != -1;
    hasDrone = ShipTrial::GetDroneToTry().ID != -1;
    for (int slot = 0; slot < NumberSlots; ++slot) ShowGift(slot);
    ShowHub();
    ShowFoot();
}

void Popup_WatchVideos::ShowGift(int slot) {
    const Gift& gift = gifts[size_t(slot)];
    // A slot that is done is never locked, and the plate takes the first that fits: done, locked,
    // lucky, free.
    const bool isDone = IsVideoDone(slot), isLocked = !isDone && !IsVideoUnlock(slot), isLucky = Luck(slot) > 1;
    const char* plate = isDone ? "spin_pod_had" : isLocked ? "spin_pod_locked" : isLucky ? "spin_pod_lucky" : "spin_pod_free";
    gift.button->Get<Sprite>()->picture = &Pictures::Get(plate);
    Fit(*gift.icon, PictureOf(slot), slot == CoinsForGems ? 1.5f : 1.28f);
    gift.icon->node.opacity = isDone ? 0.35f : 1;
    gift.taken->Show(isDone);
    gift.lock->Show(isLocked);
    if (isLocked) gift.price->SetText(Format("{0}\n<sprite=1> {1}", UpperCase(Say("txt_unlock")), CostToUnlock(slot)));
    gift.value->SetText(isDone ? std::string() : ValueOf(slot));
    gift.value->look.tint = isLucky ? Colour(0xffdf6cu) : White;
    // Also true for slots that lend nothing; it means that the slot's own text fits. Only a loan
    // without a ship or drone to try is named as cards.
    const bool isLoan = (slot == DroneLoan && hasDrone) || (slot == ShipLoan && hasShip) || (slot != DroneLoan && slot != ShipLoan);
    gift.name->SetText(UpperCase(Say(isLoan ? Key("txt_reward_info1", slot) : Key("txt_shoptabcards"))));
    gift.namePlate->node.Show(!isLocked);
    // Measured after the text is set, as the plate follows its size.
    const Vec2 room = gift.name->Bounds().Size();
    gift.namePlate->size = {room.x + 0.4f, room.y + 0.16f};
    // Keeps the upper edge at -1 however tall the text is: a plate of 0.66 has its centre at
    // -1.33.
    gift.namePlate->node.SetLocalPosition(Vec2{0, -1 - gift.namePlate->size.y / 2});
}

// The hub knows three states: a gift that runs, with its value and countdown; a spin that is
// ready; and a lock for neither. When the countdown ends, Refresh draws the next state.
void Popup_WatchVideos::ShowHub() {
    const bool isRunning = IsActived(), canSpin = CanSpin();
    const std::string icon = isRunning ? PictureOf(IndexCurrent) : canSpin ? "icon_gift" : "icon_lock";
    Fit(*hubIcon, icon, isRunning ? 1.2f : 1.7f);
    hubIcon->node.SetLocalPosition(Vec2{0, isRunning ? 0.62f : canSpin ? 0.56f : 0});
    hubText->SetText(isRunning ? ValueOf(IndexCurrent) : canSpin ? Say("txt_video_ready") : std::string());
    hubText->look.tint = Colour(isRunning ? 0xffdf6cu : 0x7fe9a4u);
    hubText->node.SetLocalPosition(Vec2{0, isRunning ? -0.3f : -0.78f});
    textTime->node.Show(isRunning);
    if (isRunning) CountDown(*textTime, &SpinRules::SecondsLeft, {*this, &Popup_WatchVideos::Refresh}).format = [](TimeLeft left) {
        return MyLibrary::SecondsToString(left);
    };
    infoPlate->picture = &Pictures::Get(isRunning ? "ui_row_ready" : "ui_row");
    textInfo->SetText(isRunning ? GetRewardString(IndexCurrent) : Say("txt_spin_desc"));
}

void Popup_WatchVideos::ShowFoot() {
    const bool isMember = GameDatas::IsProVersion(), canSpin = CanSpin(), hasVideo = HasVideo();
    parentTip->Show(!isMember);
    // Without the tip the plate moves down by 0.96 into the room it leaves.
    infoPlate->node.SetLocalPosition(Vec2{0, parentTip->LocalPosition().y + (isMember ? 0.7f : 1.66f)});
    btnGo->Show(IsActived());
    btnMember->Show(canSpin && isMember);
    btnCoins->Show(canSpin && !isMember);
    btnVideo->Show(canSpin && !isMember);
    // Without a video the same button turns violet and sells the membership;
    // OnPressedButtonSpinWithVideo makes the same choice when pressed.
    btnVideo->Get<Sprite>()->picture = &Pictures::Get(hasVideo ? "ui_button_gold" : "ui_button_violet");
    textVideo->SetText(UpperCase(Say(hasVideo ? "txt_free" : "txt_premium")));
    ShowVideo(*btnVideo, hasVideo);
}

// --- a spin

void Popup_WatchVideos::OnPressedButtonSpinWithVideo() {
    if (isSpinning || !CanSpin()) return;
    if (HasVideo()) WatchVideo(node, AdPos::SupplyGift, {*this, &Popup_WatchVideos::SpinNow});
    else OnPressedButtonOpenPremium();
}

// The light comes by any way that ends on the one drawn, and never stays where it is.
static std::vector<int> WayTo(int drawn, const std::vector<int>& slots) {
    constexpr size_t hops = 8;
    std::vector<int> way{drawn};
    // Built backwards from the drawn slot and turned round at the end, so the last stop is right
    // by construction. With drawn 3 and the picks 1, 1, 5 it holds 3, 1, 5 and is played as 5, 1,
    // 3. A single slot gets no further stops, as no pick could ever differ.
    while (slots.size() > 1 && way.size() < hops) {
        const int before = Random::Pick(slots);
        if (before != way.back()) way.push_back(before);
    }
    std::ranges::reverse(way);
    return way;
}

void Popup_WatchVideos::SpinNow() {
    // Read before the draw, so that the light runs over the slots that were open for it.
    const std::vector<int> slots = FreeSlots();
    const int drawn = Spin();
    // A negative result means that nothing was drawn. If the popup was hidden meanwhile, the draw
    // still counts, and the next showing presents it without the play.
    if (drawn >= 0 && node.IsActive()) Start(ShowSpin(WayTo(drawn, slots)));
}

void Popup_WatchVideos::OnPressedButtonSpinWithCoins() {
    const std::vector<int> slots = FreeSlots();
    int drawn = -1;
    // isSpinning is tested first, so a press during a spin never reaches the payment.
    if (!isSpinning && SpinForCoins(drawn)) Start(ShowSpin(WayTo(drawn, slots)));
}

// Takes the way by value: the routine goes on after its caller has returned, and a reference to
// the temporary would dangle. Eight stops of 0.2 seconds last 1.6 seconds.
Routine Popup_WatchVideos::ShowSpin(std::vector<int> way) {
    isSpinning = true;
    coverButton->Show();
    lamp->Show();
    hubText->SetText("");
    for (const int slot : way) {
        lamp->SetLocalPosition(PlaceOf(slot));
        AudioManager::PlayOneShot(AllClipName::Sfx_ClickDown);
        co_await RealSeconds(0.2f);
    }
    const int drawn = way.back();
    gifts[size_t(drawn)].button->Get<Clips>()->Play("Pop");
    AudioManager::PlayOneShot(AllClipName::Sfx_CollectSupperPower);
    co_await RealSeconds(1);
    ShowGift(drawn);
    Fit(*hubIcon, PictureOf(drawn), 1.2f);
    constexpr int frames = 20;
    // Takes 21 steps from the slot to the hub, shrinking from 1.5 to 1; step 10 is halfway at
    // 1.25. It ends at 0.62, where ShowHub puts a running gift, so the Refresh at the end makes no
    // jump.
    for (int i = 0; i <= frames; ++i) {
        const float part = float(i) / frames;
        hubIcon->node.SetLocalPosition(Mix(PlaceOf(drawn), Vec2{0, 0.62f}, part));
        hubIcon->node.SetLocalScale(1.5f - 0.5f * part);
        co_await NextFrame();
    }
    isSpinning = false;
    coverButton->Hide();
    lamp->Hide();
    Refresh();
}

// --- one gift

void Popup_WatchVideos::OnPressedButtonSlot(int slot) {
    // Kept for UnlockSlot, whose call carries no slot. For a slot that is not locked the popup
    // gets an empty call.
    slotAsked = slot;
    std::string text = GetRewardString(slot);
    const bool isLocked = !IsVideoDone(slot) && !IsVideoUnlock(slot);
    if (isLocked) text += Format("\n\n<color=#7fe9a4>{0} <sprite=1> {1}</color>", Say("txt_unlock"), CostToUnlock(slot));
    popupInfo->SetPopup(Say("txt_header_reward"), text, isLocked ? Call<>(*this, &Popup_WatchVideos::UnlockSlot) : Call<>());
}

void Popup_WatchVideos::UnlockSlot() {
    // The price may have become too high since the popup was opened, so a refusal is answered
    // here.
    if (Unlock(slotAsked)) Refresh();
    else popupNoGems->NoGems();
}

// --- ways on

void Popup_WatchVideos::OnPressedButtonGo() {
    const int slot = IndexCurrent;
    node.Hide();
    if (slot == CoinsForGems) return ShopWay::Open(ShopTab::Coins);
    // Set before the board opens, and in both directions, so that an earlier trial does not
    // linger. Gifts that lend nothing lead to the maps.
    UnitsWay::goTrial = slot == DroneLoan || slot == ShipLoan;
    const BoardID board = slot == DroneLoan ? BoardID::BoardDrones : slot == ShipLoan ? BoardID::BoardPlayers : BoardID::BoardMaps;
    Post<EventID::OpenBoard>({board, LoadBoardMode::Single});
}

void Popup_WatchVideos::OnPressedButtonOpenPremium() { OfferPremium(node, {*this, &Popup_WatchVideos::OnMember}); }
// Only marks the change, since the answer may come in the middle of a spin; a `false` does not
// clear an earlier mark.
void Popup_WatchVideos::OnMember(bool isMember) { isReload |= isMember; }

// --- the older list

void Popup_WatchVideosOld::Created() { Listen<EventID::NewDay>(*this, &Popup_WatchVideosOld::Refresh); }

void Popup_WatchVideosOld::Refresh() {
    const bool isMember = GameDatas::IsProVersion(), hasVideo = HasVideo();
    parentTip->Show(!isMember);
    // Members see no tip, so the ground loses 2.2 at its lower end: moved up by 1.1, its upper
    // edge stays where it was. The parent then goes down by 1.1 to centre the whole again. A
    // height of 12 becomes 9.8, from -4.9 to 4.9.
    const float less = isMember ? 2.2f : 0;  // the tip's place
    ground->size.y = size.y - less;
    ground->node.SetLocalPosition(Vec2{0, less / 2});
    ground->node.Parent()->SetLocalPosition(Vec2{0, -less / 2});
    for (int i = 0; i < int(rows.size()); ++i) {
        // Videos go in order: rows before CountVideo are watched, the one at it is next, and those
        // after it stay slate.
        const bool isTaken = i < CountVideo, isNext = i == CountVideo;
        Node& button = *rows[size_t(i)].button;
        button.Get<Sprite>()->picture = &Pictures::Get(!isNext ? "ui_button_slate" : hasVideo ? "ui_button_gold" : "ui_button_violet");
        rows[size_t(i)].text->SetText(UpperCase(Say(isTaken ? "txt_watched" : hasVideo ? "txt_free" : "txt_premium")));
        ShowVideo(button, !isTaken && hasVideo && !isMember);
    }
}

void Popup_WatchVideosOld::OnBuy(int pack) {
    // Only the next row answers; a press on a watched or later one does nothing.
    if (pack != CountVideo) return;
    if (HasVideo()) WatchVideo(node, AdPos::SupplyGift, {*this, &Popup_WatchVideosOld::OnVideo});
    else OnPressedButtonOpenPremium();
}

void Popup_WatchVideosOld::OnVideo() {
    const Granted granted = Take();
    // Follows Take, so that the list under the reward cover already shows the new count.
    Refresh();
    if (!granted.items.empty()) ShowRewards(node, granted);
}

void Popup_WatchVideosOld::OnPressedButtonOpenPremium() { OfferPremium(node, {*this, &Popup_WatchVideosOld::Refresh}); }

}  // namespace orbitfall
