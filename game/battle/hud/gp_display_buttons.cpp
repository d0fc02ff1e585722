#include "game/battle/hud/gp_display_buttons.h"

#include <algorithm>

#include "engine/time/time.h"
#include "game/battle/gp_datas.h"
#include "game/battle/gp_setup.h"
#include "game/battle/gp_states.h"
#include "game/battle/gp_tutorials.h"
#include "game/data/drone_get_datas.h"
#include "game/data/game_mode.h"
#include "game/data/player_get_datas.h"
#include "game/meta/hangar/tech_datas.h"
#include "game/ui/language_manager.h"

namespace orbitfall {

void GP_Display_Buttons::Created() {
    Listen<EventID::OnPlayerChangeTalentPoint>(*this, &GP_Display_Buttons::OnTalentPoints);
    Listen<EventID::LockSkills>(*this, &GP_Display_Buttons::HideSkillButtons);
    Listen<EventID::UnlockSkills>(*this, &GP_Display_Buttons::ShowSkillButtons);
    HideSkillButtons();
    HideChangeButton();
}

void GP_Display_Buttons::Frame() {
    buttons->opacity = Toward(buttons->opacity, isHovered ? 0.3f : 1, 0.08f);
    for (size_t slot = 0; slot < 2; ++slot) {
        if (!droneTimers[slot]) continue;
        const double left = droneEnds[slot] - Time::Now();
        droneTimers[slot]->node.Show(left > 0);
        if (left > 0) droneTimers[slot]->look.sweep = float(left / std::max(droneEnds[slot] - droneStarts[slot], 0.01));
    }
}

void GP_Display_Buttons::OnTalentPoints(int points) {
    talentPoints = points;
    talentButton->Show(points > 0 && areSkillsShown && GameMode::playMode != PlayMode::TryPlayer);
}

void GP_Display_Buttons::SetStateButtonPowerup() {
    const int saved = GP_Datas::realCountOverdrive, added = GP_Datas::countOverdrive - saved;
    textOverdrive->SetText(added > 0 ? Format("{0}+{1}", saved, added) : std::to_string(saved));
    for (Sprite* sprite : skillButton->AllBelow<Sprite>()) sprite->look.grey = GP_Datas::countOverdrive > 0 ? 0 : 1;
}

void GP_Display_Buttons::HideSkillButtons() {
    areSkillsShown = false;
    skillButton->Hide();
    talentButton->Hide();
    for (const Ref<Node>& button : droneButtons)
        if (button) button->Hide();
}

void GP_Display_Buttons::ShowSkillButtons() {
    GP_Datas* datas = GP_Datas::Instance();
    if (areButtonsOff || GP_States::gameState == GameState::Endgame || !datas) return;
    datas->isUsingSkill = false;
    areSkillsShown = true;
    OnTalentPoints(talentPoints);
    skillButton->Show(Tech_Datas::GetTechStatPoints(4) > 0);
    SetStateButtonPowerup();
    ShowDroneSkillButtons();
}

void GP_Display_Buttons::ShowDroneSkillButtons() {
    const std::array<int, 2> drones = GP_Setup::indexDrones();
    for (size_t slot = 0; slot < 2; ++slot)
        if (droneButtons[slot]) droneButtons[slot]->Show(drones[slot] > 0 && !areButtonsOff);
}

void GP_Display_Buttons::ShowChangeButton() { changeButton->Show(!areButtonsOff && GP_Tutorials::IndexTutorial() > 0); }

void GP_Display_Buttons::OffButtons() {
    areButtonsOff = true;
    HideSkillButtons();
    HideChangeButton();
}

void GP_Display_Buttons::HideSkillsFor(float seconds) {
    HideSkillButtons();
    Cancel(&GP_Display_Buttons::ShowSkillButtons);
    After(seconds, &GP_Display_Buttons::ShowSkillButtons);
}

void GP_Display_Buttons::UsePlayerSkill() { HideSkillsFor(Player_Get_Datas::GetSecretWeaponDuration()); }

void GP_Display_Buttons::SetDroneTimer(int slot, float duration) {
    droneStarts[size_t(slot)] = Time::Now();
    droneEnds[size_t(slot)] = Time::Now() + duration;
    HideSkillsFor(Drone_Get_Datas::GetDroneSkillAttackDuration(GP_Setup::indexDrones()[size_t(slot)]));
}

void GP_Display_Buttons::ReleasePlayer(Vec3 position) {
    if (!lockUiTut && GP_Setup::autoChangePosition()) buttons->SetLocalPosition(Vec2{buttons->LocalPosition().x, std::clamp(position.y, -6.f, 4.f)});
}

}  // namespace orbitfall
