#include "game/ui/rewards/stage_mission.h"

#include "game/framework/base/language_manager.h"

namespace orbitfall {

void Stage_Mission::InitMission(bool collected, std::string_view info, std::string_view bonus) {
    anim->Play(collected ? "Collected" : "None");
    textInfo->look.tint = collected ? Done : Open;
    textInfo->SetText(info);
    if (collected) textBonus->SetText(Format("<color=#44FCD9>({0})</color>", Say("txt_completed")));
    else textBonus->SetText(bonus);
}

void Stage_Mission::ClearMission(std::string_view bonus) {
    anim->Play("Clear");
    textInfo->look.tint = Done;
    textBonus->SetText(bonus);
}

}  // namespace orbitfall
