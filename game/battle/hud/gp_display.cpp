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
    Listen<EventID::OnPlayerUpdateLevel>(*this, &GP_Display::OnLevel);
    Listen<EventID::OnPlayerChangeTalentPoint>(*this, &GP_Display::OnTalentPoints);
    Listen<EventID::OnPlayerTakeDamage>(*this, &GP_Display::OnTakeDamage);
    Listen<EventID::LockSkills>(*this, &GP_Display::HideSkillButtons);
    Listen<EventID::UnlockSkills>(*this, &GP_Display::ShowSkillButtons);
    Listen<EventID::OnGetItemHp>(*this, &GP_Display::OnGetItemHp);
    Listen<EventID::OnGetItemLvUp>(*this, &GP_Display::OnGetItemLvUp);
    Listen<EventID::OnGetItemOverdrive>(*this, &GP_Display::OnGetItemOverdrive);
    Listen<EventID::OnGetDropAbility>(*this, &GP_Display::OnGetDropAbility);
    HideSkillButtons();
    HideChangeButton();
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

void GP_Display::OnTalentPoints(int points) {
    talentPoints = points;
    talentButton->Show(points > 0 && areSkillsShown);
}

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
    buttons->opacity = Toward(buttons->opacity, isHovered ? 0.3f : 1, 0.08f);
    for (size_t slot = 0; slot < 2; ++slot) {
        if (!droneTimers[slot]) continue;
        const double left = droneEnds[slot] - Time::Now();
        droneTimers[slot]->node.Show(left > 0);
        if (left > 0) droneTimers[slot]->look.sweep = float(left / std::max(droneEnds[slot] - droneStarts[slot], 0.01));
    }
}

// --- buttons

void GP_Display::SetStateButtonPowerup() {
    const int saved = GP_Datas::realCountOverdrive, added = GP_Datas::countOverdrive - saved;
    textOverdrive->SetText(added > 0 ? Format("{0}+{1}", saved, added) : std::to_string(saved));
    for (Sprite* sprite : skillButton->AllBelow<Sprite>()) sprite->look.grey = GP_Datas::countOverdrive > 0 ? 0 : 1;
}

void GP_Display::HideSkillButtons() {
    areSkillsShown = false;
    skillButton->Hide();
    talentButton->Hide();
    for (const Ref<Node>& button : droneButtons)
        if (button) button->Hide();
}

void GP_Display::ShowSkillButtons() {
    GP_Datas* datas = GP_Datas::Instance();
    if (areButtonsOff || GP_States::gameState == GameState::Endgame || !datas) return;
    datas->isUsingSkill = false;
    areSkillsShown = true;
    OnTalentPoints(talentPoints);
    skillButton->Show(Tech_Datas::GetTechStatPoints(4) > 0);
    SetStateButtonPowerup();
    ShowDroneSkillButtons();
}

void GP_Display::ShowDroneSkillButtons() {
    const std::array<int, 2> drones = GP_Setup::indexDrones();
    for (size_t slot = 0; slot < 2; ++slot)
        if (droneButtons[slot]) droneButtons[slot]->Show(drones[slot] > 0 && !areButtonsOff);
}

void GP_Display::ShowUI() { ShowChangeButton(); }
void GP_Display::ShowChangeButton() { changeButton->Show(!areButtonsOff && GP_Tutorials::IndexTutorial() > 0); }
void GP_Display::HidePause() { pauseButton->Hide(); }

void GP_Display::OffButtons() {
    areButtonsOff = true;
    HideSkillButtons();
    HideChangeButton();
}

void GP_Display::UsePlayerSkill() {
    HideSkillButtons();
    Cancel(&GP_Display::SkillsBack);
    After(Player_Get_Datas::GetSecretWeaponDuration(), &GP_Display::SkillsBack);
}

void GP_Display::SkillsBack() { ShowSkillButtons(); }

void GP_Display::SetDroneTimer(int slot, float duration) {
    droneStarts[size_t(slot)] = Time::Now();
    droneEnds[size_t(slot)] = Time::Now() + duration;
    HideSkillButtons();
    Cancel(&GP_Display::SkillsBack);
    After(Drone_Get_Datas::GetDroneSkillAttackDuration(GP_Setup::indexDrones()[size_t(slot)]), &GP_Display::SkillsBack);
}

void GP_Display::HoldPlayer(Vec3) {}

void GP_Display::ReleasePlayer(Vec3 position) {
    if (!lockUiTut && GP_Setup::autoChangePosition()) buttons->SetLocalPosition(Vec2{buttons->LocalPosition().x, std::clamp(position.y, -6.f, 4.f)});
}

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

// --- what items bring

void GP_Display::OnGetItemHp(Vec3 at) { Start(FlyIn(at, Gauge::Health)); }
void GP_Display::OnGetItemOverdrive(Vec3 at) { Start(FlyIn(at, Gauge::Overdrive)); }
void GP_Display::OnGetItemLvUp(Vec3 at) {
    if (Player_Ingame::Level() < Player_Get_Datas::GetMaxPowerUpPoints()) Start(FlyIn(at, Gauge::Level));
}

Routine GP_Display::FlyIn(Vec3 from, Gauge gauge) {
    constexpr std::string_view pictures[] = {"pickup_heal", "pickup_power", "pickup_overdrive"};
    const Ref<Node> icon = Picture(node, pictures[int(gauge)], {from.x, from.y, -2}).node;
    const Vec2 hang{0, CameraScaler::Size() - 9.6f};  // the battle's camera hangs from its top edge
    const Ref<Node> goal = gauge == Gauge::Health ? Ref<Node>(healthBar->node) : gauge == Gauge::Level ? Ref<Node>(*levelPoints) : Ref<Node>(*skillButton);
    for (float t = 0; t < 1; t += 1 / 28.f) {
        if (!icon || !goal) co_return;
        const Vec2 there = Vec2(goal->Position()) - hang, bent = (Vec2(from) + there) * 0.5f + Vec2{1.5f, 0}, start = from;
        const float s = t * t;
        icon->SetPosition((start * (1 - s) + bent * s) * (1 - s) + (bent * (1 - s) + there * s) * s);
        icon->SetLocalScale(1.2f - 0.6f * s);
        co_await NextFrame();
    }
    if (icon) icon->Destroy();
    Apply(gauge);
}

void GP_Display::Apply(Gauge gauge) {
    const GP_Datas* datas = GP_Datas::Instance();
    IAlive* ship = datas && datas->player ? datas->player->Get<IAlive>() : nullptr;
    if (gauge == Gauge::Overdrive) return Post<EventID::OnPlayerAddOverdrive>(1);
    if (!ship || !ship->IsAlive()) return;
    if (gauge == Gauge::Level) return LevelUp(1);
    datas->player->Get<IHealth>()->GainHealth(Player_Get_Datas::GetGainHpItem(), Player_Get_Datas::GetGainHpItemAddOverTime(), Player_Get_Datas::GetGainHpItemAddTime());
}

void GP_Display::LevelUp(int times) {
    const Player_Ingame* ship = Player_Ingame::Instance();
    for (; times > 0 && ship && ship->currentPlayer && Player_Ingame::Level() < Player_Attack::maxLv(); --times) {
        ship->currentPlayer->LevelUp();
        Post<EventID::OnPlayerUpdateLevel>(Player_Ingame::Level());
    }
}

void GP_Display::OnGetDropAbility(int ability) {
    if (ability == 3) LevelUp(3);
    GP_Datas::allAbilities.push_back(ability);
}

}  // namespace orbitfall
