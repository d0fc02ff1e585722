#include "game/battle/gp_tutorials.h"

#include "engine/store/store.h"
#include "game/data/game_datas.h"
#include "game/data/stage_datas.h"
#include "game/framework/build_settings.h"

namespace orbitfall {

int GP_Tutorials::IndexTutorial() {
    const int step = Store::Get("TUTORIAL", BuildSettings::IsDeveloper() ? GameDatas::cheatTutIndex : 0);
    if (step != 0 || Stage_Datas::StageTarget() <= 1) return step;
    SetIndexTutorial(6);
    return 6;
}

void GP_Tutorials::SetIndexTutorial(int step) { Store::Set("TUTORIAL", step); }

bool GP_Tutorials::IsTutTouchSkillDone() { return Store::Get("TUT_TOUCH_SKILL", 0) == 1; }

void GP_Tutorials::GameStarted(const Call<int>& progress) {
    progress(8);
    progress(-1);
}

}  // namespace orbitfall
