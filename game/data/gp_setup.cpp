#include "game/data/gp_setup.h"

#include "game/data/game_mode.h"
#include "game/data/game_settings.h"
#include "game/data/ships/drone_saved_datas.h"
#include "game/data/ships/player_saved_datas.h"
#include "game/data/stages/stage_datas.h"

namespace orbitfall {

int GP_Setup::stageIndex() { return Stage_Datas::IsBranch ? Stage_Datas::StageBranchCurrent : Stage_Datas::StageCurrent; }
int GP_Setup::stageMode() { return Stage_Datas::ModeCurrent; }

const std::array<int, 2>& GP_Setup::indexPlayers() {
    const bool isLaterWave = GameMode::playMode == PlayMode::FightBoss && GameMode::waveIndex != 0 && listUse[0] != 0;
    if (!isLoaded && !isLaterWave)
        listUse = {GameMode::playMode == PlayMode::TryPlayer ? GameMode::indexTryPlayer : Player_Saved_Datas::GetPlayerUsed(0),
                   Player_Saved_Datas::GetPlayerUsed(1)};
    isLoaded = true;
    return listUse;
}

void GP_Setup::SetPlayer(int slot, int id) {
    indexPlayers();
    listUse[size_t(slot)] = id;
}

std::array<int, 2> GP_Setup::indexDrones() {
    if (GameMode::playMode == PlayMode::TryPlayer) return {};
    return {Drone_Saved_Datas::GetDroneUsed(0), Drone_Saved_Datas::GetDroneUsed(1)};
}

bool GP_Setup::leftToCenterTouch() { return GameSettings::TypeControl == 0; }
bool GP_Setup::autoChange() { return GameSettings::AutoChangePlayer == 1; }
bool GP_Setup::autoChangePosition() { return GameSettings::AutoChangePosition == 1; }
bool GP_Setup::uiOnLeft() { return GameSettings::UILeftRight == 0; }
int GP_Setup::maxCountOverDrive() { return Stage_Datas::GetMaxCountOverDrive(); }

bool GP_Setup::hasEMP() {
    if (GameMode::playMode != PlayMode::Normal || Stage_Datas::IsBranch) return GameMode::IsActiveChallangeMissions(GameMode::EMPBlasts);
    const int level = Stage_Datas::LevelCurrent, mode = stageMode();
    return (level == 2 && mode > 0) || (level == 1 && mode == 2);
}

}  // namespace orbitfall
