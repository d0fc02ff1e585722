#pragma once

#include "engine/draw/particles.h"
#include "game/battle/field/damage.h"
#include "game/framework/base/events.h"

namespace orbitfall {

class Player_Ingame;

// A second finger charges rockets; lifting it lets them go.
class Player_TouchAbility : public Component {
public:
    Own<Node> parentRocketBarrels;  // groups of muzzles; the longer the charge, the more of them light up
    Ref<Particles> ps_EnergyCharging;

    void Created() override;
    void Started() override;
    void Step() override;
    void Frame() override;

private:
    void OnHold(IntAndFloat touches);
    void SetTouches(int count);
    void StartSkill();
    void BurstSkill();
    void EndCharge();
    void ReCharge();
    void ShowBarrels(int count);
    Routine Salvo(int groups);
    void OnRocketCollided(Ref<Node> struck, Vec3);

    static constexpr int numberRocket = 5;  // groups of a full charge
    static constexpr float delayBurst = 0.5f, rocketDamage = 2200;
    Ref<Player_Ingame> playerIngameScript;
    int countTouchOld = 0, countRocket = 0, maxRocket = 0;
    double timeStartCharge = 0;
    bool isCharging = false;
};

}  // namespace orbitfall
