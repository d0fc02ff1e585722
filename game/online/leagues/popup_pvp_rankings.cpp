#include "game/online/leagues/popup_pvp_rankings.h"

#include <algorithm>

#include "game/framework/base/language_manager.h"
#include "game/framework/base/my_library.h"
#include "game/online/leagues/popup_pvp_rewards.h"
#include "game/online/line/data_user.h"
#include "game/online/line/pilot_name.h"
#include "game/online/profile/popup_profile.h"
#include "game/ui/rewards/data_shop.h"
#include "game/ui/screen/board_frame.h"
#include "game/ui/widgets/living_text.h"
#include "game/ui/widgets/waiting.h"
#include "service/rules/calendar.h"
#include "service/tree/tree.h"

namespace orbitfall {

// --- a line

void PVPRankItem::Setup(int rank, const UserPointDataLeagues& datas, bool isMine) {
    bgRen->picture = &Pictures::Get(isMine ? "ui_row_mine" : "ui_row");
    boxRankNumRen->picture = &Pictures::Get("place_" + std::to_string(rank < 0 ? 4 : std::min(rank, 3) + 1));
    textRankNum->SetText(rank < 0 ? std::to_string(LeagueRankingSize) + "+" : std::to_string(rank + 1));
    parentRanks->ShowWithoutStars(datas.pvpRank, datas.pvpLevel);
    textLeague->SetText(PVP_Manager::GetRankName(datas.pvpRank, datas.pvpLevel));
    stars->count = float(datas.pvpStars);
    stars->places = LeagueRanks[size_t(std::clamp(datas.pvpRank, 0, int(LeagueRanks.size()) - 1))].stars;
    textName->look.tint = isMine ? Gold : White;
    SetPilot("...", -1);
}

void PVPRankItem::SetPilot(const std::string& name, int avatar) {
    textName->SetText(name);
    avatarRen->node.Show(avatar >= 0);
    if (avatar >= 0) avatarRen->picture = &Pictures::Get(DataShopPack::Avatar(avatar));
}

static ButtonEvents& BuildRankItem(Node& node) {
    PVPRankItem& item = node.Add<PVPRankItem>();
    ButtonEvents& line = Button(node, "row", "ui_row", {0, 0}, {10.3, 1.28});
    line.btnStatic = false;
    line.ratioScale = 0.98f;
    item.bgRen = *line.node.Get<Sprite>();
    item.boxRankNumRen = Picture(line.node, "place_1", {-4.52, 0, -0.05});
    item.textRankNum = Text(line.node, "", {-4.52, 0.01, -0.1}, 0.42f);
    item.textRankNum->box = {0.8, 0};
    item.textRankNum->smallest = 0.2f;
    item.avatarRen = Picture(line.node, "avatar_0", {-3.34, -0.02, -0.05});
    item.avatarRen->node.SetLocalScale(0.68f);
    item.textName = Text(line.node, "", {-0.85, 0, -0.05}, 0.4f);
    item.textName->side = Label::Side::Left;
    item.textName->box = {3.6, 0};
    item.textName->smallest = 0.24f;
    item.parentRanks = LeagueEmblem(line.node, {1.6, 0, -0.1}, 0.32f);
    item.textLeague = Text(line.node, "", {3.6, 0.24, -0.05}, 0.3f);
    item.textLeague->side = Label::Side::Left;
    item.textLeague->box = {2.6, 0};
    item.textLeague->smallest = 0.18f;
    item.stars = AddStars(line.node, {2.3, -0.26, -0.05}, 0.34f, Label::Side::Left);
    item.stars->picture = "league_star";
    item.stars->empty = "league_nostar";
    item.stars->step = 0.38f;
    return line;
}

static void BuildLine(Node& node) {
    BuildRankItem(Holder(node));
    AddRankSign(node);
}

// --- the ranking

void Popup_PvPRankings::Shown() {
    entries.clear();
    asked.clear();
    lines->Show(0, {}, -1);
    loading->Show();
    noEntries->node.Hide();
    myItemRank->node.Hide();
    popupInfo->node.Hide();
    textSeasonTime->SetText("");
    const bool isWaiting = Popup_PVPRewards::IsHasRewards();
    SetButton(*btnRewards, isWaiting ? "gold" : "violet", "txt_pvp_rewards");
    ShowDot(*btnRewards, isWaiting);
    Start(IECheckUpdateRankings());
}

Routine Popup_PvPRankings::IECheckUpdateRankings() {
    const std::string path = "data-leagues/data-ranks/" + LeagueSeason(FromStamp(PVP_Manager::pvpDatas.seasonEndTime));
    const Reply reply = co_await Online::List(path, LeagueRankingSize);
    loading->Hide();
    if (reply.kind == Reply::Value && reply.value.is_array())
        for (const nlohmann::json& line : reply.value) {
            if (!line.is_array() || line.size() != 2 || !line[0].is_string() || !line[1].is_number()) continue;
            const int points = line[1].get<int>();
            UserPointDataLeagues datas;
            datas.pvpRank = points / 1'000'000, datas.pvpLevel = points % 1'000'000 / 100'000, datas.pvpStars = points % 100'000 / 10'000;
            entries.push_back({line[0].get<std::string>(), datas});
        }
    noEntries->node.Show(entries.empty());
    noEntries->SetText(Say(reply.HasCome() ? "txt_pvp_rankings_info" : "txt_online_error_desc"));
    const auto own = std::ranges::find(entries, DataUser::userID.Get(), &Entry::id);
    const int place = own == entries.end() ? -1 : int(own - entries.begin());
    lines->Show(int(entries.size()), SignsOfPlaces(), place);
    if (reply.HasCome()) CountDownSeason(*textSeasonTime, reply.now);
    if (place < 0 && PVP_Manager::pvpDatas.countWin + PVP_Manager::pvpDatas.countLose == 0) co_return;
    myItemRank->Setup(place, PVP_Manager::pvpDatas, true);
    myItemRank->SetPilot(DataUser::userName, DataUser::avatarId);
    myItemRank->node.Show();
}

void CountDownSeason(Label& label, int64_t now, const Call<>& onEnded) {
    Countdown& left = CountDown(label, double(MonthEnd(now) + 1 - now), onEnded);
    left.format = [](TimeLeft time) {
        return Format("<sprite=icon_time> {0} <color=yellow>{1}", Say("txt_ends_in"),
                      time < 86'400 ? MyLibrary::GetFullTimeStringNoChar(time) : MyLibrary::SecondsToFullString(time));
    };
}

void Popup_PvPRankings::ShowRow(Node& node, int place) {
    const Entry& entry = entries[size_t(place)];
    PVPRankItem& item = *node.Get<PVPRankItem>();
    const bool isMine = entry.id == DataUser::userID.Get();
    item.Setup(place, entry.datas, isMine);
    if (isMine) return item.SetPilot(DataUser::userName, DataUser::avatarId);
    if (const auto pilot = pilots.find(entry.id); pilot != pilots.end()) item.SetPilot(pilot->second.name, pilot->second.avatar);
    else if (asked.insert(entry.id).second) Start(LoadAvatar(place));
}

// Only who comes into sight is asked for.
Routine Popup_PvPRankings::LoadAvatar(int place) {
    const std::string id = entries[size_t(place)].id, path = "Data-Users/" + id + "/profile";
    const Reply reply = co_await Online::Read(path);
    if (reply.kind == Reply::Failed) asked.erase(id);
    if (reply.kind != Reply::Value || !reply.value.is_object()) co_return;
    const nlohmann::json texts = reply.value.value("KeyString", nlohmann::json()), numbers = reply.value.value("KeyInt", nlohmann::json());
    const std::string name = PilotName::Shown(TextIn(texts, "PlayerName"));
    pilots[id] = {name.empty() ? Say("txt_noname") : name, std::max(NumberIn(numbers, "AvatarId"), 0)};
    if (Node* row = lines->RowOf(place)) ShowRow(*row, place);
}

void Popup_PvPRankings::OnPressedRow(int place) { popupProfile->SetProfile(entries[size_t(place)].id); }

void Popup_PvPRankings::OnPressedMine() { popupProfile->SetProfile(DataUser::userID.Get()); }

void Popup_PvPRankings::OnPressedRewards() {
    PlayHide();
    onRewards();
}

// What the final places win, as far as the ranking reaches.
std::vector<RankSign> Popup_PvPRankings::SignsOfPlaces() {
    std::vector<int> first{1}, gems;
    for (const LeaguePlaces& places : LeaguePlaceRewards) {
        if (places.last > LeagueRankingSize) break;
        gems.push_back(places.gems);
        first.push_back(places.last + 1);
    }
    first.pop_back();
    return SignsOfClasses(first, gems, LeagueRankingSize, "icon_gem");
}

static void BuildLeaguePrizes(Node& node) {
    node.Add<Popup>();
    Node& panel = BuildPopup(node, {9.8, 11.4}, "txt_rewards");
    Paragraph(panel, "txt_pvp_rankings_info", {0, 4, -0.1}, {8.8, 1.4}, 0.38f).side = LineStart();
    const std::vector<RankSign> signs = Popup_PvPRankings::SignsOfPlaces();
    for (int i = 0; i < int(signs.size()); ++i) {
        Node& row = Picture(panel, i ? "ui_row" : "ui_row_ready", {0, 2.3 - 1.24 * i, -0.1}, {8.8, 1.14}).node;
        Picture(row, "place_" + std::to_string(std::min(i + 1, 4)), {-3.7, 0, -0.05}, {1, 0.78});
        Text(row, signs[size_t(i)].text, {0.4, 0, -0.05}, 0.44f);
    }
}

static void BuildPvpRankings(Node& node) {
    Popup_PvPRankings& popup = node.Add<Popup_PvPRankings>();
    BoardFrame frame = BuildFullPopup(node, "txt_ranks", "violet", 0.6f);
    constexpr float heightOfRow = 1.36f;
    const float top = frame.room.max.y, low = frame.room.min.y;
    frame.room.min.y += heightOfRow;  // the player's own line stands there
    for (const int side : {-1, 1}) Fit(Picture(node, "icon_trophy", {4.2 * side, top + 0.5, -0.1}), "icon_trophy", 1.4f);
    popup.textSeasonTime = Text(node, "", {0, top - 0.1f, -0.1}, 0.38f);
    popup.lines = AddRankLines(node, frame.List(top - 0.6f), BuildLine, heightOfRow);
    popup.lines->fill = {popup, &Popup_PvPRankings::ShowRow};
    popup.lines->onPressed = {popup, &Popup_PvPRankings::OnPressedRow};
    popup.loading = AddWaiting(node, {0, (top + low) / 2, -0.2});
    popup.noEntries = Paragraph(node, "txt_pvp_rankings_info", {0, (top + low) / 2, -0.2}, {8, 2}, 0.46f);
    Node& own = Holder(node, {0, low + heightOfRow / 2, -0.6});
    BuildRankItem(own).eventClick.Add(popup, &Popup_PvPRankings::OnPressedMine);
    popup.myItemRank = *own.Get<PVPRankItem>();
    Icon(FootButton(frame.foot, "btn_info", "blue", 1.4f, &Popup_PvPRankings::OnShowInfo), "icon_info", 1);
    ButtonEvents& rewards = FootButton(frame.foot, "btn_leaguerewards", "violet", frame.foot.Rest(), &Popup_PvPRankings::OnPressedRewards);
    Caption(rewards, "txt_pvp_rewards", 0.6f).isLeaning = true;
    popup.btnRewards = rewards.node;
    popup.popupInfo = AddPopup<Popup>(node, BuildLeaguePrizes);
    popup.popupProfile = AddPopup<Popup_Profile>(node, BuildPopupProfile);
}

Popup_PvPRankings& AddPvpRankings(Node& board) { return AddPopup<Popup_PvPRankings>(board, BuildPvpRankings); }

}  // namespace orbitfall
