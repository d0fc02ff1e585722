#include "game/battle/hud/board_endgame.h"

#include <algorithm>
#include <cmath>

#include "engine/time/random.h"
#include "engine/time/time.h"
#include "game/battle/gp_datas.h"
#include "game/battle/gp_setup.h"
#include "game/battle/gp_tutorials.h"
#include "game/data/drone_saved_datas.h"
#include "game/data/game_mode.h"
#include "game/data/player_get_datas.h"
#include "game/data/stage_datas.h"
#include "game/framework/audio_manager.h"
#include "game/framework/board_manager.h"
#include "game/home/fade_screen.h"
#include "game/meta/hangar/tech_datas.h"
#include "game/ui/language_text.h"

namespace orbitfall {

void Board_Endgame::TakeOver() {
    if (const GP_Datas* datas = GP_Datas::Instance()) {
        starCount = datas->starCount, starGetCount = datas->starGetCount;
        supplyCount = datas->supplyCount, supplyGetCount = datas->supplyGetCount;
        countEnemies = datas->countEnemies;
        const auto [count, most] = datas->ForMissions();
        starsWon = victory && GameMode::playMode == PlayMode::Normal ? GetMissionCompleted(count, most) + 1 : 0;
    }
    luckyStar = GP_Datas::luckyStar;
    killCount = GP_Datas::killCount;
    stageIndex = GP_Setup::stageIndex();
    stageMode = GP_Setup::stageMode();
    coinRewarded = GP_Datas::coinCount;
    survivalPoints = GP_Datas::survivalScores;
    arenaPoints = GP_Datas::arenaPoints;
    droneExpRewarded = GP_Datas::droneExpRewarded;
    countVideoBox = GP_Datas::countVideoBox, countDeviceBox = GP_Datas::countDeviceBox;
    countDroneCard = GP_Datas::countDroneCard, countCoinEvent = GP_Datas::countCointEvent1;
    listUseItems = GP_Datas::listUseItems;
    droneSkillCount = GP_Datas::droneSkillCount;
}

bool Board_Endgame::IsStarStage() { return Stage_Datas::IsBranch && GP_Setup::stageIndex() % 2 == 0; }

int Board_Endgame::GetMissionCompleted(int count, int maxCount) {
    if (IsStarStage()) return std::min(count, 3) - 1;
    const int mode = GP_Setup::stageMode(), kind = Stage_Datas::IsBranch ? GP_Setup::stageIndex() % 6 : 0;
    const auto parts = kind == 1 ? Player_Get_Datas::GetBranchPercent1(mode) : kind == 3 ? Player_Get_Datas::GetBranchPercent2(mode)
                     : kind == 5 ? Player_Get_Datas::GetBranchPercent3(mode) : Player_Get_Datas::GetKillPercentMissionComplete(mode);
    int reached = -1;
    for (int i = 0; i < int(parts.size()); ++i)
        if (count >= int(parts[size_t(i)] * float(maxCount))) reached = i;
    return reached;
}

void Board_Endgame::Created() {
    Reward();
    Refresh();
}

void Board_Endgame::OpenBoard() {
    node.Show();
    Start(CountUp());
}

// Everything is booked already: this only lets the player see it grow.
Routine Board_Endgame::CountUp() {
    constexpr float seconds = 0.6f;
    for (float share = 0; share < 1;) {
        share = std::min(share + Time::FrameLength / seconds, 1.f);
        ShowNumbers(share);
        co_await NextFrame();
    }
}

void Board_Endgame::ShowNumbers(float share) {
    const auto part = [share](int whole) { return int(std::lround(float(whole) * share)); };
    textKills->SetText(Format("{0}/{1}", part(killCount), countEnemies));
    textCoins->SetText(Format("+{0}", part(coinRewarded)));
    textExp->SetText(Format("+{0}", part(droneExpRewarded)));
}

void Board_Endgame::OnStarLanded() { AudioManager::PlayOneShot(AllClipName::Sfx_CollectPower); }

void Board_Endgame::Refresh() {
    textResult->SetText(LanguageManager::GetText(victory ? "txt_victory" : "txt_defeat"));
    textResult->foot = victory ? Colour(0xffc94au) : Colour(0xf0444au);
    textStage->SetText(Format("{0} {1}", LanguageManager::GetText("txt_stage"), stageIndex + 1));
    ShowNumbers(0);
    for (int i = 0; i < 3; ++i) stars[size_t(i)]->Show(i < starsWon);
    if (!victory) textNext->node.Get<LanguageText>()->SetKey("txt_replay");
}

Routine Endgame_Loader::Open() {
    co_await Until([] { return BoardManager::isReady; });
    Time::SetScale(1);
    FadeScreen::Arrive(true);
    AudioManager::PlayMusic(Random::Int(0, 2) ? AllClipName::Bgm_Home2 : AllClipName::Bgm_Home1);
    Post<EventID::OpenBoard>({BoardID::BoardEndgame, LoadBoardMode::Single});
}

// Booked at once; the board only shows it.
void Board_Endgame::Reward() {
    GameDatas::Coins += coinRewarded;
    Drone_Saved_Datas::SetDroneExp(Drone_Saved_Datas::GetDroneExp() + droneExpRewarded);
    // A won lesson leads on to the next one, and brings the main cannon.
    if (const int step = GP_Tutorials::IndexTutorial(); victory && step < 2) {
        GP_Tutorials::SetIndexTutorial(step + 1);
        Tech_Datas::UnlockStat(1);
        if (Tech_Datas::GetTechStatPoints(1) == 0) Tech_Datas::SetTechStatPoints(1, 1);
    }
    if (Stage_Datas::IsBranch) {
        if (starsWon > Stage_Datas::GetStarStageBranch(stageIndex, stageMode)) Stage_Datas::SetStarStageBranch(stageIndex, stageMode, starsWon);
    } else if (starsWon > Stage_Datas::GetStarStageMaster(stageIndex, stageMode)) {
        Stage_Datas::SetStarStageMaster(stageIndex, stageMode, starsWon);
    }
}

void Board_Endgame::OnPressedButtonHome() { FadeScreen::ToScene(ScenesManager::Home); }

void Board_Endgame::OnPressedButtonNext() {
    if (victory && GP_Tutorials::IndexTutorial() == 1) Drone_Saved_Datas::FillFirstSlot();
    if (victory && GameMode::playMode == PlayMode::Normal && !Stage_Datas::IsBranch) Stage_Datas::StageCurrent = std::min(stageIndex + 1, Stage_Datas::StageTarget());
    FadeScreen::ToScene(ScenesManager::Game);
}

}  // namespace orbitfall
