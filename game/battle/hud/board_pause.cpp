#include "game/battle/hud/board_pause.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/draw/label.h"
#include "engine/store/store.h"
#include "engine/time/time.h"
#include "game/battle/gp_datas.h"
#include "game/battle/gp_setup.h"
#include "game/battle/gp_states.h"
#include "game/battle/hud/board_endgame.h"
#include "game/data/game_mode.h"
#include "game/data/stage_datas.h"
#include "game/data/stage_get_datas.h"
#include "game/framework/audio_manager.h"
#include "game/framework/events.h"
#include "game/home/fade_screen.h"
#include "game/home/home_loader.h"
#include "game/ui/language_manager.h"
#include "game/ui/popup_notices.h"
#include "game/ui/settings/settings_panel.h"

namespace orbitfall {

// --- the speed

bool Board_Pause::IsRedTime() {
    if (GameMode::playMode != PlayMode::Normal) return true;
    const int stage = GP_Setup::stageIndex();
    if (!Stage_Datas::IsBranch) return Stage_Datas::GetAllStageStarCount(stage) > 8;
    int stars = 0;
    for (int mode = 0; mode < 3; ++mode) stars += Stage_Datas::GetStarStageBranch(stage, mode);
    return stars > 8;
}

std::span<const float> Board_Pause::listTimeScales() {
    if (IsRedTime()) return listRedTimeScales;
    return listBlueTimeScales;
}

int Board_Pause::IndexOfSpeed() {
    const auto speeds = listTimeScales();
    const auto found = std::ranges::find(speeds, GP_Time::timeMulti);
    return found == speeds.end() ? 1 : int(found - speeds.begin());
}

void Board_Pause::OnSpeed(float value) {
    if (!refreshDone) return;
    const auto speeds = listTimeScales();
    GP_Time::timeMulti = speeds[size_t(std::clamp(int(value), 0, int(speeds.size()) - 1))];
    ShowSpeed();
}

void Board_Pause::ShowSpeed() {
    const int tenths = int(std::lround(GP_Time::timeMulti * 10));
    textTimeScale->SetText(Format("x{0}.{1}", tenths / 10, tenths % 10));
}

// --- what it shows

std::string Board_Pause::Title() {
    const auto text = [](std::string_view key) { return std::string(LanguageManager::GetText(key)); };
    switch (GameMode::playMode) {
        case PlayMode::FightBoss:
            return Format("{0} [{1} {2}/{3}]", text(Key("txt_boss_name_", GameMode::indexBoss)), text("txt_wave"), GameMode::waveIndex + 1, 8);
        case PlayMode::Challange: return text(Key("txt_challange_name_", GameMode::indexChallange));
        case PlayMode::Survival: return text("txt_endless");
        case PlayMode::TryPlayer: return text("txt_try");
        case PlayMode::Arena: return text("txt_arena");
        case PlayMode::PVP: return text("txt_pause");
        default: break;
    }
    const int stage = GP_Setup::stageIndex() + 1;
    const std::string mode = text(Key("txt_stagemode_", Stage_Datas::ModeCurrent));
    if (Stage_Datas::IsBranch) return Format("{0} [E-{1}] [{2}]", Stage_Get_Datas::GetStringNameBranch(stage - 1), stage, mode);
    return Format("{0} {1} [{2}]", text("txt_stage"), stage, mode);
}

void Board_Pause::ShowMissions() {
    const GP_Datas* datas = GP_Datas::Instance();
    const int stage = GP_Setup::stageIndex(), mode = Stage_Datas::ModeCurrent;
    const int special = Stage_Datas::IsBranch ? 0 : Stage_Datas::LevelCurrent;
    const auto [count, total] = datas ? datas->ForMissions() : GP_Datas::Tally{};
    const int reached = total > 0 && !special ? Board_Endgame::GetMissionCompleted(count, total) : -1;
    for (int i = 0; i < int(missions.size()); ++i) {
        const Mission& row = missions[size_t(i)];
        const bool isShown = GameMode::playMode == PlayMode::Normal && (!special || i == 0);
        row.row->Show(isShown);
        if (!isShown) continue;
        const int mission = special ? special + 2 : i;
        const bool isDone = Stage_Get_Datas::IsMissionCompleted(stage, mode, mission);
        row.met->Show(isDone || reached >= i);
        row.text->SetText(Stage_Get_Datas::GetStringInfo(stage, mode, mission));
        row.text->look.tint = isDone ? Colour(0x44fcd9u) : Colour(0xffffffu);
        row.reward->SetText(isDone ? "" : Format("{0}", Stage_Get_Datas::GetBonus(stage, mode, mission)));
        row.coin->Show(!isDone && mission < 2);
        row.gem->Show(!isDone && mission >= 2);
    }
}

void Board_Pause::OpenBoard() {
    node.Show();
    isQuiting = refreshDone = false;
    btnRestart->Show(GameMode::playMode != PlayMode::TryPlayer);
    textStage->SetText(Title());
    sliderTimeScale->maxValue = float(listTimeScales().size() - 1);
    sliderTimeScale->SetValue(float(IndexOfSpeed()));
    ShowSpeed();
    settings->Load();
    ShowMissions();
    AudioManager::Pause(true);
    refreshDone = true;
}

// --- the ways out

void Board_Pause::CloseBoard() {
    settings->Save();
    node.Hide();
    AudioManager::Pause(false);
    std::exchange(boardAction, {})();
}

void Board_Pause::CloseWith(const Call<>& action) {
    if (std::exchange(isQuiting, true)) return;
    boardAction = action;
    Post<EventID::CloseBoard>(BoardID::BoardPause);
}

void Board_Pause::OnPressedButtonResume() { CloseWith({*this, &Board_Pause::Resume}); }
void Board_Pause::OnPressedButtonRestart() {
    popupNotice->SetPopup(LanguageManager::GetText("txt_replay"), LanguageManager::GetText("txt_quitbattle_desc"), {*this, &Board_Pause::Restart});
}
void Board_Pause::OnPressedButtonBackToHome() {
    popupNotice->SetPopup(LanguageManager::GetText("txt_home"), LanguageManager::GetText("txt_quitbattle_desc"), {*this, &Board_Pause::Leave});
}

void Board_Pause::Resume() {
    if (!wasFrozen) Time::SetScale(0.05f);
    Post<EventID::ResumeGameEvent>();
}

void Board_Pause::Restart() {
    switch (GameMode::playMode) {
        case PlayMode::FightBoss: return CloseWith({*this, &Board_Pause::ToHome, BoardID::BoardFightBoss});
        case PlayMode::Challange: return CloseWith({*this, &Board_Pause::ToHome, BoardID::BoardChallange});
        case PlayMode::Survival: return CloseWith({*this, &Board_Pause::ToHome, BoardID::BoardSurvival});
        case PlayMode::Arena: return CloseWith({*this, &Board_Pause::ToHome, BoardID::BoardArena});
        default: return CloseWith({*this, &Board_Pause::ToHome, BoardID::BoardStage});
    }
}

void Board_Pause::Leave() {
    switch (GameMode::playMode) {
        case PlayMode::FightBoss: return CloseWith({*this, &Board_Pause::ToHome, BoardID::BoardSelectBoss});
        case PlayMode::Challange: return CloseWith({*this, &Board_Pause::ToHome, BoardID::BoardChallange});
        case PlayMode::Survival: return CloseWith({*this, &Board_Pause::ToHome, BoardID::BoardSurvival});
        case PlayMode::Arena: return CloseWith({*this, &Board_Pause::ToHome, BoardID::BoardArena});
        case PlayMode::TryPlayer: return CloseWith({*this, &Board_Pause::ToHome, BoardID::BoardPlayers});
        default: return CloseWith({*this, &Board_Pause::ToHome, BoardID::BoardMaps});
    }
}

void Board_Pause::ToHome(BoardID board) {
    if (GameMode::playMode == PlayMode::FightBoss) GameMode::waveIndex = 0;
    Home_Loader::defaultBoard = board;
    Time::SetScale(1);
    FadeScreen::ToScene(ScenesManager::Home);
}

}  // namespace orbitfall
