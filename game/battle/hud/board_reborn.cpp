#include "game/battle/hud/board_reborn.h"

#include "engine/draw/label.h"
#include "engine/time/time.h"
#include "game/battle/gp_datas.h"
#include "game/data/game_mode.h"
#include "game/data/player_get_datas.h"
#include "game/data/price.h"
#include "game/data/stage_datas.h"
#include "game/framework/audio_manager.h"
#include "game/framework/events.h"
#include "game/home/fade_screen.h"
#include "game/ui/language_manager.h"

namespace orbitfall {

bool Board_Reborn::IsFreeReborn() { return Stage_Datas::StageTarget() < 5 || GameMode::playMode == PlayMode::TryPlayer; }
int Board_Reborn::Cost() { return IsFreeReborn() ? 0 : Player_Get_Datas::GetCostReborn(GP_Datas::countReborn); }

void Board_Reborn::OpenBoard() {
    node.Show();
    if (Label* label = dynamic_cast<Label*>(textCost.Get())) label->SetText(Cost() == 0 ? LanguageManager::GetText("txt_free") : Format("<sprite=1> {0}", Cost()));
}

void Board_Reborn::OnPressedButtonReborn() {
    if (ListIdDie.empty() || !Pay({.Gems = Cost()})) return;
    Post<EventID::CloseBoard>(BoardID::BoardReborn);
    Post<EventID::OnPreReborn>(ListIdDie.back());
}

void Board_Reborn::OnPressedButtonExit() {
    Post<EventID::CloseBoard>(BoardID::BoardReborn);
    Post<EventID::OnExitReborn>();
}

// --- pause

void Board_Pause::OnPressedButtonResume() {
    Post<EventID::CloseBoard>(BoardID::BoardPause);
    AudioManager::Pause(false);
    if (!wasFrozen) Time::SetScale(0.05f);
    Post<EventID::ResumeGameEvent>();
}

void Board_Pause::OnPressedButtonHome() {
    AudioManager::Pause(false);
    Time::SetScale(1);
    FadeScreen::ToScene(ScenesManager::Home);
}

}  // namespace orbitfall
