#include "game/home/map/stage_behaviour.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/picture.h"
#include "engine/time/time.h"
#include "game/data/stages/stage_datas.h"
#include "game/home/map/map_chapter.h"

namespace orbitfall {

// --- stars

void StageStars::Paint(Painter& painter) {
    constexpr float apart = 0.45f, size = 0.45f, top = -0.82f;
    static const PackedPicture &slot = Pictures::Get("map_star_slot"), &star = Pictures::Get("icon_star");
    static const PackedPicture* special[] = {&Pictures::Get("map_star_s"), &Pictures::Get("map_star_x")};
    for (int mode = 0; mode < 3; ++mode) {
        const Row& row = rows[size_t(mode)];
        for (int i = 0; i < row.slots; ++i) {
            const float aside = float(i) - float(row.slots - 1) / 2;
            const Vec2 place = node.ToWorld({aside * apart, top - 0.42f * float(mode) + 0.03f * aside * aside});
            const bool isWon = i < row.stars;
            Quad quad(!isWon ? slot : i < 3 ? star : *special[i - 3], place, size * node.Scale().x, 0);
            // A gleam runs over the map from star to star.
            if (isWon) quad.look.shine = std::min(1.f, std::fmod(float(Time::Real()) + place.x * 0.12f - place.y * 0.08f + 100, 4.f) / 0.8f);
            painter.Add(quad);
        }
    }
}

// --- the road

void StageRoad::Paint(Painter& painter) {
    constexpr float apart = 0.4f, margin = 0.85f;
    const PackedPicture& step = Pictures::Get(isLit ? "map_step_lit" : "map_step");
    const float room = way.Length() - 2 * margin;
    const int gaps = std::max(1, int(std::round(room / apart)));
    for (int i = 0; i <= gaps; ++i) {
        const float walked = margin + room * float(i) / float(gaps), beat = std::fmod(float(Time::Real()) * 1.6f - walked * 0.35f + 100, 4.f);
        const Vec2 place = way.At(walked), ahead = way.At(walked + 0.1f) - way.At(walked - 0.1f);
        Quad quad(step, node.ToWorld(place), isLit && beat < 1 ? 1 + 0.3f * std::sin(beat * Pi) : 1, AngleOf(ahead));
        if (!isLit) quad.look.tint.a = 0.75f;
        painter.Add(quad);
    }
}

// --- a stage

int Stage_Behaviour::StageIndex() const {
    return node.Index() + Stage_Datas::GetStartStageOfChapter(node.GetAbove<Chapter>()->chapterIndex);
}

bool Stage_Behaviour::IsLocked() const { return (rootLine ? rootLine->StageIndex() : StageIndex()) > Stage_Datas::StageTarget(); }

void Stage_Behaviour::SetStars() {
    const int root = rootLine ? rootLine->StageIndex() : StageIndex();
    const bool isLocked = IsLocked();
    if (lineTransform) lineTransform->isLit = root < Stage_Datas::StageTarget() && root < Stage_Datas::ZoneUnlocked * 10 + 9;
    textStageIndex->look.tint = isLocked ? Colour(0x98a2cc) : White;
    if (stageType == StageType::Combat) {
        stageRenderer->picture = &Pictures::Get(isLocked ? "ui_node_branch_locked" : "ui_node_branch");
        return SetStageBranch();
    }
    enum { Locked, Open, AllS, AllX };
    constexpr std::string_view pictures[][4] = {{"ui_node_locked", "ui_node_done", "ui_node_s", "ui_node_x"},
                                                {"ui_node_boss_locked", "ui_node_boss", "ui_node_boss_s", "ui_node_boss_x"}};
    const int stars = Stage_Datas::GetAllStageStarCount(root);
    const int state = isLocked                                                ? Locked
                      : stars == 15 && Stage_Datas::IsUnlockXMission(stars)   ? AllX
                      : stars > 11 && Stage_Datas::IsUnlockSMissionCCC(stars) ? AllS
                                                                              : Open;
    stageRenderer->picture = &Pictures::Get(pictures[stageType != StageType::Normal][state]);
    SetStageMaster(stars);
}

void Stage_Behaviour::SetStageMaster(int countStars) {
    const int stage = StageIndex();
    const bool isLocked = IsLocked();
    if (bossObj) bossObj->look.grey = isLocked;
    const int slots = 3 + Stage_Datas::IsUnlockSMissionCCC(countStars) + Stage_Datas::IsUnlockXMission(countStars);
    for (int mode = 0; mode < 3; ++mode) {
        const bool isOpen = !isLocked && (mode == 0 || Stage_Datas::GetStarStageMaster(stage, mode - 1) > 0);
        parentStars->rows[size_t(mode)] = {isOpen ? slots : 0, Stage_Datas::GetStarStageMaster(stage, mode)};
    }
}

void Stage_Behaviour::SetStageBranch() {
    const int branch = Stage_Datas::GetIndexBranchFromStageIndex(rootLine->StageIndex());
    for (int mode = 0; mode < 3; ++mode) {
        const bool isOpen = !IsLocked() && (mode == 0 || Stage_Datas::GetStarStageBranch(branch, mode - 1) > 0);
        parentStars->rows[size_t(mode)] = {isOpen ? 3 : 0, Stage_Datas::GetStarStageBranch(branch, mode)};
    }
}

}  // namespace orbitfall
