#include "game/online/arena/board_arena.h"

#include <algorithm>
#include <cstdio>
#include <nlohmann/json.hpp>

#include "engine/draw/text_language.h"
#include "game/battle/field/gp_datas.h"
#include "game/data/game_mode.h"
#include "game/data/stages/stage_datas.h"
#include "game/framework/base/events.h"
#include "game/framework/base/language_manager.h"
#include "game/framework/base/my_library.h"
#include "game/home/stage/enter_battle.h"
#include "game/online/line/arena_manager.h"
#include "game/online/line/game_analyser.h"
#include "game/online/line/owed_reward.h"
#include "game/ui/rewards/bonus_effect.h"
#include "game/ui/rewards/resource_bar.h"
#include "game/ui/ways.h"
#include "service/rules/arena.h"
#include "service/tree/tree.h"

namespace orbitfall {

GateRules Board_Arena::Gate() const {
    static std::string flag;
    flag = ArenaManager::pathRoot() + "/is-open";
    return {.isOpen = flag.c_str(), .lock = &BanAccount::LockArenaMode};
}

void Board_Arena::Created() { popupShop->animEventCallback = {*this, &Board_Arena::ShowMedals}; }

void Board_Arena::Shown() {
    isReadyToPlay = false;
    currentLevel = ArenaManager::MyRank;
    parentOffline->Hide();
    parentOnline->Hide();
    for (Node* popup : {&popupInfo->node, &parentRewards->node, &popupShop->node}) popup->Hide();
    textTime->SetText("");
    textRoom->SetText("");
    entry->ShowPrice(false);
    SetIcons();
    ShowMedals();
    Refresh();
}

void Board_Arena::OnPressedButtonBack() { Post<EventID::OpenBoard>({BoardID::BoardHome, LoadBoardMode::Single}); }
void Board_Arena::OnPressedButtonShowInfo() { popupInfo->ShowRank(currentLevel); }
void Board_Arena::OnPressedButtonUpgrade() { LabWay::Open(); }
void Board_Arena::ShowMedals() { textMedal->SetText(Resource_Bar::GetLongNumber(GameDatas::ArenaMedal)); }

void Board_Arena::SetIcons() {
    const int middle = int(iconRenderers.size()) / 2;
    for (int i = 0; i < int(iconRenderers.size()); ++i) {
        const int rank = currentLevel + i - middle;
        Sprite& icon = *iconRenderers[size_t(i)];
        icon.node.Show(rank >= 0 && rank < int(ArenaRanks.size()));
        if (icon.node.IsShown()) Fit(icon, ArenaEmblem(rank), i == middle ? 3 : 1.3f);
    }
    textName->SetText(UpperCase(ArenaRankName(currentLevel)));
    textDesc->SetText(Say("txt_arena_tip"));
}

// --- the player's season

Routine Board_Arena::Enter() {
    const bool isKnown = co_await CheckLogInRank();
    const bool isShown = isKnown && (co_await DisplayRank());
    if (!isShown) {
        TellError();
        co_return;
    }
    isReadyToPlay = !coverSummary->IsShown();
    SetLoading(false);
    entry->ShowPrice(isReadyToPlay);
}

static const OwedReward owedSeason("CLAIM_ARENA");

Answer<bool> Board_Arena::CheckLogInRank() {
    co_await gate->Send(ArenaManager::scores);
    if (!ArenaManager::scores.IsEmpty()) co_return false;
    if (owedSeason.IsOpen()) {
        const bool isPaid = co_await CollectSeason();
        if (!isPaid) co_return false;
    }
    nlohmann::json with = Rankings::RankStruct::OfPlayer(GameDatas::ArenaPoints).ToJson();
    with["arena"] = ArenaManager::pathRoot();
    const Reply reply = co_await Online::Do("visit-arena", std::move(with));
    if (reply.kind != Reply::Value) co_return false;
    now = reply.now;
    const nlohmann::json profile = reply.value.value("profile", nlohmann::json());
    if (NumberIn(profile, "status", -1) > 0) {
        const bool isPaid = co_await CollectSeason();
        co_return isPaid;
    }
    currentLevel = std::clamp(NumberIn(profile, "arenaRank"), 0, int(ArenaRanks.size()) - 1);
    const bool isEntered = NumberIn(profile, "status", -1) == 0;
    if (!isEntered) GameDatas::ArenaPoints = 0;
    roomIndex = isEntered ? NumberIn(profile, "roomIndex", -1) : -1;
    co_return true;
}

Answer<bool> Board_Arena::CollectSeason() {
    nlohmann::json with;
    with["arena"] = ArenaManager::pathRoot();
    const Reply reply = co_await owedSeason.Ask("collect-arena", std::move(with));
    if (reply.kind == Reply::Failed) co_return false;
    roomIndex = -1;
    if (reply.kind == Reply::Value) {
        const Granted granted = Grant(Shop_Pack{.Gems = NumberIn(reply.value, "gems"), .ArenaMedal = NumberIn(reply.value, "medals")});
        GameDatas::ArenaPoints = 0;
        const int oldRank = NumberIn(reply.value, "oldRank");
        currentLevel = std::clamp(NumberIn(reply.value.value("profile", nlohmann::json()), "arenaRank"), 0, int(ArenaRanks.size()) - 1);
        SetLoading(false);
        parentRewards->Show(NumberIn(reply.value, "place"), std::clamp(oldRank, 0, int(ArenaRanks.size()) - 1), currentLevel,
                            NumberIn(reply.value, "players") >= ArenaFewest, granted);
    }
    owedSeason.Close();
    co_await Until([this] { return !parentRewards->IsOpen(); });
    if (reply.kind == Reply::Value) ShowGain(NumberIn(reply.value, "medals"), NumberIn(reply.value, "gems"));
    SetLoading(true);
    co_return true;
}

void Board_Arena::ShowGain(int medals, int gems) {
    constexpr int mostMedals = 30;
    constexpr float medalSize = 0.6f;
    SetIcons();
    ShowMedals();
    Post<EventID::GRUpdate>(TypeResource::Gems);
    Node& emblem = iconRenderers[iconRenderers.size() / 2]->node;
    if (gems) Sub_EfxGcoinExp::CallEffectStatic(TypeEfxGcoinExp::Gem, emblem);
    if (medals) Sub_EfxGcoinExp::CallEffectStatic(TypeEfxGcoinExp::Medal, emblem, &textMedal->node, medalSize, std::min(medals, mostMedals));
}

static std::string ArenaPath(const char* format, int rank, int room = 0) {
    char path[120];
    std::snprintf(path, sizeof path, format, rank, room);
    return ArenaManager::pathRoot() + path;
}

Answer<bool> Board_Arena::DisplayRank() {
    ArenaManager::MyRank = currentLevel;
    SetIcons();
    ShowMedals();
    const std::string ofSetup = ArenaPath("/rank-configs/rank-%d", currentLevel);
    const Reply setup = co_await Online::Read(ofSetup);
    if (setup.kind != Reply::Value) co_return false;
    ArenaManager::RankMapsIndex = NumberIn(setup.value, "indexMap");
    ArenaManager::season = NumberIn(setup.value, "seasonCount", -1);
    now = setup.now;
    const bool isOpen = ShowSeason(FromStamp(TextIn(setup.value, "seasonEnd")));
    parentOnline->Show(isOpen && roomIndex > 0);
    parentOffline->Show(isOpen && roomIndex <= 0);
    textRoom->SetText("");
    if (!parentOnline->IsShown()) co_return true;
    const std::string ofRoom = ArenaPath("/rank-datas/rank-%03d/rooms/roomList/room-%06d/userList", currentLevel, roomIndex);
    const Reply lines = co_await Online::List(ofRoom, ArenaRoomSize);
    if (!lines.HasCome()) co_return false;
    const std::vector<Rankings::RankStruct> players = RankList::Read(lines.value);
    const int count = int(players.size());
    const bool isFull = count >= ArenaFewest;
    textRoom->SetText(RoomText(roomIndex, count, isFull ? ArenaRoomSize : ArenaFewest, isFull));
    if (!isFull) textDesc->SetText(Say("txt_arena_tip2", ArenaFewest));
    std::vector<RankSign> zones;
    const ArenaRank& rank = ArenaRankAt(currentLevel);
    if (isFull && currentLevel + 1 < int(ArenaRanks.size()))
        zones.push_back({std::min(rank.lastUp, count) + 1, UpperCase(ArenaRankName(currentLevel + 1)), RankSign::Up, ArenaEmblem(currentLevel + 1)});
    if (isFull && currentLevel > 0 && count > rank.lastKept)
        zones.push_back({rank.lastKept + 1, UpperCase(ArenaRankName(currentLevel - 1)), RankSign::Down, ArenaEmblem(currentLevel - 1)});
    ranks->Show(players, zones);
    co_return true;
}

// Until the results are added up nobody flies, and the next season has not begun.
bool Board_Arena::ShowSeason(int64_t end) {
    const bool isOver = now >= end;
    if (isOver) ShowSummary(*textTime, end + ArenaSummaryTime - now);
    else ShowEnd(*textTime, end - now);
    return !isOver;
}

// --- into battle

void Board_Arena::OnPressedButtonPlay() {
    if (isReadyToPlay) entry->Play();
}

void Board_Arena::Ask() {
    popupGetPower->SetPopup(Say("txt_challange_ready"), Say("txt_arena_tip"),
                            {*entry, &EnterBattle::ThrowGetStrongest});
}

void Board_Arena::Prepare() {
    GP_Datas::allAbilities.clear();
    GameMode::playMode = PlayMode::Arena;
    GameMode::arenaRank = currentLevel;
    Stage_Datas::ModeCurrent = 0;
    GameAnalyser::LogEventPlayGameModes("arena", Format("rank{0}", currentLevel));
}

}  // namespace orbitfall
