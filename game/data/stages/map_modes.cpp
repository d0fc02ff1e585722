#include "game/data/stages/map_modes.h"

#include <algorithm>

#include "engine/store/store.h"
#include "game/data/passes/event_pass_rules.h"
#include "game/data/passes/pass_rules.h"
#include "game/data/stages/map_rules.h"
#include "game/data/stages/stage_datas.h"
#include "game/framework/base/board_id.h"

namespace orbitfall {

using enum BoardID;
static constexpr MapMode mapModes[] = {
    {BoardSelectBoss, MapRules::unlockFightBoss, "OpenFightBoss", "txt_fightbossunlocked", "txt_fightbossunlockedinfo"},
    {BoardChallange, MapRules::unlockChallenge, "Unlock_Challenge", "txt_challenge_unlocked", "txt_challenge_unlocked_info"},
    {BoardSurvival, MapRules::unlockSurvival, "Unlock_Survival", "txt_survival_unlocked", "txt_survival_unlocked_info"},
    {BoardRanks, MapRules::unlockRanks, "Unlock_Rankings", "txt_ranking_unlocked", "txt_ranking_unlocked_info"},
    {BoardObstacle, MapRules::unlockObstacle, "Unlock_Obstacle", "txt_obstacle_unlocked", "txt_obstacle_unlocked_info"},
    {BoardBattlePass2, MapRules::unlockBattlePass2, "Unlock_BattlePass2", "txt_battlepass_unlocked", "txt_battlepass_unlocked_info",
     [] { return !killPass.IsSeasonOpen() || killPass.SecondsLeft() <= 0; }},
    {BoardBattlePass, MapRules::unlockBattlePass, "Unlock_BattlePass", "txt_battlepass_unlocked", "txt_battlepass_unlocked_info"},
    {BoardEvent1, EventPassRules::mapUnlock - 1, "IS_FIRST_TIME_EVENT", "txt_event_name", "txt_event_welcome", &EventPassRules::IsOpen},
};

bool MapMode::IsReached() const { return Stage_Datas::StageTarget() > unlockStage && (!isReady || isReady()); }
bool MapMode::IsKnown() const { return Store::Get(flag, 0) == 1; }
void MapMode::MakeKnown() const { Store::Set(flag, 1); }

std::span<const MapMode> MapMode::All() { return mapModes; }

const MapMode& MapMode::Of(BoardID board) { return *std::ranges::find(mapModes, board, &MapMode::board); }

const MapMode* MapMode::News() {
    const auto isNew = [](const MapMode& mode) { return !mode.IsKnown() && mode.IsReached(); };
    const MapMode* found = std::ranges::find_if(mapModes, isNew);
    return found == std::end(mapModes) ? nullptr : found;
}

}  // namespace orbitfall
