/*
 * Leads a board through the online gate and tells the player why it stays shut. Refresh clears
 * what was on show and starts Pass, which goes on to Enter when the gate is open and to Tell when
 * it is not. Joining and the end of a countdown lead back to Refresh. BuildContest has to set the
 * gate, the notices, the cover and the loading wheel before the board is shown, since Refresh uses
 * them.
 */
#include "game/online/contests/contest_board.h"

#include <algorithm>

#include "engine/device/device.h"
#include "game/framework/base/language_manager.h"
#include "game/framework/base/my_library.h"
#include "game/framework/base/network.h"
#include "game/online/line/game_hyperlinks.h"
#include "game/ui/widgets/living_text.h"
#include "game/ui/widgets/waiting.h"
#include "service/rules/calendar.h"

namespace orbitfall {

void ContestBoard::Refresh() {
    popupNotice->node.Hide();
    popupFirstOpen->node.Hide();
    popupBan->node.Hide();
    coverSummary->Hide();
    // Stopped before the next pass starts, so that two of them never fill the board at once.
    passing.Stop();
    SetLoading(true);
    passing = Start(Pass());
}

// What the last season has paid is shown to its end.
void ContestBoard::Focus(bool hasFocus) {
    // A pass under way or an open notice is left alone. The question about joining is not among
    // these: when focus returns, the gate is asked again and the question is put anew.
    if (hasFocus && !passing.IsOn() && !popupNotice->node.IsShown() && !popupBan->node.IsShown()) Refresh();
}

Routine ContestBoard::Pass() {
    const GateRules rules = Gate();
    const SavedAmount* isGiven = Joining().isGiven;
    // A board without a consent to keep counts as joined.
    const bool hasJoined = !isGiven || *isGiven;
    const GateResult result = co_await gate->Pass(rules, hasJoined);
    // Tell takes the loading wheel away for every result it gets; behind an open gate that is left
    // to Enter.
    if (result != GateResult::Open) co_return Tell(result);
    co_await Enter();
    co_await gate->BackUp();  // so that others see who flies here; never over a save that this device does not know
}

// NeedsConsent alone goes on past the switch, to the question about joining. Closing that question
// leaves the board.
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
    popupFirstOpen->SetPopup(Say(consent.title), Say(consent.text), {*this, &ContestBoard::Join}, {}, false);
    popupFirstOpen->onClickExit.Set(*this, &ContestBoard::Leave);
}

void ContestBoard::TellError() {
    SetLoading(false);
    Notice("txt_online_error", "txt_online_error_desc");
}

void ContestBoard::Notice(std::string_view title, std::string_view text, void (ContestBoard::*confirm)()) {
    Call<> action;
    if (confirm) action = {*this, confirm};
    popupNotice->SetPopup(Say(title), Say(text), action, LeaveAfterwards());
}

// An empty call for a board that is of use by itself: closing the notice then does not leave it.
Call<> ContestBoard::LeaveAfterwards() { return IsOpenAlone() ? Call<>() : Call<>(*this, &ContestBoard::Leave); }

// Writes through isGiven, so it must not be null here. The refresh then finds the consent given.
void ContestBoard::Join() {
    *Joining().isGiven = 1;
    Refresh();
}

void ContestBoard::LeaveToUpdate() { Device::OpenLink(GameHyperlinks::LinkRateUs()); }

void ContestBoard::ShowEnd(Label& label, int64_t seconds, std::string_view words) {
    const std::string text = Say(words);
    // At least one second is counted: for 0 or -5 the refresh still comes from the countdown's
    // end. On the last day the time turns from yellow to red.
    CountDown(label, double(std::max<int64_t>(seconds, 1)), {*this, &ContestBoard::Refresh}).format = [text](TimeLeft time) {
        const bool isLastDay = time.seconds < double(Days);
        return Format("<sprite=icon_time> {0}: <color={1}>{2}", text, isLastDay ? "#ff8a7a" : "yellow", MyLibrary::GetStringTimeSpanNoChar(time));
    };
}

void ContestBoard::ShowSummary(Label& label, int64_t seconds) {
    // The label's own countdown goes first, or it would write into the text emptied below. The
    // next Refresh hides the cover.
    StopCountDown(label);
    label.SetText("");
    coverSummary->Show();
    CountDown(*textSummaryTime, double(std::max<int64_t>(seconds, 1)), {*this, &ContestBoard::Refresh}).format = &MyLibrary::GetStringTimeSpanNoChar;
}

static void BuildSummary(Node& node, ContestBoard& board, float width) {
    board.coverSummary = node;
    Picture(node, "ui_panel", {0, 0, 0.05}, {width, 4.4});
    Sprite& clock = Picture(node, "icon_time", {0, 0.95});
    Fit(clock, "icon_time", 1.9f);
    Clips& clips = clock.node.Add<Clips>();
    clips.first = "Tick";
    // Swings 9 degrees one way and back by 0.5 s, then the other way and back by 1 s. It ends
    // where it began, so the loop has no jump.
    clips.Add("Tick", 1).TurnBy(clock.node, {{0, 0}, {0.08f, 9, Ease::OutQuad}, {0.5f, 0, Ease::OutBack}, {0.58f, -9, Ease::OutQuad}, {1, 0, Ease::OutBack}}).Loop();
    Text(node, "txt_arena_summary", {0, -0.6, -0.1}, 0.44f).box = {width - 1, 0};
    board.textSummaryTime = Text(node, "", {0, -1.4, -0.1}, 0.7f);
    board.textSummaryTime->look.tint = Gold;
}

void BuildContest(Node& node, ContestBoard& board, Vec2 middle, float width) {
    board.gate = node.Add<OnlineGate>();
    BuildSummary(Holder(node, {middle.x, middle.y, -0.1}), board, width);
    board.rankLoading = AddWaiting(node, {middle.x, middle.y, -1});
    board.popupNotice = AddNotice(node);
    board.popupBan = AddBanNotice(node);
    board.popupFirstOpen = AddNotice(node);
}

Label& AddContestNote(Node& node, float x, float y, float width) {
    Label& label = Text(node, "", {x, y, -0.1}, 0.36f);
    label.side = x < 0 ? Label::Side::Left : Label::Side::Right;
    // Each note gets half the width less 0.2: of 10, that is 4.8, so the two do not touch.
    label.box = {width / 2 - 0.2f, 0.5f};
    label.smallest = 0.22f;
    return label;
}

}  // namespace orbitfall
