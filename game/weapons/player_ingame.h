#pragma once

#include <array>

#include "engine/scene/component.h"

namespace orbitfall {

class Player_Attack;

// What both ships of a battle, their weapons and their abilities share.
class Player_Ingame : public Component {
public:
    Ref<Node> fxSupperPower, empEffect, invisibleShield;  // each may be missing
    Ref<Player_Attack> currentPlayer;                     // the weapon of the ship that is shown
    bool IsBusy = false;                                  // it charges the salvo
    bool skillActived = false;                            // a skill is firing
    double timeToResetSuperPowerUp = 0;
    float superDuration = 6;
    float addPowerPerKill = 0;                            // a share of the wing damage

    static Player_Ingame* Instance();  // of the battle's ship

    // --- the power level, which both ships and the next wave of a boss fight keep
    static int Level();
    static void SetLevel(int level) { lv = level; }
    static void ResetStaticVariables();

    bool IsPowerUp() const { return isSupperPower; }
    void SetIsPowerUp(bool on);
    float timeSuperPowerUp() const;

    bool IsAttacking() const { return isAttacking && !isLockAll; }
    void SetIsAttacking(bool on) { isAttacking = on; }
    bool IsLockAll() const { return isLockAll; }  // an EMP or a time stop silences everything
    void SetIsLockAll(bool on);

    static bool HasOneHitShield();  // takes the start item at the first question
    static void BreakShieldOneHit() { hasOneHitShield = false; }
    static void GiveOneHitShield() { initOneHitShield = hasOneHitShield = true; }

    void ActiveInvisibleShield(bool on = true);
    void DeactiveInvisibleShield() { ActiveInvisibleShield(false); }
    void TakeAbility(int ability, bool isAtStart = false);  // it counts from now on, and may help at once
    void KillEnemy();
    void OnDie();
    void OnReborn();

private:
    Routine HelpAtOnce(int ability, bool isAtStart);

    static inline int lv = -1;  // not read yet
    static inline bool initOneHitShield = false, hasOneHitShield = false;
    bool isSupperPower = false, isAttacking = false, isLockAll = false;
};

}  // namespace orbitfall
