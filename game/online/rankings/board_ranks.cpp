/*
 * Runs the campaign's weekly ranking on top of WeekBoard, giving it the gate, the question before
 * joining and the price. Shown clears what an earlier visit left and calls Refresh; Enter loads
 * the room and then reveals the ranks.
 */
#include "game/online/rankings/board_ranks.h"

#include <algorithm>

#include "game/data/price.h"
#include "game/framework/base/board_id.h"
#include "game/framework/base/events.h"
#include "game/framework/base/language_manager.h"
#include "game/ui/rewards/resource_bar.h"

namespace orbitfall {

GateRules Board_Ranks::Gate() const {
    // GateRules gets a bare pointer to the text, so the string has to outlive the call. The next
    // call writes it anew.
    static std::string flag;
    flag = "rank-datas/" + Name() + "/is-open";
    return {.isOpen = flag.c_str(), .lock = &BanAccount::LockRankMode};
}

ContestBoard::Consent Board_Ranks::Joining() const {
    const std::string price = Format("{0} <sprite=0> <color=yellow>{1}", Say("txt_join_with"), Resource_Bar::GetLongNumber(RankingRules::JoinPrice()));
    return {"txt_ranks", Say("txt_rankings_join_desc") + "\n\n" + price, &RankingRules::RequestAccess};
}

void Board_Ranks::Join() {
    if (Pay({.Gcoins = RankingRules::JoinPrice()})) {
        Post<EventID::GRUpdate>(TypeResource::Coins);
        WeekBoard::Join();
    } else {
        popupNoCoins->NoCoins();  // the question stays behind it
    }
}

void Board_Ranks::Shown() {
    parentRanks->Hide();
    popupSummaryRewards->node.Hide();
    popupInfo->node.Hide();
    popupRewards->node.Hide();
    // Emptied before the rewards are shown, because RewardsOfRoom goes by the room's seed while
    // there is one and otherwise by the player's stage.
    room = {};
    ShowRewards(*popupFirstOpen->node.GetBelow<PlaceTable>());
    textTimer->SetText("");
    textRoom->SetText("");
    Refresh();
}

void Board_Ranks::OnPressedButtonBack() { Post<EventID::OpenBoard>({BoardID::BoardMaps, LoadBoardMode::Single}); }

// Whoever has joined has a place at once, with no points yet.
Routine Board_Ranks::Enter() {
    bool isLoaded = co_await Load();
    // Access was granted but there is no room yet: zero points are handed in, and only a second
    // load can bring the room.
    if (isLoaded && !room.IsIn() && RankingRules::RequestAccess) {
        RankingRules::KeepPoints(0);
        isLoaded = co_await Load();
    }
    if (!isLoaded) {
        TellError();
        co_return;
    }
    if (!room.IsIn()) co_return Refresh();  // a new week: it is joined anew
    SetLoading(false);
    parentRanks->Show();
    ShowWeekEnd();
    ShowRoom();
    const auto day = [](int64_t at) {
        std::string name = DayName(at);
        // With slashes inside the dates, the dash between the two days stands out.
        std::ranges::replace(name, '-', '/');
        return name;
    };
    textSeasonTime->SetText(Format("UTC {0} - {1}", day(WeekStart(now)), day(WeekStart(now) + Weeks)));
}

}  // namespace orbitfall
