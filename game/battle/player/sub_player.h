#pragma once

#include "game/battle/field/damage.h"
#include "game/battle/field/player_interfaces.h"

namespace orbitfall {

class Player_Controller;
class Player_Health;

// The ship as all others know it: everything is passed on to its health or its controller.
class Sub_Player : public Sub_Character, public IPlayer, public IPlayerAnimation, public IPlayerTypes, public IPlayerStartup,
                   public IPlayerSkill, public IInvisible {
public:
    Own<Player_Health> heathScript;
    Own<Player_Controller> controller;

    float GetStartHealth() const override;
    float GetCurrentHealth() const override;
    void GainHealth(float amount) override;
    void GainHealth(float amount, float addOverTime, float addTime) override;
    bool IsAlive() const override;
    void SetDieCallback(const Call<Ref<Node>>&) override {}
    void TakeDamage(const Damager& damager, bool ignoreInvincible) override;
    void Destroyed() override {}

    void SetVictory() override;
    void SetMoveVictory() override;
    void SetStateAnimationPlayer(StateAnimationPlayer state, float timescale) override;
    void ChangePlayerTypes(const Call<>& transformed) override;
    void Startup() override;
    void UsePlayerSkill() override;
    void UseDroneSkill(int indexSlot) override;
    void UnlockSpecialCannon() override;
    void SetInvisible(Ref<Node> zone, bool invisible, bool heal) override;
};

}  // namespace orbitfall
