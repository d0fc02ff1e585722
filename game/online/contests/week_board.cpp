#include "game/online/contests/week_board.h"

#include <charconv>
#include <nlohmann/json.hpp>

#include "game/framework/base/language_manager.h"
#include "game/framework/base/my_library.h"
#include "game/online/line/data_user.h"
#include "game/online/line/owed_reward.h"
#include "game/ui/rewards/data_shop.h"
#include "game/ui/widgets/living_text.h"
#include "service/tree/tree.h"

namespace orbitfall {

Answer<bool> WeekBoard::Load() {
    co_await gate->Send(Kept());
    if (!Kept().IsEmpty()) co_return false;
    const std::string root = "rank-datas/" + Name(), own = root + "/user-datas/" + DataUser::userID.Get();
    Reply record = co_await Online::Read(own);
    const OwedReward owed("CLAIM_" + Name());
    while (IsWeekOver(record) || owed.IsOpen()) {
        const bool wasOwed = owed.IsOpen();  // then the record tells of it as paid
        const bool isPaid = co_await CollectWeek(IsInNewWeek(record));
        if (!isPaid) co_return false;
        const nlohmann::json before = record.value;
        record = co_await Online::Read(own);
        if (record.value == before && !wasOwed) break;  // nothing is due after all
    }
    if (record.kind != Reply::Value && record.kind != Reply::Empty) co_return false;
    now = record.now;
    room = {TextIn(record.value, "season"), TextIn(record.value, "seed"), TextIn(record.value, "room")};
    players.clear();
    if (!room.IsIn()) co_return true;
    const std::string season = root + "/all-seasons/" + room.season + (Rules().hasSeeds ? "/" + room.seed : "");
    const Reply lines = co_await Online::List(season + "/roomList/" + room.name + "/userList", Rules().roomSize);
    players = RankList::Read(lines.value);
    co_return lines.HasCome();
}

// Whoever flies on after the week's end is in a new room already; the last one still pays.
bool WeekBoard::IsInNewWeek(const Reply& record) const { return TextIn(record.value, "season") == Rules().WeekKey(record.now); }
bool WeekBoard::IsWeekOver(const Reply& record) const {
    return record.kind == Reply::Value && (record.value.contains("over") || !IsInNewWeek(record));
}

Answer<bool> WeekBoard::CollectWeek(bool isInNewWeek) {
    const OwedReward owed("CLAIM_" + Name());
    nlohmann::json with;
    with["ranking"] = Name();
    const Reply reply = co_await owed.Ask("collect-week", std::move(with));
    if (reply.kind == Reply::Failed) co_return false;
    const int place = NumberIn(reply.value, "place"), reward = NumberIn(reply.value, "reward");  // the last places win nothing but a look
    const Granted granted = reward > 0 ? Grant(KindOfReward(), reward) : Granted();
    owed.Close();
    if (!isInNewWeek) OnWeekOver();
    if (place < 1) co_return true;
    SetLoading(false);
    popupSummaryRewards->ShowPlace("txt_endless_header_rewards", place, granted);
    co_await Until([this] { return !popupSummaryRewards->IsOpen(); });
    SetLoading(true);
    co_return true;
}

void WeekBoard::ShowRoom() {
    int number = 0;
    if (const size_t dash = room.name.find('-'); dash != room.name.npos)
        std::from_chars(room.name.data() + dash + 1, room.name.data() + room.name.size(), number);
    const int count = int(players.size());
    textRoom->SetText(RoomText(number, count, Rules().roomSize, count >= Rules().fewest));
    const std::string_view icon = DataShopPack::allSpriteRewards[size_t(KindOfReward())];
    ranks->Show(players, SignsOfClasses(Rules().firstPlaces, RewardsOfRoom(), Rules().roomSize, icon));
}

void WeekBoard::OnPressedButtonRewards() {
    ShowRewards(*popupRewards->table);
    popupRewards->node.Show();
}

bool WeekBoard::ShowWeekEnd() {
    const int64_t since = now - WeekStart(now);
    if (since < Rules().lasts) ShowSummary(*textTimer, Rules().lasts - since);
    else ShowEnd(*textTimer, Weeks - since, Rules().addsUp ? "txt_rank_state_ranking" : "txt_end_in");
    return since >= Rules().lasts;
}

}  // namespace orbitfall
