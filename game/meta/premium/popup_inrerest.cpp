/*
 * Shows the battle bonus before, during and after its time, with all state kept in MapRules.
 * Refresh chooses buttons and countdown from that state. The free button and a watched video both
 * end in Active, which starts the bonus and refreshes, while the way to the membership only
 * refreshes. The popup for the end names the bonus by the same index.
 */
#include "game/meta/premium/popup_inrerest.h"

#include <algorithm>

#include "engine/store/store.h"
#include "game/data/game_datas.h"
#include "game/framework/base/language_manager.h"
#include "game/framework/base/my_library.h"
#include "game/online/line/ads_caller.h"
#include "game/ui/offers/premium_offer.h"
#include "game/ui/offers/watch_video.h"
#include "game/ui/rewards/data_shop.h"
#include "game/ui/widgets/living_text.h"
#include "game/ui/widgets/marks.h"

namespace orbitfall {

// Those that pay share one text.
std::string Popup_VideoCards::GetNameSpecInrerest(int index) {
    // An index outside the known bonuses gives an empty name.
    if (index < FreeEntry || index > MoreShipCards) return {};
    // Text keys end at MoreGems; a higher index takes that one's text and differs only by the
    // reward put into it.
    const std::string text = Say(Key("txt_special_inrerest_", std::min<int>(index, MoreGems)));
    const Shop_Pack bonus = BonusOf(index);
    const std::vector<int> kinds = Shop_Pack::GetListIndexRewards(bonus);
    // A bonus without a reward has nothing to fill in, so its text stays as it is. Of several
    // kinds only the first is named.
    if (kinds.empty()) return text;
    const int kind = kinds.front();
    return Format(text, Format("<color=#FFCC4E>{0}</color><sprite={1}>", Shop_Pack::GetValueByIndex(bonus, kind), DataShopPack::allSpriteRewards[size_t(kind)]));
}

void Popup_VideoCards::Shown() { Refresh(); }

void Popup_VideoCards::Refresh() {
    const bool isOn = ActivedSpecInrerest, isFree = GameDatas::IsProVersion() || FreeDaily;
    textInfo->SetText(GetNameSpecInrerest(IndexSpecInrerest));
    const std::string label = Say(isOn ? "txt_timeleft" : "txt_effective_time") + " : ";
    // isOn is copied into the countdown, which therefore keeps its source until the next Refresh.
    // While no bonus runs it shows the fixed timeToReset.
    CountDown(*textTime, [isOn] { return TimeLeft(isOn ? SecondsLeft() : timeToReset); }).format = [label](TimeLeft left) {
        return label + MyLibrary::SecondsToString(left);
    };
    // Three cases exclude each other: a running bonus shows only OK, a free one only the free
    // button, anything else the pair of video and premium. Free and OK share one place, so they
    // must not show together.
    for (const Own<Node>& button : {btnWatch, btnPremium}) button->Show(!isOn && !isFree);
    btnFree->Show(!isOn && isFree);
    btnOkExit->Show(isOn);
}

void Popup_VideoCards::Active() {
    // A late callback or a second press changes nothing while a bonus runs, and does not use up
    // the free one.
    if (ActivedSpecInrerest) return;
    FreeDaily = 0;
    ActiveSpecInrerest();
    Refresh();
}

void Popup_VideoCards::OnPressedButtonWatch() { WatchVideo(node, AdPos::Inrerest, {*this, &Popup_VideoCards::Active}); }
// Who comes back as a member gets the free button in place of the pair, hence the Refresh.
void Popup_VideoCards::OnPressedButtonPremium() { OfferPremium(node, {*this, &Popup_VideoCards::Refresh}); }

// The index must still name the bonus that has ended, or the quotes stay empty.
void Popup_InrerestExpired::Shown() {
    textInfo->SetText(Format("\"{0}\"\n{1}", Popup_VideoCards::GetNameSpecInrerest(MapRules::IndexSpecInrerest),
                             Say("txt_special_inrerest_expired_desc")));
}

// --- how they look

static void BuildVideoCards(Node& node) {
    Popup_VideoCards& popup = node.Add<Popup_VideoCards>();
    Node& panel = BuildPopup(node, {8.8, 6.4}, "txt_special_inrerest");
    popup.textInfo = Paragraph(panel, "", {0, 1.3, -0.1}, {7.8, 1.6}, 0.44f);
    popup.textTime = Text(panel, "", {0, -0.3, -0.1}, 0.42f);
    popup.btnWatch = TextButton(panel, "btn_watch", "txt_free", "gold", {-2, -1.95, -0.1}, {3.7, 1.4}, &Popup_VideoCards::OnPressedButtonWatch);
    ShowVideo(*popup.btnWatch);
    popup.btnPremium = TextButton(panel, "btn_premium", "txt_premium", "violet", {2, -1.95, -0.1}, {3.7, 1.4}, &Popup_VideoCards::OnPressedButtonPremium);
    popup.btnFree = TextButton(panel, "btn_free", "txt_free", "gold", {0, -1.95, -0.1}, {4.4, 1.4}, &Popup_VideoCards::OnPressedButtonFree);
    popup.btnOkExit = TextButton(panel, "btn_ok", "txt_ok", "gold", {0, -1.95, -0.1}, {4.4, 1.4}, &PopupPanel::OnPressedButtonExit);
}

static void BuildInrerestExpired(Node& node) {
    Popup_InrerestExpired& popup = node.Add<Popup_InrerestExpired>();
    Node& panel = BuildPopup(node, {8.8, 6}, "txt_special_inrerest");
    popup.textInfo = Paragraph(panel, "", {0, 0.7, -0.1}, {7.8, 2.6}, 0.42f);
    TextButton(panel, "btn_ok", "txt_ok", "gold", {0, -1.8, -0.1}, {4.4, 1.4}, &PopupPanel::OnPressedButtonExit);
}

void AddInrerestPopups() {
    Templates::Add("Boards/Popup_Common/Popup_Inrerest", BuildVideoCards);
    Templates::Add("Boards/Popup_Common/Popup_InrerestExpired", BuildInrerestExpired);
}

}  // namespace orbitfall
