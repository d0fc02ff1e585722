#include "game/weapons/player_ingame.h"

#include <utility>

#include "game/battle/field/gp_datas.h"
#include "game/data/ships/player_get_datas.h"
#include "game/data/tech/board_items.h"

namespace orbitfall {

Player_Ingame* Player_Ingame::Instance() {
    const GP_Datas* datas = GP_Datas::Instance();
    return datas && datas->player ? datas->player->GetBelow<Player_Ingame>() : nullptr;
}

int Player_Ingame::Level() {
    if (lv == -1) lv = Player_Get_Datas::GetStartPowerUpPoints();
    return lv;
}

void Player_Ingame::ResetStaticVariables() {
    lv = -1;
    initOneHitShield = hasOneHitShield = false;
}

static void ShowIfThere(const Ref<Node>& effect, bool on) {
    if (effect) effect->Show(on);
}

void Player_Ingame::SetIsPowerUp(bool on) { ShowIfThere(fxSupperPower, isSupperPower = on); }
void Player_Ingame::SetIsLockAll(bool on) { ShowIfThere(empEffect, isLockAll = on); }
void Player_Ingame::ActiveInvisibleShield(bool on) { ShowIfThere(invisibleShield, on); }

float Player_Ingame::timeSuperPowerUp() const {
    const int stat = Board_Items::GetStatPoints(2, 3) >= 1 ? 3 : 0;
    return (Board_Items::GetStatValue(2, stat) / 100 + 1) * superDuration;
}

bool Player_Ingame::HasOneHitShield() {
    if (!std::exchange(initOneHitShield, true)) hasOneHitShield = std::exchange(GP_Datas::listUseItems[2], false);
    return hasOneHitShield;
}

void Player_Ingame::OnDie() {
    ShowIfThere(empEffect, false);
    ShowIfThere(fxSupperPower, false);
}

void Player_Ingame::OnReborn() {
    if (isLockAll) ShowIfThere(empEffect, true);
    if (isSupperPower) ShowIfThere(fxSupperPower, true);
}

}  // namespace orbitfall
