#include "game/data/data_tutorials.h"

#include <algorithm>

#include "engine/store/store.h"
#include "game/data/game_mode.h"
#include "game/data/gp_setup.h"
#include "game/data/ships/drone_saved_datas.h"
#include "game/data/stages/stage_datas.h"
#include "game/framework/base/build_settings.h"

namespace orbitfall {

int DataTutorials::IndexTutorial() {
    const int step = std::max(0, Store::Get("TUTORIAL", BuildSettings::Start(0, LastStep)));
    if (step != 0 || Stage_Datas::StageTarget() <= 1) return step;
    SetIndexTutorial(LastStep);
    return LastStep;
}

void DataTutorials::SetIndexTutorial(int step) { Store::Set("TUTORIAL", step); }

bool DataTutorials::IsTutTouchSkillDone() { return Store::Get("TUT_TOUCH_SKILL", 0) == 1; }
bool DataTutorials::IsTutMainSkillDone() { return Store::Get("TUT_MAIN_SKILL", 0) == 1; }

void DataTutorials::AdvanceTutorial() {
    const int target = Stage_Datas::StageTarget();
    if (IndexTutorial() == 2 && (target > 2 || (target == 2 && IsTutTouchSkillDone()))) SetIndexTutorial(3);
}

bool DataTutorials::IsNewPlayer() {
    const int step = IndexTutorial();
    if (step > 2) return false;
    if (step == 1) Drone_Saved_Datas::FillFirstSlot();
    if (step > 0) Stage_Datas::ModeCurrent = 0, Stage_Datas::StageCurrent = step;
    return true;
}

bool DataTutorials::hasTutStage1() { return GP_Setup::stageIndex() == 0 && IndexTutorial() == 0; }
bool DataTutorials::hasTutStage2() { return GP_Setup::stageIndex() == 1 && IndexTutorial() == 1; }
bool DataTutorials::hasTutStage3() { return GP_Setup::stageIndex() == 2 && !IsTutTouchSkillDone(); }
bool DataTutorials::hasTutStage4() { return GP_Setup::stageIndex() == 3 && Store::Get("TutSettings", 0) == 0; }
bool DataTutorials::IsFirstStages() { return GameMode::playMode == PlayMode::Normal && !Stage_Datas::IsBranch && Stage_Datas::StageTarget() <= 4; }

}  // namespace orbitfall
