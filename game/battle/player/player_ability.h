#pragma once

#include "game/battle/field/damage.h"

namespace orbitfall {

class Player_Ingame;

// The ship's timed powers: its own skill, those of its drones, and four shields.
class Player_Ability : public Component {
public:
    Own<Node> parentPlayerSkills;
    Own<Node> shieldObject, shieldDroidObject101, shieldDroidObject103, shieldOneHit;
    Call<bool> shieldActived, shieldDroidActived101, shieldDroidActived103, shieldOneHitActived;  // up or down

    void AttackSkill();
    void AttackDroneSkill(int indexSlot);
    void CheckItemShield();
    void DestroyShieldOneHit();
    void ActiveShieldDroid101(float duration);
    void ActiveShieldDroid103(float duration);

    void Created() override;

private:
    Routine PlasmaBeam();
    Routine DroneSkill(int id, int rank);
    void OnBulletDroneSkill1Collided(Ref<Node> struck, Vec3);
    void ShowSkillShield(bool on);
    void OnPlasmaBeamImpact(Ref<Node> target);
    void OffShieldDroid101();
    void OffShieldDroid103();
    Player_Ingame& Ingame() const;

    Ref<Node> playerAbilityObject;  // the plasma beam
    Running coroutine;              // the running skill
};

}  // namespace orbitfall
