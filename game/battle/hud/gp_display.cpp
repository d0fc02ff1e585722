#include "game/battle/hud/gp_display.h"

#include <algorithm>
#include <cmath>

#include "engine/motion/glide.h"
#include "engine/time/time.h"
#include "game/battle/gp_datas.h"
#include "game/battle/gp_setup.h"
#include "game/battle/gp_states.h"
#include "game/battle/gp_tutorials.h"
#include "game/battle/gp_ui.h"
#include "game/battle/hud/board_pause.h"
#include "game/battle/player/player_health.h"
#include "game/battle/player/player_ingame.h"
#include "game/data/drone_get_datas.h"
#include "game/data/game_mode.h"
#include "game/data/player_get_datas.h"
#include "game/framework/audio_manager.h"
#include "game/meta/hangar/tech_datas.h"
#include "game/ui/camera_scaler.h"
#include "game/ui/language_manager.h"
#include "game/ui/make.h"
#include "game/weapons/player_attack.h"

namespace orbitfall {

void GP_Display::Created() {
    GP_Display_Buttons::Created();
    Listen<EventID::OnPlayerUpdateLevel>(*this, &GP_Display::OnLevel);
    Listen<EventID::OnPlayerTakeDamage>(*this, &GP_Display::OnTakeDamage);
    banner->Hide();
    bossGroup->Hide();
}

void GP_Display::StartPlay() {
    if (GP_Datas* datas = GP_Datas::Instance()) datas->eventKillEnemy.AddOnce(*this, &GP_Display::OnKill);
    textStage->SetText(Format("{0} {1}", LanguageManager::GetText("txt_stage"), GP_Setup::stageIndex() + 1));
    OnKill(0);
    shownHealth = lossHealth = 1;
}

// --- gauges

void GP_Display::OnLevel(int level) {
    for (int i = 0; i < levelPoints->ChildCount(); ++i) {
        levelPoints->Child(i).Show(i < Player_Get_Datas::GetMaxPowerUpPoints());
        levelPoints->Child(i).Get<Sprite>()->look.tint = i < level ? Gold : Colour(0x2e2a74u);
    }
}

void GP_Display::OnTakeDamage() { hurtLight = 1; }

void GP_Display::ShowBoss(float health) {
    bossGroup->Show(health > 0);
    bossBar->size.x = 6.8f * std::max(health, 0.001f);
}

void GP_Display::OnKill(int count) {
    const GP_Datas* datas = GP_Datas::Instance();
    textKills->SetText(datas && datas->countEnemies > 0 ? Format("{0}/{1}", count, datas->countEnemies) : std::to_string(count));
    Player_Ingame* ship = Player_Ingame::Instance();
    if (count > 0 && GameMode::playMode == PlayMode::Normal && ship && ship->currentPlayer) ship->currentPlayer->KillEnemy();
}

void GP_Display::Frame() {
    GP_Display_Buttons::Frame();
    const float full = 4, share = std::clamp(Player_Health::CurrentHealth / std::max(Player_Health::StartHealth, 1.f), 0.f, 1.f);
    shownHealth = Toward(shownHealth, share, 0.04f);
    lossHealth = std::max(shownHealth, Toward(lossHealth, shownHealth, 0.006f));
    healthBar->size.x = std::max(full * shownHealth, 0.001f);
    healthLoss->size.x = std::max(full * lossHealth, 0.001f);
    healthBar->look.flash = share < 0.3f && share > 0 ? 0.4f + 0.4f * std::sin(float(Time::Real()) * 12) : 0;
    shownCoins = Toward(shownCoins, float(GP_Datas::coinCount), std::max(0.2f, (float(GP_Datas::coinCount) - shownCoins) / 10));
    textCoins->SetText(std::to_string(int(shownCoins)));
    hurtLight = Toward(hurtLight, 0, 0.05f);
    hurt->Show(hurtLight > 0);
    hurt->opacity = hurtLight;
}

// --- pause

void GP_Display::HidePause() { pauseButton->Hide(); }

void GP_Display::OnPauseGame() {
    Board_Pause::wasFrozen = Time::Scale() == 0;
    Time::SetScale(0);
    AudioManager::Pause(true);
    Post<EventID::OpenBoard>({BoardID::BoardPause, LoadBoardMode::Single});
}

// --- the end

void GP_Display::Summary() { GP_Datas::isSummary = true; }

void GP_Display::SetEndgame(bool victory) {
    AudioManager::PlayOneShot(victory ? AllClipName::Sfx_Victory : AllClipName::Sfx_Defeat);
    textBanner->SetText(LanguageManager::GetText(victory ? "txt_victory" : "txt_defeat"));
    textBanner->foot = victory ? Colour(0xffc94au) : Colour(0xf0444au);
    banner->Show();
}

void GP_Display::HideMap() {
    if (map) map->Hide();
}

}  // namespace orbitfall
