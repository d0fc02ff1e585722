// The campaign's shape and how far the player has come: 250 stages in 25 zones and two chapters, 49 branches, three modes.
#pragma once

#include <array>

#include "game/framework/base/saved_amount.h"

namespace orbitfall {

class Stage_Datas {
public:
    static constexpr int MaxModeIndex = 4, MAX_STAGE_INDEX = 249, MAX_ZONE_INDEX = 24;
    static constexpr std::array<int, 2> MAX_STAGE_OF_CHAPTERS = {200, 50}, MAX_ZONE_OF_CHAPTERS = {20, 5};
    static constexpr int CostOverDrive = 50;
    static constexpr std::array<int, 2> CostItems = {35, 90};

    // --- what the map and the stage board tell the battle
    static inline int StageCurrent = 0, StageBranchCurrent = 0, ModeCurrent = 0;
    static inline int LevelCurrent = 0;  // 0 the ordinary missions, 1 the S mission, 2 the X mission
    static inline bool IsBranch = false, IsContinue = false, IsReplay = false;
    static inline int countDefeat = 0;   // in the campaign, in a row
    static bool IsBossStage() { return !IsBranch && (StageCurrent + 1) % 5 == 0; }
    static bool ChooseNextStage();       // after the one just played; false: the map shows what comes next
    static void ForgetProcess();

    // --- progress
    static int StageTarget();                 // the highest stage that may be played
    static void SetStageTarget(int stage);
    static constexpr SavedAmount ZoneUnlocked = SavedAmount("ZoneUnlocked", 0, MAX_ZONE_INDEX).UpTo(MAX_ZONE_INDEX + 1);
    static constexpr SavedAmount IndexNewChapter{"INDEX_OF_NEW_CHAPTER", -1, -1, true};
    static constexpr SavedAmount XMissionUnlock{"X_MISSION_UNLOCK", -1, -1, true};
    static constexpr SavedAmount IsNotStrongest{"IsNotStrongest", 1}, IsIgroneStrongest{"IsIgroneStrongest"}, FisrtCheckStrong{"FisrtCheckStrong"};
    static constexpr SavedAmount defeatStageIndex{"DefeatStageIndex"}, defeatStageMode{"DefeatStageMode"};

    static int GetStarStageMaster(int stageIndex, int modeIndex);
    static void SetStarStageMaster(int stageIndex, int modeIndex, int stars);
    static int GetStarStageBranch(int branchIndex, int modeIndex);
    static void SetStarStageBranch(int branchIndex, int modeIndex, int stars);
    static int GetAllStageStarCount(int stageIndex);  // over its modes

    // --- start items
    static int GetItemCount(int itemIndex);  // a new player never runs out
    static void SetItemCount(int itemIndex, int count);
    static bool IsItemSelected(int itemIndex);
    static void SetItemSelected(int itemIndex, bool selected);

    static int GetCostEnergyForPlay(int stageIndex, int stageLevel = 0);
    static int GetMaxCountOverDrive() { return 2; }

    // --- chapters, zones, branches
    static int GetStartStageOfChapter(int chapter);
    static bool IsChapterOpen(int chapter) { return chapter == 0 || StageTarget() >= GetStartStageOfChapter(chapter); }
    static int ChapterTarget() { return IsChapterOpen(1); }  // that of the next stage
    static int GetTotalStageOfChapter(int chapter);
    static int GetStartZoneOfChapter(int chapter);
    static int GetTotalZoneOfChapter(int chapter);
    static int GetTotalCollectedStarsOfChapter(int chapter);
    static int GetTotalStarsOfChapter(int chapter);
    static int GetZoneMaxStarCount(int zone) { return 168 * zone + 159; }  // of all zones up to it
    static int GetAllStars() { return GetZoneMaxStarCount(MAX_ZONE_INDEX); }
    static int GetStarFotificationUnlock(int index);  // stars that open the gate of a zone
    static int GetStageIndexRootOfBranch(int branch) { return (branch + 1) / 2 * 10 - 5 * (branch % 2) + 6; }
    static int GetIndexBranchFromStageIndex(int stage);  // -1: none

    // --- the two missions beyond the ordinary three
    static bool IsUnlockSMissionCCC(int stars) { return stars >= 9 && StageTarget() > 39; }
    static bool IsUnlockSMissionWithStage(int stageIndex);
    static bool IsUnlockXMission(int stars) { return stars >= 12 && StageTarget() >= XMissionUnlock; }
    static void CheckXMissionFixBalance();

    static void SetStarCheat(int stage, int zone, int star);  // repairs by gift code
};

}  // namespace orbitfall
