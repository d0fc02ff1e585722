/*
 * Takes a gift code, has the server redeem it and opens the gift. A press runs GetGiftCode and
 * then Redeem; on success the "Open" clip plays and calls ShowGifts near its end, and closing the
 * reward cover leaves the board. `codeId` follows the input field, while `isAsking` and the clip's
 * name keep a second request from starting.
 */
#include "game/online/boards/board_gift_code.h"

#include "engine/device/device.h"
#include "engine/store/store.h"
#include "engine/time/clock.h"
#include "game/framework/audio_manager.h"
#include "game/framework/base/language_manager.h"
#include "game/framework/base/scenes_manager.h"
#include "game/online/line/online.h"
#include "game/ui/offers/reward_cover.h"
#include "game/ui/settings/popup_community.h"

namespace orbitfall {

// --- the form

void BoardGiftCode::Created() { giftCodeInput->eventChange.Add(*this, &BoardGiftCode::OnChangeText); }

void BoardGiftCode::Shown() {
    gift->Play("Stand");
    form->Play("Show");
    // Still true if the player left during a request: the code is kept then, and clearing the flag
    // lets the button work again.
    if (!std::exchange(isAsking, false)) giftCodeInput->SetText("");
    OnChangeText(giftCodeInput->Text());
}

void BoardGiftCode::OnChangeText(std::string text) {
    for (char& letter : text)
        if (letter >= 'a' && letter <= 'z') letter += 'A' - 'a';
    codeId = text;
    // Only a to z are changed, so "ab1" becomes "AB1". The field is rewritten first; notice and
    // button wait for the pass in which both texts agree.
    if (text != giftCodeInput->Text()) return giftCodeInput->SetText(text);
    Tell("txt_giftcode_status_typing", false);
    SetButton(*btnRedeem, codeId.empty() ? "slate" : "gold", "txt_redeem");
}

void BoardGiftCode::Tell(std::string_view key, bool isWrong) {
    const Colour colour = isWrong ? Colour(0xff947eu) : White;
    textNotice->SetText(Say(key));
    textNotice->look.tint = colour;
    giftCodeInput->label->look.tint = isWrong ? colour : Gold;
    if (isWrong) form->Play("Refuse");
}

// --- redeeming

void BoardGiftCode::GetGiftCode() {
    if (isAsking || gift->Playing() == "Open") return;
    giftCodeInput->End();
    if (codeId.empty()) return Tell("txt_giftcode_status_typing", true);
    Start(Redeem());
}

// The claim stays until the gifts are booked: whoever asks with it again gets the same answer.
Routine BoardGiftCode::Redeem() {
    // Copied, because `codeId` may change during the wait and the claim deleted afterwards must be
    // the one that was sent.
    const std::string code = codeId, key = "GiftCodeClaim_" + code;
    if (!Store::Has(key)) Store::Set(key, std::to_string(Clock::Utc()));
    nlohmann::json with = {{"code", code}, {"device", Device::id}, {"claim", Store::Get(key, std::string())}};
    isAsking = true;
    gift->Play("Wait");
    const Reply reply = co_await Online::Do("redeem-gift-code", std::move(with));
    isAsking = false;
    gift->Play("Stand");
    if (reply.kind != Reply::Value) {
        Tell(Device::isOnline ? "txt_giftcode_status_errors" : "txt_online_nointernet_desc", true);
        co_return;
    }
    // Any answer settles the claim, even a refusal; without one it stays stored for the next try.
    Store::Delete(key);
    const std::string is = reply.value.value("is", "");
    if (is != "redeemed") {
        Tell(is == "unavailable" ? "txt_giftcode_status_not_available" : "txt_giftcode_status_" + is, true);
        co_return;
    }
    // Must be set before "Open" plays, since that clip calls ShowGifts, which reads it.
    gifts = HandleAction(reply.value.value("action", ""));
    giftCodeInput->SetText("");
    form->Play("Leave");
    gift->Play("Open");
    AudioManager::PlayOneShot(AllClipName::Sfx_Transform1);
}

void BoardGiftCode::ShowGifts() {
    if (gifts.items.empty()) return OnPressedButtonExitRewardCover();
    ShowRewards(node, gifts, {*this, &BoardGiftCode::OnPressedButtonExitRewardCover}, {.middle = 3.6f, .dusk = 0.45f, .hasTitle = false});
}

void BoardGiftCode::OffBoard() {
    PopupPanel::OffBoard();
    // Cleared as it is read, so one request reloads the scene once.
    if (std::exchange(reloadScene, false)) ScenesManager::ReloadScene();
}

// --- where codes come from

void BoardGiftCode::OnPressedButtonFanpage() { Popup_Community::OpenPage(); }
void BoardGiftCode::OnPressedButtonFBGroup() { Popup_Community::OpenGroup(); }

}  // namespace orbitfall
