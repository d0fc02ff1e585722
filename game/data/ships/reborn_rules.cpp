#include "game/data/ships/reborn_rules.h"

#include <algorithm>

#include "engine/store/store.h"
#include "game/data/game_mode.h"
#include "game/data/ships/player_get_datas.h"
#include "game/data/stages/stage_datas.h"

namespace orbitfall {

bool RebornRules::IsFreeReborn() { return Stage_Datas::StageTarget() < 5 || GameMode::playMode == PlayMode::TryPlayer; }
int RebornRules::GetStock(int id) { return std::max(0, Store::Get(Key("PLAYER_REBORN_STOCK_", id), 0)); }
void RebornRules::SetStock(int id, int stock) { Store::Set(Key("PLAYER_REBORN_STOCK_", id), stock); }
void RebornRules::ResetStocks() {
    for (int id : Player_Get_Datas::GetListAllIdPlayers()) SetStock(id, 0);
}

}  // namespace orbitfall
