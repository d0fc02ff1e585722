#include "game/home/map/map_chapter.h"

#include <algorithm>

#include "game/data/ships/player_saved_datas.h"
#include "game/data/ships/ship_trial.h"
#include "game/data/stages/stage_datas.h"
#include "game/framework/audio_manager.h"
#include "game/ui/rewards/data_shop.h"
#include "game/ui/screen/camera_scaler.h"

namespace orbitfall {

// --- what is near

void MapStrip::Add(Node& piece, float below, float above) {
    const float height = node.ToLocal(piece.Position()).y;
    pieces.push_back({piece, height - below, height + above});
    piece.Hide();
}

void MapStrip::Late() {
    const float half = CameraScaler::Size();
    const float low = node.ToLocal({0, -half}).y, high = node.ToLocal({0, half}).y;
    for (const Piece& piece : pieces)
        if (const bool isNear = piece.from < high && piece.to > low; isNear != piece.node->IsShown()) piece.node->Show(isNear);
}

void MapPatrol::Shown() { flight->Show(stage > Stage_Datas::StageTarget()); }

// --- the player's ship

void MapTarget::Shown() {
    CheckTrial::resetEvent = {*this, &MapTarget::ShowShip};
    ShowShip();
}

void MapTarget::ShowShip() { shipRenderer->picture = &Pictures::Get(DataShopPack::PictureOfShip(Player_Saved_Datas::GetPlayerUsed(0))); }

void MapTarget::PutOn(Node& stage, Vec2 comesFrom) {
    constexpr float farAway = 12, distance = 1.45f;
    const Vec2 place = stage.Position(), way = Normalized(comesFrom - place), before = ship->Position();
    const Vec2 start = marked && Distance(before, place) < farAway ? before : comesFrom;
    const bool isNew = std::exchange(marked, stage).Get() != &stage;
    node.SetPosition(place);
    ship->SetLocalAngle(AngleOf(way) + 90);
    StopRoutines();
    if (isNew && node.IsActive()) Start(Fly(start - place, way * distance));
    else ship->SetLocalPosition(way * distance);
}

Routine MapTarget::Fly(Vec2 from, Vec2 to) {
    constexpr int frames = 50;
    AudioManager::PlayOneShot(AllClipName::Sfx_Whoosh1);
    for (int i = 1; i <= frames; ++i) {
        ship->SetLocalPosition(Mix(from, to, Eased(Ease::InOutSine, float(i) / frames)));
        co_await NextFrame();
    }
}

// --- the chapter

int Chapter::FirstStage() const { return Stage_Datas::GetStartStageOfChapter(chapterIndex); }
int Chapter::LastStage() const { return Stage_Datas::GetTotalStageOfChapter(chapterIndex) - 1; }

Stage_Behaviour& Chapter::Stage(int stageIndex) const { return *parentStages->Child(stageIndex - FirstStage()).Get<Stage_Behaviour>(); }

Stage_Behaviour& Chapter::Branch(int branchIndex) const {
    const int before = chapterIndex ? 2 * Stage_Datas::GetStartZoneOfChapter(chapterIndex) - 1 : 0;
    return *parentSubStages->Child(branchIndex - before).Get<Stage_Behaviour>();
}

Zone* Chapter::Gate(int zoneIndex) const {
    const int place = zoneIndex - Stage_Datas::GetStartZoneOfChapter(chapterIndex);
    return place >= 0 && place < parentZones->ChildCount() ? parentZones->Child(place).GetBelow<Zone>() : nullptr;
}

void Chapter::MoveTarget(const Stage_Behaviour& stage) {
    constexpr float ringSizes[] = {1, 1.3f, 1.3f, 0.8f};  // by StageType
    stageTarget->ring->SetLocalScale(ringSizes[size_t(stage.stageType)]);
    const int place = stage.node.Index();
    const Vec2 here = stage.node.Position();
    const Node* before = stage.rootLine ? &stage.rootLine->node : place % 10 ? &parentStages->Child(place - 1) : nullptr;
    stageTarget->PutOn(stage.node, before ? Vec2(before->Position()) : here - Vec2{0, 3});  // out of the gate
}

// From far away it begins near the end.
void Chapter::ScrollTo(Vec2 place) {
    constexpr float reach = 9;
    const float now = scrollView->viewPort->LocalPosition().y, end = -place.y;
    if (std::fabs(end - now) > 2 * reach) scrollView->SetPosition({0, end + (end < now ? reach : -reach), 0});
    scrollView->MoveToPosition({0, end, 0});
}

void Chapter::ShowSign(Node& sign, const Node& over) {
    const Vec2 place = over.Position();
    const float highest = CameraScaler::Size() - 2.2f;  // below the resource bar
    sign.Hide();
    sign.SetPosition(Vec2{std::clamp(place.x, -1.25f, 1.25f), std::min(place.y + 2, highest)});
    sign.Show();
}

bool Chapter::IsInView(Vec2 place, float edge) const {
    return std::fabs(scrollView->viewPort->ToWorld(place).y) < CameraScaler::Size() - edge;
}

int Chapter::ZoneInView() const {
    const float middle = scrollView->viewPort->ToLocal({0, 0}).y;
    int place = 0;
    while (place < parentZones->ChildCount() && parentZones->Child(place).LocalPosition().y < middle) ++place;
    return place + Stage_Datas::GetStartZoneOfChapter(chapterIndex);
}

// --- a new chapter

void CheckUnlockNewChapter::Shown() {
    focus->Hide();
    Start(Watch());
}

Routine CheckUnlockNewChapter::Watch() {
    while (true) {
        focus->Show(chapter == -1 ? Stage_Datas::IndexNewChapter != -1 : Stage_Datas::IndexNewChapter == chapter);
        co_await RealSeconds(0.2f);
    }
}

}  // namespace orbitfall
