/*
 * Opens one key box, chosen through typeBox before the board is shown, either with keys or for
 * free. Both ways meet in Open, which keeps the granted rewards in content and plays the opening
 * clip. That clip calls ShowContent, and the reward cover calls CloseBox when it is done. While
 * content is set, the buttons are hidden and the way back is shut. Missing keys can be bought with
 * gems, but buying does not open the box.
 */
#include "game/meta/daily/board_quest_rewards.h"

#include "engine/draw/text_language.h"
#include "engine/store/store.h"
#include "engine/time/time.h"
#include "game/data/game_datas.h"
#include "game/framework/audio_manager.h"
#include "game/framework/base/board_id.h"
#include "game/framework/base/events.h"
#include "game/framework/base/language_manager.h"
#include "game/framework/base/my_library.h"
#include "game/ui/language_text.h"
#include "game/ui/offers/reward_cover.h"
#include "game/ui/offers/watch_video.h"
#include "game/ui/rewards/bonus_effect.h"
#include "game/ui/widgets/marks.h"

namespace orbitfall {

void Board_QuestRewards::Created() { Listen<EventID::UpdatePremium>(*this, &Board_QuestRewards::Refresh); }

void Board_QuestRewards::Shown() {
    constexpr std::string_view pictures[Kinds] = {"box_steel", "box_gold", "box_ruby"};
    // One base name serves three pictures: plain for the closed box, with _back and _front for the
    // halves of the open one.
    const std::string picture(pictures[typeBox]);
    closed->picture = &Pictures::Get(picture);
    back->picture = &Pictures::Get(picture + "_back");
    front->picture = &Pictures::Get(picture + "_front");
    Fit(*key, orbitfall::Key("icon_key_", typeBox), 1.5f);
    textName->node.Get<LanguageText>()->SetKey(orbitfall::Key("txt_keybox_name_", typeBox));
    // Also drops content left from an earlier visit, so the board starts with a closed box and
    // visible buttons.
    CloseBox();
}

void Board_QuestRewards::Frame() {
    if (Time::Real() >= nextLook) Refresh();
}

// Gold is what costs nothing.
void Board_QuestRewards::Refresh() {
    nextLook = Time::Real() + 0.5;
    const auto text = [](std::string_view key) { return UpperCase(Say(key)); };
    const int missing = MissingKeys(typeBox);
    const double left = SecondsToFree(typeBox);
    textKeyCount->SetText(Format("{0}/{1}", Keys(typeBox), BoxKeyCost));
    // The cast keeps the division from being a whole-number one: 3 missing of a cost of 10 would
    // fill 0.7 of the bar.
    keyBar->SetAmount(1 - float(missing) / BoxKeyCost);
    textTimeOpenFree->SetText(left > 0 ? MyLibrary::SecondsToFullString(int(left)) : Say("txt_free_now"));
    textTimeOpenFree->look.tint = left > 0 ? Colour(0xdfe4ffu) : Colour(0x86f2b4u);

    price->plate = missing > 0 ? "ui_button_green" : "ui_button_gold";
    // The price covers only the missing keys: 3 missing at 20 gems each would show 60, and a full
    // set shows 0.
    price->SetPrice({.Gems = missing * KeyPrices[size_t(typeBox)]}, missing > 0 ? Format("{0} +{1}", text("txt_open_now"), missing)
                                                                               : text("txt_open_now"));
    SetButton(*btnOpenFree, left > 0 ? "slate" : "gold", "txt_free");
    // Marks a video just where OnPressedButtonOpenFree plays one: the first free opening goes
    // without it.
    ShowVideo(*btnOpenFree, left <= 0 && !IsFirstFree(typeBox) && !GameDatas::IsProVersion());
    for (Node* part : {btnOpenNow.Get(), btnOpenFree.Get(), panelKeys.Get()}) part->Show(!content);
}

// --- what is pressed

void Board_QuestRewards::OnPressedButtonBack() {
    // Leaving is held back while a box opens, because its rewards are granted already and would go
    // unseen.
    if (!content) Post<EventID::OpenBoard>({BoardID::BoardQuest, LoadBoardMode::Single});
}

void Board_QuestRewards::OnPressedButtonOpenNow() {
    if (MissingKeys(typeBox) == 0) return Open(OpenWithKeys(typeBox));
    // Agreeing only adds the keys; the player then presses the same button again to open the box.
    popupBuyKeys->SetPopup(Say("txt_header_getkeys"),
                           Format("{0}\n<size=8><sprite=icon_key_{1}> +{2}  <sprite=1> {3}</size>", Say("txt_info_getkeys"),
                                  typeBox, MissingKeys(typeBox), MissingKeys(typeBox) * KeyPrices[size_t(typeBox)]),
                           {*this, &Board_QuestRewards::BuyKeys});
}

void Board_QuestRewards::BuyKeys() {
    constexpr TypeEfxGcoinExp effects[] = {TypeEfxGcoinExp::Key0, TypeEfxGcoinExp::Key1, TypeEfxGcoinExp::Key2};
    // Read before the purchase, which changes the number the effect needs.
    const int missing = MissingKeys(typeBox);
    if (!BuyMissingKeys(typeBox)) return;
    Sub_EfxGcoinExp::CallEffectStatic(effects[typeBox], *btnOpenNow, &key->node, 0.4f, missing);
    Refresh();
}

void Board_QuestRewards::OnPressedButtonOpenFree() {
    if (!IsTimeAdsReady(typeBox)) return;
    if (IsFirstFree(typeBox)) OpenForVideo();
    else WatchVideo(node, AdPos::OpenBox, {*this, &Board_QuestRewards::OpenForVideo});
}

// --- it opens

void Board_QuestRewards::Open(const std::optional<Granted>& granted) {
    // An empty grant means that the box was not opened, so the board stays as it is.
    if (!granted) return;
    // Must come before Refresh, which hides the buttons by looking at content.
    content = granted;
    Refresh();
    boxAnimator->Play("Open");
    AudioManager::PlayOneShot(AllClipName::Sfx_Transform1);
}

void Board_QuestRewards::ShowContent() {
    if (content) ShowRewards(node, *content, {*this, &Board_QuestRewards::CloseBox}, {.middle = 3.6f, .dusk = 0.45f, .hasTitle = false});
}

void Board_QuestRewards::CloseBox() {
    content.reset();
    boxAnimator->Play("Appear");
    Refresh();
}

}  // namespace orbitfall
