#pragma once

#include "engine/store/store.h"
#include "game/battle/field/damage.h"
#include "game/battle/field/gp_datas.h"
#include "game/data/data_tutorials.h"
#include "game/data/stages/stage_datas.h"
#include "game/framework/base/scenes_manager.h"
#include "game/waves/map_controller.h"
#include "tests/game/game.h"

namespace orbitfall {

struct StageTest : GameTest {
    // A stage of which nothing comes, with a ship on which nothing depends.
    static void Begin(Driver& driver, int stage, bool isStarted = true) {
        if (Scenes::Current() != ScenesManager::Endgame) Reach(driver, "Game");
        DataTutorials::SetIndexTutorial(6);
        for (const char* lesson : {"TUT_TOUCH_SKILL", "TutSettings"}) Store::Set(lesson, 1);
        Stage_Datas::SetStageTarget(stage);
        Stage_Datas::StageCurrent = stage;
        ScenesManager::LoadScene(ScenesManager::Game);
        Ask(driver, "frames 3");
        MapController::instance->node.Hide();
        if (isStarted) StartBattle(driver);
    }
    static void LoseShip() { GP_Datas::Instance()->player->Get<IDamageable>()->TakeDamage({1e9f, {}}, true); }
};

}  // namespace orbitfall
