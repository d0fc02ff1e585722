#include "game/home/board_stage.h"

#include "game/data/stage_datas.h"
#include "game/home/enter_battle.h"
#include "game/meta/hangar/tech_datas.h"

namespace orbitfall {

bool Board_Stage::IsNotStrongest() {
    const int stage = Stage_Datas::StageCurrent, mode = Stage_Datas::ModeCurrent, timesTold = EnterBattle::CountOpen;
    if (stage <= 3 && mode == 0) return false;
    if (timesTold < 2) Stage_Datas::IsNotStrongest = 1;
    else if (Stage_Datas::IsIgroneStrongest) return false;
    if ((stage + 1) % 5 != 0 || Stage_Datas::GetStarStageMaster(stage, mode) == 3) return false;

    const int lab = Tech_Datas::GetTechLabLevel();
    for (int stat = 0; stat < 5; ++stat)
        if (Tech_Datas::GetTechStatPoints(stat) >= lab * 10 + 10) return false;

    const float coins = float(GameDatas::Coins), dearest = float(Tech_Datas::GetMaxValueStatUpgrade());
    if (lab > 0) return stage == Stage_Datas::StageTarget() && coins > 5 * dearest;
    const float steps = Stage_Datas::StageTarget() == 4 && mode == 0 ? 2.5f : timesTold <= 2 ? 10 : timesTold <= 5 ? 8 : 6;
    return Stage_Datas::IsNotStrongest && coins > steps * dearest && Stage_Datas::defeatStageMode <= mode && Stage_Datas::defeatStageIndex <= stage;
}

}  // namespace orbitfall
