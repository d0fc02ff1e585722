/*
 * Chooses the mode and mission page to open with, and draws both from the stage data. `Shown`
 * finds the highest page, draws the modes and selects one; the selected tab comes back through
 * `OnTab`, which stores the mode and redraws missions and play button. Mode and page live in
 * `Stage_Datas`, shared with the rest of the game, so they have to be stored before anything is
 * redrawn.
 */
#include "game/home/stage/panel_missions.h"

#include <algorithm>
#include <utility>

#include "engine/draw/text_language.h"
#include "engine/store/store.h"
#include "game/battle/start_items/panel_items.h"
#include "game/data/stages/stage_datas.h"
#include "game/data/stages/stage_get_datas.h"
#include "game/framework/base/language_manager.h"
#include "game/home/stage/board_stage.h"
#include "game/home/stage/enter_battle.h"

namespace orbitfall {

int Panel_Missions::StarsOf(int mode) {
    return Stage_Datas::IsBranch ? Stage_Datas::GetStarStageBranch(Stage_Datas::StageBranchCurrent, mode)
                                 : Stage_Datas::GetStarStageMaster(Stage_Datas::StageCurrent, mode);
}

// Only the mode directly below counts, so mode 2 asks for a star in mode 1. Mode 0 is always open.
bool Panel_Missions::IsPlayable(int mode) { return mode == 0 || StarsOf(mode - 1) > 0; }

int Panel_Missions::HighestLevel() {
    if (Stage_Datas::IsBranch) return 0;
    const int stars = Stage_Datas::GetAllStageStarCount(Stage_Datas::StageCurrent);
    // The X page is tested first, as the higher one wins. A branch has no extra pages.
    return Stage_Datas::IsUnlockXMission(stars) ? 2 : Stage_Datas::IsUnlockSMissionCCC(stars) ? 1 : 0;
}

void Panel_Missions::Shown() {
    // Before `SetModes`, which needs `maxLvl` for the number of stars and the extra missions. The
    // panel opens on the highest page there is.
    maxLvl = Stage_Datas::LevelCurrent = HighestLevel();
    SetModes();
}

void Panel_Missions::CheckStateButtonPlay() { entry->ShowPrice(IsPlayable(Stage_Datas::ModeCurrent) && !Panel_Items::IsItemMissing()); }

bool Panel_Missions::PointAtPlayable() {
    int mode = Stage_Datas::ModeCurrent;
    // The search downwards ends at mode 0 at the latest, as that is always playable.
    if (IsPlayable(mode)) return false;
    while (!IsPlayable(mode)) --mode;
    // The one ring is moved to whichever tab it has to point at.
    focusAnim->node.PutUnder(*modes->allTabs[size_t(mode)].button, {0, 0, -0.2});
    focusAnim->Play("Focus");
    return true;
}

// --- the modes

void Panel_Missions::SetModes() {
    const int branch = Stage_Datas::StageBranchCurrent;
    // Indices count from 0 and are shown from 1: branch 0 reads "[E-1]", stage 9 reads 10.
    textHeader->SetText(UpperCase(Stage_Datas::IsBranch ? Format("[E-{0}] {1}", branch + 1, Stage_Get_Datas::GetStringNameBranch(branch))
                                                        : Format("{0} {1}", Say("txt_stage"), Stage_Datas::StageCurrent + 1)));
    const bool isDangerous = Stage_Datas::IsBossStage() && Stage_Datas::StageCurrent >= 9;
    header->picture = &Pictures::Get(isDangerous ? "ui_header_red" : "ui_header_violet");
    for (int mode = 0; mode < ModeCount; ++mode) ShowMode(mode);
    SelectFirst();
}

void Panel_Missions::ShowMode(int mode) {
    const bool isPlayable = IsPlayable(mode);
    modes->SetLock(mode, !isPlayable);
    modes->allTabs[size_t(mode)].text->node.SetLocalPosition(Vec2{0, isPlayable ? 0.2f : 0});  // over its stars, or below the lock
    // A star for each mission, 3 to 5. The row is centred for that number: three stand at -0.44, 0
    // and 0.44, five reach from -0.88 to 0.88.
    const int count = 3 + maxLvl;
    for (int i = 0; i < int(stars[size_t(mode)].size()); ++i) {
        Sprite& star = *stars[size_t(mode)][size_t(i)];
        star.node.Show(isPlayable && i < count);
        star.node.SetLocalPosition(Vec2{0.44f * (float(i) - 0.5f * float(count - 1)), star.node.LocalPosition().y});
        star.look = i < StarsOf(mode) ? Look{} : Stage_Mission::EmptyStar;
    }
}

// The hardest mode that still has a star to give; after "next stage" the easiest.
int Panel_Missions::Preselected(bool isContinue) const {
    if (Stage_Datas::IsBranch) return 0;
    // With 3, 1 and 0 stars in the modes this gives mode 2, as one star in mode 1 opens it; after
    // "next stage" it gives mode 1, the first that is not full.
    for (int i = 0; i < ModeCount; ++i)
        if (const int mode = isContinue ? i : ModeCount - 1 - i; IsPlayable(mode) && StarsOf(mode) <= 2) return mode;
    // All open modes have their three stars, so the extra missions count: first a mode with at
    // most 3 stars, then one with at most 4.
    for (int level = 1; level <= maxLvl; ++level)
        for (int mode = 0; mode < ModeCount; ++mode)
            if (IsPlayable(mode) && StarsOf(mode) <= 2 + level) return mode;
    return 0;
}

void Panel_Missions::SelectFirst() {
    // Both flags hold for one showing only, so reading them clears them. `IsContinue` is cleared
    // even when a replay then keeps the old mode.
    const int mode = Preselected(std::exchange(Stage_Datas::IsContinue, false));
    if (std::exchange(Stage_Datas::IsReplay, false)) return modes->OpenTabIndex(Stage_Datas::ModeCurrent);
    // The move up from the mode below is shown once for each stage and mode. Branches never get
    // here, as their preselected mode is 0.
    const Key isKnown("JUMP_MODE_", Stage_Datas::StageCurrent, "_", mode);
    if (mode == 0 || Store::Get(isKnown, 0) == 1) return modes->OpenTabIndex(mode);
    Store::Set(isKnown, 1);
    modes->OpenTabIndex(mode - 1);
    // Started after the lower tab is opened, because `OnTab` stops whatever is moving.
    moving = Start(DelaySetMode(mode));
}

Routine Panel_Missions::DelaySetMode(int mode) {
    co_await RealSeconds(0.2f);
    modes->OpenTabIndex(mode);
}

void Panel_Missions::OnTab(int mode) {
    // A tab the player picks within the 0.2 seconds is not overruled by the delayed move.
    moving.Stop();
    Stage_Datas::ModeCurrent = mode;
    RefreshMissions();
    CheckStateButtonPlay();
}

// --- the missions

void Panel_Missions::SetLevel(int step) {
    // The step is clamped, so a press at either end leaves the page where it is.
    Stage_Datas::LevelCurrent = std::clamp(Stage_Datas::LevelCurrent + step, 0, maxLvl);
    RefreshMissions();
}

void Panel_Missions::RefreshMissions() {
    const int level = Stage_Datas::LevelCurrent, mode = Stage_Datas::ModeCurrent;
    const int stage = Stage_Datas::IsBranch ? Stage_Datas::StageBranchCurrent : Stage_Datas::StageCurrent;
    const auto fill = [&](Stage_Mission& row, int mission) {
        // Missions 0 and 1 show their bonus with sprite 0, the later ones with sprite 1.
        row.InitMission(Stage_Get_Datas::IsMissionCompleted(stage, mode, mission), Stage_Get_Datas::GetStringInfo(stage, mode, mission),
                        Format("{0} <sprite={1}>", Stage_Get_Datas::GetBonus(stage, mode, mission), mission < 2 ? 0 : 1));
    };
    btnNextLevel->Show(level < maxLvl);
    btnPrevLevel->Show(level > 0);
    parentMissionNormals->Show(level == 0);
    parentMissionSpecials->Show(level > 0);
    if (level == 0) {
        for (int mission = 0; mission < 3; ++mission) fill(*listMissions[size_t(mission)], mission);
        return;
    }
    // Page 1 holds mission 3 and page 2 mission 4, after the three ordinary ones.
    fill(*specialMission, 2 + level);
    textSpecial->SetText(level == 1 ? "S" : "X");
}

}  // namespace orbitfall
