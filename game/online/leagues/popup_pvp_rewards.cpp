/*
 * Shows what each level of the leagues brings, lets the player collect the levels reached, and
 * shows what a finished season brought. Whether a level waits is worked out from the player's
 * standing and the season's marks in PVP_Manager::pvpDatas. A press goes from OnPressedRow through
 * TryCollect to Collect, which asks the service, marks the level and books the gain; then the rows
 * are drawn again. CollectOwed goes through Collect too, for claims still open.
 * Popup_SeasonRewards shows amounts handed to it and books nothing.
 */
#include "game/online/leagues/popup_pvp_rewards.h"

#include <algorithm>

#include "engine/draw/text_language.h"
#include "game/data/game_datas.h"
#include "game/framework/base/board.h"
#include "game/framework/base/events.h"
#include "game/framework/base/language_manager.h"
#include "game/online/line/owed_reward.h"
#include "game/online/line/pvp_manager.h"
#include "game/ui/rewards/bonus_effect.h"
#include "game/ui/rewards/resource_bar.h"
#include "game/ui/widgets/living_text.h"
#include "game/ui/widgets/toast.h"
#include "service/tree/tree.h"

namespace orbitfall {

bool Popup_PVPRewards::IsCollected(int index) {
    const auto& collected = PVP_Manager::pvpDatas.seasonRewards;
    const auto found = collected.find(LeagueRewardKey(size_t(index)));
    return found != collected.end() && found->second;
}

// The index goes into LeagueRewards() unchecked, so callers pass 0 up to one below its size.
bool Popup_PVPRewards::IsReached(int index) { return LeagueRewards()[size_t(index)].IsReachedBy(PVP_Manager::pvpDatas.Standing()); }

int Popup_PVPRewards::FirstWaiting() {
    const int count = int(LeagueRewards().size());
    for (int index = 0; index < count; ++index)
        if (IsReached(index) && !IsCollected(index)) return index;
    return count;
}

bool Popup_PVPRewards::IsHasRewards() { return FirstWaiting() < int(LeagueRewards().size()); }

void Popup_PVPRewards::Shown() {
    Refresh();
    int first = FirstWaiting();
    // With nothing waiting, the list opens at the first level not reached yet, or at the last row
    // when all are reached: with 0 to 3 reached it opens at 4. Refresh has to come before, as it
    // sets the count used here.
    if (!IsHasRewards()) for (first = 0; first < list->Count() - 1 && IsReached(first);) ++first;
    list->MoveTo(first);
}

void Popup_PVPRewards::Refresh() {
    textMedal->SetText(Resource_Bar::GetLongNumber(GameDatas::PvPMedal));
    list->SetCount(int(LeagueRewards().size()));
}

void Popup_PVPRewards::ShowRow(Node& node, int index) {
    PVP_TabReward& row = *node.GetBelow<PVP_TabReward>();
    const LeagueReward& reward = LeagueRewards()[size_t(index)];
    const bool isReached = IsReached(index), isTaken = IsCollected(index), isWaiting = isReached && !isTaken;
    const bool isFirst = index == FirstWaiting();
    row.ground->picture = &Pictures::Get(isWaiting ? "ui_row_ready" : "ui_row");
    row.parentRanks->ShowWithoutStars(reward.rank, reward.level);
    row.textRank->SetText(PVP_Manager::GetRankName(reward.rank, reward.level));
    row.textMedals->SetText(std::to_string(reward.medals));
    row.gems->Show(reward.gems > 0);
    row.textGems->SetText(Resource_Bar::GetLongNumber(reward.gems));
    row.btnCollect->Show(isWaiting);
    // Slate while the service is being asked, gold for the first waiting level, green for later
    // ones.
    if (isWaiting) SetButton(*row.btnCollect, IsAsked(index) ? "slate" : isFirst ? "gold" : "green", "txt_collect");
    row.lock->Show(!isReached);
    row.taken->Show(isTaken);
    node.opacity = isTaken ? 0.6f : 1;
}

// Collect and CollectOwed build the claim from the same key, so one left open by the first is
// found by the second.
static OwedReward Owed(int index) { return OwedReward("CLAIM_" + LeagueRewardKey(size_t(index))); }

bool Popup_PVPRewards::IsAsked(int index) const {
    const auto found = collecting.find(index);
    return found != collecting.end() && found->second.IsOn();
}

// The board asks: the popup may close meanwhile.
void Popup_PVPRewards::OnPressedRow(int index) {
    if (IsAsked(index) || !IsReached(index) || IsCollected(index)) return;
    collecting[index] = BoardOf(node).Get<Board>()->Start(TryCollect(index));
    list->Refresh();
}

Routine Popup_PVPRewards::TryCollect(int index) {
    const bool hasCome = co_await Collect(index);
    // The entry has to go before Refresh, or the button would be drawn slate again after a
    // failure.
    collecting.erase(index);
    if (!hasCome) Toast(Say("txt_online_error"), Colour(0xff7a6au));
    if (hasCome && node.IsActive()) ShowGain(index);
    Refresh();
    // Moves on only when no earlier level waits: with 2, 3 and 5 waiting, collecting 2 leads to 3,
    // while collecting 5 leaves the list where it is.
    if (hasCome && index < FirstWaiting()) list->MoveTo(FirstWaiting(), true);
    animEventCallback();
}

Answer<bool> Popup_PVPRewards::Collect(int index) {
    const OwedReward owed = Owed(index);
    nlohmann::json with;
    with["index"] = index;
    const Reply reply = co_await owed.Ask("collect-league-reward", std::move(with));
    // Nothing is marked or closed here after a failure, so the level still waits and can be asked
    // for again.
    if (reply.kind == Reply::Failed) co_return false;
    // Any answer but a failure marks the level, also one without a value, which books nothing.
    PVP_Manager::pvpDatas.seasonRewards[LeagueRewardKey(size_t(index))] = true;
    if (reply.kind == Reply::Value && owed.IsOpen()) {  // or the board has asked for it as well, and was faster
        Grant(Shop_Pack{.Gems = NumberIn(reply.value, "gems"), .PvPMedal = NumberIn(reply.value, "medals")});
        Post<EventID::GRUpdate>(TypeResource::Gems);
    }
    owed.Close();
    co_return true;
}

Answer<bool> Popup_PVPRewards::CollectOwed() {
    const int count = int(LeagueRewards().size());
    for (int index = 0; index < count; ++index) {
        if (!Owed(index).IsOpen()) continue;
        const bool hasCome = co_await Collect(index);
        if (!hasCome) co_return false;
    }
    co_return true;
}

void Popup_PVPRewards::ShowGain(int index) {
    constexpr int mostMedals = 30;
    constexpr float medalSize = 0.6f;
    Node* cell = list->CellOf(index);
    if (!cell) return;
    Node& button = *cell->GetBelow<PVP_TabReward>()->btnCollect;
    const LeagueReward& reward = LeagueRewards()[size_t(index)];
    // The cap is for the effect alone: a level with 50 medals hands it 30, and what was booked
    // stays as it is.
    Sub_EfxGcoinExp::CallEffectStatic(TypeEfxGcoinExp::PVPMedal, button, &textMedal->node, medalSize, std::min(reward.medals, mostMedals));
    if (reward.gems) Sub_EfxGcoinExp::CallEffectStatic(TypeEfxGcoinExp::Gem, button);
}

// --- when a season is over

void Popup_SeasonRewards::Open(std::string_view header, const std::string& info, const Granted& granted) {
    textHeader->SetText(UpperCase(Say(header)));
    textInfo->SetText(info);
    rewards->Show(granted.items);
    node.Show();
}

void Popup_SeasonRewards::ShowLeague(const LeagueStanding& last, const Granted& granted) {
    // Both kinds of season's end share this popup, so each Show method hides the other's half.
    standing->Show();
    wreath->Hide();
    emblem->Show(last.rank, last.level, last.stars);
    sky->Show(last.rank);
    textRank->SetText(UpperCase(PVP_Manager::GetRankName(last.rank, last.level)));
    Open("txt_pvp_season_rewards", Say("txt_pvp_season_rewards_info"), granted);
}

void Popup_SeasonRewards::ShowPlace(std::string_view header, int place, const Granted& granted) {
    standing->Hide();
    wreath->Show();
    Open(header, "", granted);
    // The count starts from the ranking's size, and TellPlace runs it from there to the player's
    // place.
    SetNumber(*textPlace, LeagueRankingSize);
    Start(TellPlace(place));
}

// It counts down, and the sentence does not tell it before.
Routine Popup_SeasonRewards::TellPlace(int place) {
    CountingNumber& number = CountNumber(*textPlace, place);
    co_await Until([&] { return !number.IsCounting(); });
    textInfo->SetText(Say("txt_endless_season_rewards", place));
}

}  // namespace orbitfall
