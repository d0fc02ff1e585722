/*
 * Readies the shared battle state when the board comes into view, and lets a press on play through
 * in steps: the items, then the mode, then `EnterBattle`, which deals with energy and advice.
 * `EnterBattle` asks back through `IsNotStrongest` whether to advise, and calls
 * `TellLoadingScreen` once the battle is paid.
 */
#include "game/home/stage/board_stage.h"

#include "game/battle/field/gp_datas.h"
#include "game/battle/start_items/panel_items.h"
#include "game/data/data_tutorials.h"
#include "game/data/game_datas.h"
#include "game/data/game_mode.h"
#include "game/data/stages/stage_datas.h"
#include "game/data/tech/tech_datas.h"
#include "game/framework/base/language_manager.h"
#include "game/home/stage/enter_battle.h"
#include "game/home/stage/panel_missions.h"
#include "game/home/stage/panel_over_drive.h"
#include "game/ui/screen/loading_tip_text.h"
#include "game/ui/ways.h"

namespace orbitfall {

// Before its panels look at the stage.
void Board_Stage::Shown() {
    GameMode::playMode = PlayMode::Normal;
    GP_Datas::allAbilities.clear();
    entry->cost = Stage_Datas::GetCostEnergyForPlay(Stage_Datas::StageCurrent);
    // Without over drive beside them the items move to x 0 and keep their height.
    parentItems->SetLocalPosition(Panel_OverDrive::IsIntroduced() ? besideOverDrive : Vec2{0, besideOverDrive.y});
    ShowLesson();
}

void Board_Stage::ShowLesson() {
    const int step = DataTutorials::IndexTutorial(), stage = Stage_Datas::StageCurrent;
    // At step 1 the glow is on play for stage 1, but on back for stage 0, which sends the player
    // to the map. From step 2 on it is hidden.
    const bool isSecondBattle = step == 1 && stage == 1;
    efxFocusButton.Show(isSecondBattle || (step <= 1 && stage == 0), isSecondBattle ? *btnPlay : *btnBack, {0, 0, -0.3});
}

void Board_Stage::OnPressedButtonPlay() {
    if (Panel_Items::IsItemMissing())
        return popupFollowTut->SetPopup(Say("txt_items"), Say("txt_followtut"));
    if (panelMissions->PointAtPlayable()) return;
    entry->Play();
}

void Board_Stage::TellLoadingScreen() { LoadingTipText::isBossTheme = Stage_Datas::IsBossStage(); }

void Board_Stage::OnPressedButtonBack() { Post<EventID::OpenBoard>({BoardID::BoardMaps, LoadBoardMode::Single}); }
void Board_Stage::OnPressedButtonUpgrade() { LabWay::Open(); }

bool Board_Stage::IsNotStrongest() {
    const int stage = Stage_Datas::StageCurrent, mode = Stage_Datas::ModeCurrent, timesTold = EnterBattle::CountOpen;
    if (stage <= 3 && mode == 0) return false;
    // The first two times the advice is switched on here; only after that does the player's wish
    // to ignore it count.
    if (timesTold < 2) Stage_Datas::IsNotStrongest = 1;
    else if (Stage_Datas::IsIgroneStrongest) return false;
    // Only each fifth stage passes, such as 4 or 9, and only while its mode lacks the third star.
    if ((stage + 1) % 5 != 0 || Stage_Datas::GetStarStageMaster(stage, mode) == 3) return false;

    const int lab = Tech_Datas::GetTechLabLevel();
    // One stat far enough for the lab ends the advice: at lab level 2 that is 30 points.
    for (int stat = 0; stat < Tech_Talent::startIndex; ++stat)
        if (Tech_Datas::GetTechStatPoints(stat) >= lab * 10 + 10) return false;

    const float coins = float(GameDatas::Coins), dearest = float(Tech_Datas::GetMaxValueStatUpgrade());
    if (lab > 0) return stage == Stage_Datas::StageTarget() && coins > 5 * dearest;
    // The more often it was told, the fewer coins it takes: over 10 times the dearest upgrade at
    // first, over 6 times from the sixth telling on.
    const float steps = Stage_Datas::StageTarget() == 4 && mode == 0 ? 2.5f : timesTold <= 2 ? 10 : timesTold <= 5 ? 8 : 6;
    return Stage_Datas::IsNotStrongest && coins > steps * dearest && Stage_Datas::defeatStageMode <= mode && Stage_Datas::defeatStageIndex <= stage;
}

}  // namespace orbitfall
