#include "game/data/stages/stage_datas.h"

#include <algorithm>

#include "engine/store/store.h"
#include "game/data/game_datas.h"

namespace orbitfall {

static constexpr SavedAmount savedStageTarget{"StageTarget", 0, Stage_Datas::MAX_STAGE_INDEX, true};

void Stage_Datas::ForgetProcess() {
    StageCurrent = StageBranchCurrent = ModeCurrent = LevelCurrent = countDefeat = 0;
    IsBranch = IsContinue = IsReplay = false;
}

// From the furthest stage on, the first that still has stars to give.
bool Stage_Datas::ChooseNextStage() {
    const int target = StageTarget();
    const bool isAtGate = StageCurrent == target && target == ZoneUnlocked * 10 + 9 && ZoneUnlocked < MAX_ZONE_INDEX;
    if (IsBranch || (isAtGate && GetStarStageMaster(target, 0) >= 1)) return false;
    if (StageCurrent >= ZoneUnlocked * 10 + 10) return true;
    if (StageCurrent != target || ModeCurrent >= 2) {
        StageCurrent = std::min(target, StageCurrent + 1);
        return true;
    }
    for (int mode = 0; mode < 2; ++mode)
        for (int stage = 0; stage <= target; ++stage) {
            if (GetStarStageMaster(stage, mode) >= 3) continue;
            StageCurrent = stage;
            ModeCurrent = mode;
            return true;
        }
    return true;
}

int Stage_Datas::StageTarget() {
    const int target = std::clamp<int>(savedStageTarget, 0, MAX_STAGE_INDEX);
    if (ZoneUnlocked >= MAX_ZONE_INDEX || ZoneUnlocked <= target / 10) return target;
    SetStageTarget(target + 1);  // a zone was opened, but the way into it was not saved
    return target + 1;
}
void Stage_Datas::SetStageTarget(int stage) { savedStageTarget = std::min(stage, MAX_STAGE_INDEX); }

int Stage_Datas::GetStarStageMaster(int s, int m) { return std::clamp(Store::Get(Key("StarStageMaster", s, "_", m), 0), 0, 5); }
void Stage_Datas::SetStarStageMaster(int s, int m, int stars) { Store::Set(Key("StarStageMaster", s, "_", m), stars); }
int Stage_Datas::GetStarStageBranch(int b, int m) { return std::clamp(Store::Get(Key("StarStageBranch", b, "_", m), 0), 0, 3); }
void Stage_Datas::SetStarStageBranch(int b, int m, int stars) { Store::Set(Key("StarStageBranch", b, "_", m), stars); }

int Stage_Datas::GetAllStageStarCount(int stage) {
    return GetStarStageMaster(stage, 0) + GetStarStageMaster(stage, 1) + GetStarStageMaster(stage, 2);
}

int Stage_Datas::GetItemCount(int item) {
    const int start = item == 2 ? 4 : 3, count = std::max(0, Store::Get(Key("ItemCount", item), start));
    if (count >= 1 || StageTarget() > 2) return count;
    SetItemCount(item, start);
    return start;
}
void Stage_Datas::SetItemCount(int item, int count) { Store::Set(Key("ItemCount", item), count); }
bool Stage_Datas::IsItemSelected(int item) { return Store::Get(Key("ItemSelected", item), 0) == 1; }
void Stage_Datas::SetItemSelected(int item, bool selected) { Store::Set(Key("ItemSelected", item), int(selected)); }

int Stage_Datas::GetCostEnergyForPlay(int stage, int) {
    struct Step { int last, cost; };
    static constexpr Step steps[] = {{4, 5}, {14, 6}, {30, 8}, {40, 9}, {50, 10}, {60, 11}};
    for (const Step& step : steps)
        if (stage <= step.last) return step.cost;
    return 12;
}

template <size_t N>
static int SumOfChapters(const std::array<int, N>& parts, int count) {
    int sum = 0;
    for (int i = 0; i < std::clamp(count, 0, int(N)); ++i) sum += parts[size_t(i)];
    return sum;
}
int Stage_Datas::GetStartStageOfChapter(int c) { return SumOfChapters(MAX_STAGE_OF_CHAPTERS, c); }
int Stage_Datas::GetTotalStageOfChapter(int c) { return SumOfChapters(MAX_STAGE_OF_CHAPTERS, c + 1); }
int Stage_Datas::GetStartZoneOfChapter(int c) { return SumOfChapters(MAX_ZONE_OF_CHAPTERS, c); }
int Stage_Datas::GetTotalZoneOfChapter(int c) { return SumOfChapters(MAX_ZONE_OF_CHAPTERS, c + 1); }

int Stage_Datas::GetTotalCollectedStarsOfChapter(int chapter) {
    const int first = GetStartStageOfChapter(chapter), target = StageTarget();
    if (target < first) return 0;
    int stars = 0;
    for (int stage = first; stage <= std::min(GetTotalStageOfChapter(chapter) - 1, target); ++stage) {
        stars += GetAllStageStarCount(stage);
        if (const int branch = GetIndexBranchFromStageIndex(stage); branch >= 0)
            for (int mode = 0; mode < 3; ++mode) stars += GetStarStageBranch(branch, mode);
    }
    return stars;
}

int Stage_Datas::GetTotalStarsOfChapter(int chapter) {
    const int end = GetTotalZoneOfChapter(chapter), start = GetStartZoneOfChapter(chapter);
    return 150 * end + (end == 1 ? 9 : 18 * end - 9) + (chapter ? 9 - 168 * start : 0);
}

int Stage_Datas::GetStarFotificationUnlock(int index) {
    static constexpr int stars[] = {10,   30,   80,   125,  200,  300,  400,  500,  650,  900,  1100, 1300, 1500,
                                    1650, 1800, 2100, 2200, 2350, 2550, 2780, 2920, 3060, 3460, 3680, 4191};
    return index >= 0 && index < int(std::size(stars)) ? stars[index] : GetZoneMaxStarCount(index);
}

int Stage_Datas::GetIndexBranchFromStageIndex(int stage) {
    if (stage <= 5) return -1;
    const int place = (stage + 1) % 10;
    return place == 2 ? 2 * (stage / 10) - 1 : place == 7 ? 2 * (stage / 10) : -1;
}

bool Stage_Datas::IsUnlockSMissionWithStage(int stage) {
    return StageTarget() >= 40 && GetStarStageMaster(stage, 0) >= 3 && GetStarStageMaster(stage, 1) >= 3 && GetStarStageMaster(stage, 2) >= 3;
}

void Stage_Datas::CheckXMissionFixBalance() {
    if (XMissionUnlock != 180) XMissionUnlock = StageTarget() < 130 ? 180 : 130;
}

void Stage_Datas::SetStarCheat(int stage, int zone, int star) {
    Store::Set("SET_TEST", 1);
    if (stage < 0 || stage > MAX_STAGE_INDEX) stage = MAX_STAGE_INDEX;
    if (zone < 0 || zone > MAX_ZONE_INDEX) zone = MAX_ZONE_INDEX;
    for (int mode = 0; mode < 3; ++mode) {
        for (int s = 0; s <= stage; ++s) SetStarStageMaster(s, mode, star);
        for (int b = 0; b <= 2 * zone; ++b) SetStarStageBranch(b, mode, 3);
    }
    GameDatas::StarCount = 3 * star * (stage + 1) + 18 * zone + 9;
}

}  // namespace orbitfall
