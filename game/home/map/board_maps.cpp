#include "game/home/map/board_maps.h"

#include <algorithm>

#include "engine/draw/text_language.h"
#include "engine/store/store.h"
#include "game/data/data_tutorials.h"
#include "game/data/game_datas.h"
#include "game/data/ships/drone_saved_datas.h"
#include "game/data/ships/player_get_datas.h"
#include "game/data/ships/ship_ids.h"
#include "game/data/ships/ship_trial.h"
#include "game/data/stages/ranking_rules.h"
#include "game/data/stages/stage_datas.h"
#include "game/framework/base/events.h"
#include "game/framework/base/language_manager.h"
#include "game/framework/popup_order.h"
#include "game/home/map/map_plan.h"
#include "game/home/map/popup_fotification.h"
#include "game/online/line/time_online.h"

namespace orbitfall {

void Board_Maps::ForgetProcess() {
    chapterIndex = -1;
    first = false;
    backBoard = BoardID::BoardHome;
}

bool Board_Maps::IsAtGate() {
    const int target = Stage_Datas::StageTarget();
    return target == Stage_Datas::ZoneUnlocked * 10 + 9 && Stage_Datas::GetStarStageMaster(target, 0) > 0;
}

std::string Board_Maps::NextText() {
    if (IsAtGate()) return UpperCase(Say("txt_fortification"));
    return UpperCase(Format("{0} {1}", Say("txt_stage"), Stage_Datas::StageTarget() + 1));
}

// --- what is seen

void Board_Maps::Refresh() {
    for (const Own<Chapter>& chapter : chapters) {
        chapter->node.Show(chapter->chapterIndex == ChapterIndex());
        for (const Ref<Node>& gate : chapter->parentZones->Children()) gate->Show(gate->GetBelow<Zone>()->indexZone() >= Stage_Datas::ZoneUnlocked);
    }
    if (Stage_Datas::IsContinue && !Stage_Datas::IsBranch) Stage_Datas::IsContinue = false;
    else if (!first) Stage_Datas::StageCurrent = Stage_Datas::StageTarget();
    first = true;

    FreeScrollview();
    ShowProgress();
    GoMaxStage();
    ShowLesson();
    sides->Refresh();
    pass->Refresh();
    if (Stage_Datas::StageTarget() > unlockEventAbility) Store::Set("UNLOCK_EVENT_ABILITY", 1);
    CheckPopupUnlock();
}

// The first two battles are chosen for the player.
void Board_Maps::ShowLesson() {
    const int lesson = DataTutorials::IndexTutorial();
    const bool isLearning = lesson <= 1;
    if (lesson == 1) Drone_Saved_Datas::SetDroneUsed(0, DroneId::Spike);
    btnBack->Show(!isLearning);
    Current().stageTarget->node.Show(!isLearning);
    if (isLearning) efxFocusButton.PutOn(chapters[0]->Stage(lesson).node, {0, 0, -0.3});
}

void Board_Maps::ShowProgress() {
    const int stars = GameDatas::StarCount, need = Stage_Datas::GetStarFotificationUnlock(Stage_Datas::ZoneUnlocked);
    textCollectStar->SetText(Format("{0}/{1}", stars, need));
    textCollectStar->look.tint = stars < need ? White : Gold;
    textNext->SetText(NextText());
}

void Board_Maps::Late() {
    const Chapter& chapter = Current();
    const Zone* gate = chapter.Gate(Stage_Datas::ZoneUnlocked);
    constexpr float resourceBar = 1.2f;  // what it covers
    const bool hasSigns = Stage_Datas::StageTarget() > withoutSigns;
    btnFocusTarget->Show(hasSigns && !chapter.IsInView(chapter.stageTarget->Place()));
    btnCollectStar->Show(hasSigns && gate && !chapter.IsInView(gate->Foot(), resourceBar));
    ShowWeather();
}

void Board_Maps::ShowWeather() {
    const MapCountry& country = MapPlan::CountryOf(Current().ZoneInView());
    const Colour colour(country.weather);
    weather->spray.colour = {colour.Faded(0), colour.Faded(0.7f), colour.Faded(0)};
    weather->spray.angle = country.wind;
}

void Board_Maps::GoTo(const Stage_Behaviour& stage) {
    Current().MoveTarget(stage);
    Current().ScrollTo(stage.node.LocalPosition());
}

void Board_Maps::GoMaxStage() {
    const Chapter& chapter = Current();
    GoTo(chapter.Stage(std::clamp(Stage_Datas::StageTarget(), chapter.FirstStage(), chapter.LastStage())));
}

void Board_Maps::GoMinStage() {
    const int stage = GetMinStage();
    GoTo(stage < 0 ? Current().Branch(Stage_Datas::GetIndexBranchFromStageIndex(-stage)) : Current().Stage(stage));
}

// In each mode first the ordinary missions and the branches, then the special missions where they are open.
int Board_Maps::GetMinStage() const {
    const int start = Current().FirstStage(), end = std::clamp(Stage_Datas::StageTarget(), start, Current().LastStage());
    using IsOpen = bool (*)(int stars);
    constexpr IsOpen specialMissions[] = {&Stage_Datas::IsUnlockSMissionCCC, &Stage_Datas::IsUnlockXMission};
    for (int mode = 0; mode < 3; ++mode) {
        for (int stage = start; stage < end; ++stage) {
            if (Stage_Datas::GetStarStageMaster(stage, mode) < 3) return stage;
            const int branch = Stage_Datas::GetIndexBranchFromStageIndex(stage);
            if (branch >= 0 && Stage_Datas::GetStarStageBranch(branch, mode) < 3) return -stage;
        }
        for (int mission = 0; mission < 2; ++mission)
            for (int stage = start; stage < end; ++stage)
                if (Stage_Datas::GetStarStageMaster(stage, mode) < 4 + mission &&
                    specialMissions[mission](Stage_Datas::GetAllStageStarCount(stage)))
                    return stage;
    }
    return end;
}

// --- choosing a stage

void Board_Maps::Open(int stage) {
    Stage_Datas::StageCurrent = stage;
    Post<EventID::OpenBoard>({BoardID::BoardStage, LoadBoardMode::Single});
    Post<EventID::CloseBoard>(BoardID::BoardMaps);
}

void Board_Maps::OnClickStageButton(Stage_Behaviour* stage) {
    Chapter& chapter = Current();
    const int index = stage->StageIndex(), target = Stage_Datas::StageTarget();
    if (index > Stage_Datas::MAX_STAGE_INDEX) return chapter.ShowSign(*chapter.requireCommingSoonLevels, stage->node);
    if (index > target) {
        const Zone* gate = index == target + 1 && IsAtGate() ? chapter.Gate(Stage_Datas::ZoneUnlocked) : nullptr;
        return chapter.ShowSign(*chapter.requireLevels, gate ? gate->node : stage->node);
    }
    chapter.requireLevels->Hide();
    if (index != 1 && DataTutorials::IndexTutorial() == 1) {
        SetScrollview(false);
        return popupFollowTutorial->SetPopup(Say("txt_followtutorial"), Say("txt_followtutorial_desc"), {},
                                             {*this, &Board_Maps::FreeScrollview});
    }
    Stage_Datas::IsBranch = false;
    Open(index);
}

void Board_Maps::OnClickSubStageButton(Stage_Behaviour* stage) {
    Chapter& chapter = Current();
    if (stage->IsLocked()) return chapter.ShowSign(*chapter.requireLevels, stage->node);
    chapter.requireLevels->Hide();
    const int root = stage->rootLine->StageIndex();
    Stage_Datas::IsBranch = true;
    Stage_Datas::StageBranchCurrent = Stage_Datas::GetIndexBranchFromStageIndex(root);
    Open(root);
}

void Board_Maps::OnPressedButtonNext() {
    if (Zone* gate = IsAtGate() ? Current().Gate(Stage_Datas::ZoneUnlocked) : nullptr) return OnPressedButtonZoneLock(gate);
    const int target = Stage_Datas::StageTarget();
    if (target < Current().FirstStage() || target > Current().LastStage()) return OnPressedButtonChapter(1 - ChapterIndex());
    OnClickStageButton(&Current().Stage(target));
}

void Board_Maps::OnPressedButtonChapter(int chapter) {
    Chapter& here = Current();
    if (!Stage_Datas::IsChapterOpen(chapter)) return here.ShowSign(*here.requireLevels, here.stageTarget->node);
    ShowChapter(chapter);
    Refresh();
}

void Board_Maps::OnPressedButtonBack() {
    if (backBoard == BoardID::BoardHome) HomeWay::isBackFromMap = true;
    if (backBoard == BoardID::BoardPlayers) ShipsWay::slotDefault = 0;
    if (backBoard == BoardID::BoardDrones) DronesWay::slotDefault = 0;
    Post<EventID::OpenBoard>({std::exchange(backBoard, BoardID::BoardHome), LoadBoardMode::Single});
    Post<EventID::CloseBoard>(BoardID::BoardMaps);
}

// --- gates

void Board_Maps::OnPressedButtonZoneLock(Zone* gate) {
    Chapter& chapter = Current();
    if (gate->indexZone() > Stage_Datas::ZoneUnlocked) return chapter.ShowSign(*chapter.requireLevels, gate->node);
    zone = *gate;
    SetScrollview(false);
    popupFotificationScript->pointGift = gate->boxGift->node;
    popupFotificationScript->SetPopupInformations(gate->indexZone(), {*this, &Board_Maps::CallbackFotification});
}

void Board_Maps::CallbackFotification(bool isUnlocked, bool isExit) {
    SetScrollview(true);
    if (isUnlocked) Unlock(*zone);
    else if (!isExit) IsAtGate() ? GoMinStage() : GoMaxStage();
}

void Board_Maps::Unlock(Zone& gate) {
    gate.Unlock();
    OpenGate(gate.indexZone());
    if (Stage_Datas::StageTarget() > Current().LastStage()) return After(1, &Board_Maps::EnterNextChapter);
    for (Stage_Behaviour* stage : Current().node.AllBelow<Stage_Behaviour>()) stage->SetStars();
    ShowProgress();
    After(0.9f, &Board_Maps::GoMaxStage);  // first one sees the gate open
    Start(TellAfterGate());
}

Routine Board_Maps::TellAfterGate() {
    co_await Seconds(1.8f);
    CheckPopupUnlock();
}

void Board_Maps::EnterNextChapter() {
    if (ChapterIndex() + 1 == int(chapters.size())) return;
    Stage_Datas::IndexNewChapter = ++chapterIndex;
    Refresh();
}

// --- other modes

void Board_Maps::OnPressedButtonTimeGifts() {
    LoginWay::defaultTab = LoginWay::TimeRewards;
    Post<EventID::OpenBoard>({BoardID::BoardLogIn, LoadBoardMode::Additive});
}

void Board_Maps::CheckPopupUnlock() {
    popupUnlock->node.Hide();
    if (PopupOrder::InFrontOf(&node)) return;  // what a season has left is collected first
    newMode = MapMode::News();
    if (!newMode && RankingRules::OpensByItself()) Start(OpenRanks());
    else if (!newMode) TellEndedLoans();
    if (!newMode) return;
    newMode->MakeKnown();
    SetScrollview(false);
    popupUnlock->Tell(newMode->board, newMode->header, newMode->info, {*this, &Board_Maps::ShowNewMode});
}

// Of several the last one is told.
void Board_Maps::TellEndedLoans() {
    int ended = -1;
    for (const int id : Player_Get_Datas::GetListAllIdPlayerActived()) {
        if (!ShipTrial::IsTrialExpried(id)) continue;
        ended = id;
        trialExpried.In(node).SetShipToTry(id);
        TrialManager::ResetTrial(id);
    }
    if (ended == -1) return;
    SetScrollview(false);
    const auto goToShip = [ended] {
        ShipsWay::IdLastTrial = ended;
        ShipsWay::backBoard = BoardID::BoardMaps;
        Post<EventID::OpenBoard>({BoardID::BoardPlayers, LoadBoardMode::Single});
    };
    trialExpried.In(node).SetPopup(Call<>(*this, goToShip), {*this, &Board_Maps::FreeScrollview});
}

// It waits for others to measure oneself with, and for a player who has nothing else before him.
Routine Board_Maps::OpenRanks() {
    for (bool isOnline = false; !isOnline;) {
        co_await RealSeconds(1);
        const OnlineTime time = co_await TimeOnline::GetValueUTC();
        isOnline = time.isFromServer && !PopupOrder::InFrontOf(&node);
    }
    RankingRules::AutoOpen = 1;
    OpenMode(BoardID::BoardRanks);
}

void Board_Maps::ShowNewMode() {
    sides->Introduce(*newMode);
    FreeScrollview();
}

void Board_Maps::OpenMode(BoardID board) {
    const MapMode& mode = MapMode::Of(board);
    if (Stage_Datas::StageTarget() > mode.unlockStage) return Post<EventID::OpenBoard>({board, LoadBoardMode::Single});
    SetScrollview(false);
    popupFollowTutorial->SetPopup(Say("txt_commingsoon"),
                                  Say("txt_fightbosscommingsoon", mode.unlockStage + 1), {},
                                  {*this, &Board_Maps::FreeScrollview});
}

void Board_Maps::OnPressedButtonOpenCombo() {
    SetScrollview(false);
    ComboWay::onExit = {*this, &Board_Maps::FreeScrollview};
    Post<EventID::OpenBoard>({BoardID::BoardMiniCombo, LoadBoardMode::Additive});
}

void Board_Maps::OnPressedButtonChapters() { Post<EventID::OpenBoard>({BoardID::BoardChapters, LoadBoardMode::Single}); }

}  // namespace orbitfall
