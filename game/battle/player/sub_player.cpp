#include "game/battle/player/sub_player.h"

#include "game/battle/player/player_controller.h"
#include "game/battle/player/player_health.h"

namespace orbitfall {

float Sub_Player::GetStartHealth() const { return Player_Health::StartHealth; }
float Sub_Player::GetCurrentHealth() const { return Player_Health::CurrentHealth; }
void Sub_Player::GainHealth(float amount) { heathScript->GainHealth(amount, false); }
void Sub_Player::GainHealth(float amount, float addOverTime, float addTime) { heathScript->GainHealth(amount, addOverTime, addTime); }
bool Sub_Player::IsAlive() const { return heathScript->isAlive; }
void Sub_Player::TakeDamage(const Damager& damager, bool ignoreInvincible) {
    heathScript->TakeDamage(damager, ignoreInvincible, {*controller, &Player_Controller::OnDie});
}

void Sub_Player::SetVictory() { heathScript->IsVictory = true; }
void Sub_Player::SetMoveVictory() { controller->SetVictory(); }
void Sub_Player::SetStateAnimationPlayer(StateAnimationPlayer state, float timescale) { controller->SetStateAnimationPlayer(state, timescale); }
void Sub_Player::ChangePlayerTypes(const Call<>& transformed) { controller->ChangePlayerTypes(transformed); }
void Sub_Player::Startup() { controller->Startup(); }
void Sub_Player::UsePlayerSkill() { controller->UsePlayerSkill(); }
void Sub_Player::UseDroneSkill(int indexSlot) { controller->UseDroneSkill(indexSlot); }
void Sub_Player::UnlockSpecialCannon() { controller->UnlockSpecialCannon(); }
void Sub_Player::SetInvisible(Ref<Node> zone, bool invisible, bool heal) { controller->SetInvisible(zone, invisible, heal); }

}  // namespace orbitfall
