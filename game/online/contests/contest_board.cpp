#include "game/online/contests/contest_board.h"

#include "engine/device/device.h"
#include "game/framework/base/language_manager.h"
#include "game/framework/base/network.h"
#include "game/online/line/game_hyperlinks.h"
#include "game/ui/widgets/waiting.h"

namespace orbitfall {

void ContestBoard::Refresh() {
    popupNotice->node.Hide();
    popupFirstOpen->node.Hide();
    popupBan->node.Hide();
    passing.Stop();
    SetLoading(true);
    passing = Start(Pass());
}

// What the last season has paid is shown to its end.
void ContestBoard::Focus(bool hasFocus) {
    if (hasFocus && !passing.IsOn() && !popupNotice->node.IsShown() && !popupBan->node.IsShown()) Refresh();
}

Routine ContestBoard::Pass() {
    const GateRules rules = Gate();
    const SavedAmount* isGiven = Joining().isGiven;
    const bool hasJoined = !isGiven || *isGiven;
    const GateResult result = co_await gate->Pass(rules, hasJoined);
    if (result != GateResult::Open) co_return Tell(result);
    co_await Enter();
    co_await gate->BackUp();  // so that others see who flies here; never over a save that this device does not know
}

void ContestBoard::Tell(GateResult result) {
    SetLoading(false);
    switch (result) {
        case GateResult::Open: return;
        case GateResult::NoInternet: return Notice("txt_nointernet", "txt_online_nointernet_desc");
        case GateResult::Maintenance: return Notice("txt_maintenance", "txt_maintenance_desc");
        case GateResult::NeedsUpdate: return Notice("txt_updateavailable", "txt_requiredupdate_desc", &ContestBoard::LeaveToUpdate);
        case GateResult::Banned: return popupBan->SetPopup({}, LeaveAfterwards());
        case GateResult::NotSignedIn:
        case GateResult::Error: return TellError();
        case GateResult::NeedsConsent: break;
    }
    const Consent consent = Joining();
    popupFirstOpen->SetPopup(LanguageManager::GetText(consent.title), LanguageManager::GetText(consent.text), {*this, &ContestBoard::Join});
    popupFirstOpen->onClickExit.Set(*this, &ContestBoard::Leave);
}

void ContestBoard::TellError() {
    SetLoading(false);
    Notice("txt_online_error", "txt_online_error_desc");
}

void ContestBoard::Notice(std::string_view title, std::string_view text, void (ContestBoard::*confirm)()) {
    Call<> action;
    if (confirm) action = {*this, confirm};
    popupNotice->SetPopup(LanguageManager::GetText(title), LanguageManager::GetText(text), action, LeaveAfterwards());
}

Call<> ContestBoard::LeaveAfterwards() { return IsOpenAlone() ? Call<>() : Call<>(*this, &ContestBoard::Leave); }

void ContestBoard::Join() {
    *Joining().isGiven = 1;
    Refresh();
}

void ContestBoard::LeaveToUpdate() { Device::OpenLink(GameHyperlinks::LinkRateUs()); }

void BuildContest(Node& node, ContestBoard& board, Vec2 wheel) {
    board.gate = node.Add<OnlineGate>();
    board.rankLoading = AddWaiting(node, {wheel.x, wheel.y, -1});
    board.popupNotice = AddNotice(node);
    board.popupBan = AddBanNotice(node);
    board.popupFirstOpen = AddNotice(node);
}

}  // namespace orbitfall
