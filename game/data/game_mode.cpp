#include "game/data/game_mode.h"

#include "engine/scene/scenes.h"
#include "engine/store/store.h"
#include "game/data/gp_setup.h"
#include "game/battle/gp_tutorials.h"
#include "game/data/stages/stage_datas.h"
#include "game/framework/base/build_settings.h"

namespace orbitfall {

bool GameMode::IsTryingShip() { return playMode == PlayMode::TryPlayer && Scenes::Name() == "Game"; }

bool VersionControlSystem::PREMIUM() { return BuildSettings::identifier == BuildSettings::premiumIdentifier; }

bool DataTutorials::hasTutStage1() { return GP_Setup::stageIndex() == 0 && GP_Tutorials::IndexTutorial() == 0; }
bool DataTutorials::hasTutStage2() { return GP_Setup::stageIndex() == 1 && GP_Tutorials::IndexTutorial() == 1; }
bool DataTutorials::hasTutStage3() { return GP_Setup::stageIndex() == 2 && !GP_Tutorials::IsTutTouchSkillDone(); }
bool DataTutorials::hasTutStage4() { return GP_Setup::stageIndex() == 3 && Store::Get("TutSettings", 0) == 0; }
bool DataTutorials::IsFirstStages() { return GameMode::playMode == PlayMode::Normal && !Stage_Datas::IsBranch && Stage_Datas::StageTarget() <= 4; }

}  // namespace orbitfall
