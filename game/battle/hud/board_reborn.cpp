#include "game/battle/hud/board_reborn.h"

#include <algorithm>
#include <tuple>
#include <utility>

#include "engine/draw/label.h"
#include "engine/draw/sprite.h"
#include "engine/store/store.h"
#include "game/battle/gp_datas.h"
#include "game/data/game_datas.h"
#include "game/data/game_mode.h"
#include "game/data/player_get_datas.h"
#include "game/data/player_saved_datas.h"
#include "game/data/price.h"
#include "game/data/stage_datas.h"
#include "game/framework/events.h"
#include "game/ui/language_manager.h"
#include "game/ui/popup_notices.h"

namespace orbitfall {

bool Board_Reborn::IsFreeReborn() { return Stage_Datas::StageTarget() < 5 || GameMode::playMode == PlayMode::TryPlayer; }
bool Board_Reborn::IsLost(int id) { return std::ranges::find(ListIdDie, id) != ListIdDie.end(); }
bool Board_Reborn::IsInUse(int id) { return std::ranges::find(IdUsePlayers, id) != IdUsePlayers.end(); }
bool Board_Reborn::IsMemberGift() { return GameDatas::IsProVersion() && GP_Datas::countReborn == 1; }

int Board_Reborn::GetStock(int id) { return Store::Get(Key("PLAYER_REBORN_STOCK_", id), 0); }
void Board_Reborn::SetStock(int id, int stock) { Store::Set(Key("PLAYER_REBORN_STOCK_", id), stock); }
void Board_Reborn::ResetStocks() {
    for (int id : Player_Get_Datas::GetListAllIdPlayers()) SetStock(id, 0);
}

// --- the ships

Board_Reborn::SortPlayerLevelStruct Board_Reborn::RowOf(int id) {
    const auto ships = Player_Get_Datas::GetListPlayers();
    const auto info = std::ranges::find(ships, id, &Player_Info::id);
    const bool isBought = Player_Saved_Datas::IsPlayerUnlocked(id);
    return {id, Player_Saved_Datas::GetPlayerLevel(id), Player_Saved_Datas::GetPlayerRank(id), isBought,
            info == ships.end() ? 0 : info->Star, info == ships.end() ? std::string_view() : info->Sprite};
}

// Those free to step in, the lost ones from the last on, those that did so too often, and what the player does not own.
void Board_Reborn::GetListDataPlayers() {
    allDataPlayers.clear();
    std::vector<SortPlayerLevelStruct> tired, locked;
    for (const Player_Info& info : Player_Get_Datas::GetListPlayers()) {
        if (!info.Actived) continue;
        const SortPlayerLevelStruct row = RowOf(info.id);
        if (!row.isBought) locked.push_back({row.id, 0, 2, false, row.star, row.sprite});
        else if (!IsInUse(row.id) && !IsLost(row.id)) (GetStock(row.id) < MaxStock ? allDataPlayers : tired).push_back(row);
    }
    const auto best = [](const SortPlayerLevelStruct& row) { return std::tuple(row.lv, row.rank, row.star); };
    std::ranges::stable_sort(allDataPlayers, std::greater(), best);
    std::ranges::stable_sort(tired, std::greater(), best);
    std::ranges::stable_sort(locked, std::greater(), &SortPlayerLevelStruct::star);
    miniBoard = allDataPlayers.empty() && ListIdDie.size() < 3 && (ListIdDie.size() != 2 || std::ranges::all_of(IdUsePlayers, &Board_Reborn::IsLost));
    for (size_t i = ListIdDie.size(); i-- > 0;)
        if (ListIdDie[i] != IdIsAlive) allDataPlayers.push_back(RowOf(ListIdDie[i]));
    allDataPlayers.insert(allDataPlayers.end(), tired.begin(), tired.end());
    std::erase_if(locked, [](const SortPlayerLevelStruct& row) { return IsLost(row.id); });  // a ship on trial is listed already
    allDataPlayers.insert(allDataPlayers.end(), locked.begin(), locked.end());
}

void Board_Reborn::ShowCell(const Cell& cell, const SortPlayerLevelStruct& row) {
    const bool isFresh = row.isBought && !IsLost(row.id) && !IsInUse(row.id);
    const int left = std::max(0, MaxStock - GetStock(row.id));
    const bool isOut = !IsLost(row.id) && (!row.isBought || (isFresh && left == 0));
    const PackedPicture* ship = Pictures::Find(row.sprite);
    cell.ship->picture = ship ? ship : &Pictures::Get("icon_ship_card");
    const Vec2 size = cell.ship->picture->size;
    cell.ship->size = size * (cell.frame->size.x * 0.72f / std::max(size.x, size.y));
    cell.ship->look.grey = cell.frame->look.grey = isOut ? 1.f : 0.f;
    cell.level->SetText(row.lv > 0 ? Format("{0}", row.lv) : "");
    cell.status->SetText(isFresh ? Format("{0}/{1}", left, MaxStock) : "");
}

void Board_Reborn::OnClickCell(int index) {
    const SortPlayerLevelStruct& row = allDataPlayers[size_t(index)];
    if (!row.isBought && !IsLost(row.id)) return;
    if (row.id != IdIsAlive && row.id != idChoosen) {
        idChoosen = row.id;
        cellSelected->SetLocalPosition(Vec2(cells[size_t(index)].node->LocalPosition()));
        ShowCell(slotChosen, row);
    }
    CheckButtons();
}

// --- the ways to go on

// Another ship costs energy at first; gems help always.
Board_Reborn::Way Board_Reborn::WayOn() const {
    if (IsFreeReborn() || IsMemberGift()) return Way::Free;
    return GP_Datas::countReborn < 2 && !miniBoard && !IsLost(idChoosen) ? Way::Energy : Way::Gems;
}

int Board_Reborn::Cost() const {
    if (WayOn() == Way::Free) return 0;
    return IsLost(idChoosen) ? Player_Get_Datas::GetCostReborn(GP_Datas::countReborn) : Player_Get_Datas::GetCostReborn2(GP_Datas::countReborn);
}

void Board_Reborn::CheckButtons() {
    const Way way = WayOn();
    btnExit->Show(way != Way::Free || IsMemberGift());
    textCost->SetText(way == Way::Free ? LanguageManager::GetText("txt_free") : Format(way == Way::Gems ? "<sprite=1> {0}" : "<sprite=2> {0}", Cost()));
}

void Board_Reborn::OpenBoard() {
    node.Show();
    idChoosen = 0;
    isQuiting = false;
    textGems->SetText(Format("{0}", int(GameDatas::Gems)));
    textEnergy->SetText(Format("{0}", int(GameDatas::Energy)));
    const int most = GP_Datas::maxCountReborn();
    const std::string title = LanguageManager::GetText("txt_reborn");
    textReborn->SetText(most == -1 ? title : Format("{0} {1}/{2}", title, most - GP_Datas::countReborn + 1, most));
    GetListDataPlayers();
    for (size_t i = 0; i < cells.size(); ++i) {
        cells[i].node->Show(i < allDataPlayers.size());
        if (i < allDataPlayers.size()) ShowCell(cells[i], allDataPlayers[i]);
    }
    ShowCell(slotAlive, RowOf(IdIsAlive));
    parentCells->Show(!miniBoard);
    parentBoard->SetLocalPosition(Vec2{0, miniBoard ? 0 : 4});
    if (!allDataPlayers.empty()) OnClickCell(0);
}

void Board_Reborn::OnPressedButtonContinue() {
    if (isQuiting || !idChoosen) return;
    const bool isFresh = !IsLost(idChoosen);
    if (isFresh && GetStock(idChoosen) >= MaxStock)
        return popupNotice->SetPopup(LanguageManager::GetText("txt_reborn"), LanguageManager::GetText("txt_stock_not_enough"));
    const Way way = WayOn();
    if (!Pay(way == Way::Energy ? Shop_Pack{.Energy = Cost()} : Shop_Pack{.Gems = Cost()})) {
        if (way == Way::Gems) popupNotice->NoGems();
        else popupNotice->SetPopup(LanguageManager::GetText("txt_reborn"), LanguageManager::GetText("txt_notenoughenergy"));
        return;
    }
    isQuiting = true;
    if (isFresh) SetStock(idChoosen, GetStock(idChoosen) + 1);
    if (way == Way::Gems && Player_Saved_Datas::GetTechStatPoints(4) > 0) Post<EventID::OnPlayerAddOverdrive>(1);
    Post<EventID::CloseBoard>(BoardID::BoardReborn);
    Post<EventID::OnPreReborn>(idChoosen);
}

void Board_Reborn::OnPressedButtonBack() {
    if (std::exchange(isQuiting, true)) return;
    Post<EventID::CloseBoard>(BoardID::BoardReborn);
    Post<EventID::OnExitReborn>();
}

}  // namespace orbitfall
