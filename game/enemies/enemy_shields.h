// Parts of an enemy that take hits without being hurt.
#pragma once

#include <array>
#include <string>

#include "engine/motion/skeleton.h"
#include "game/battle/field/damage.h"
#include "game/enemies/machine_gun_attack.h"

namespace orbitfall {

class Shield_Sub : public Sub_Character {
public:
    Ref<Node> objHit;                 // shown for a second when it is hit
    void SetBoxShield(bool active);   // an ability of the player's keeps it off

    float GetStartHealth() const override { return 0; }
    float GetCurrentHealth() const override { return 0; }
    void GainHealth(float) override {}
    void GainHealth(float, float, float) override {}
    bool IsAlive() const override { return true; }
    void SetDieCallback(const Call<Ref<Node>>&) override {}
    void TakeDamage(const Damager& damager, bool ignoreInvincible) override;
    void Destroyed() override {}

    void Shown() override;
    void Hidden() override { Cancel(&Shield_Sub::HideHitEffect); }

private:
    void HideHitEffect();
    bool isCheckHit = true;
};

// Lowers the shield while it fires.
class OnOffShield_Attack : public Machine_Gun_Attack {
public:
    Own<Node> shieldObject;
    void Shown() override;

protected:
    void OnStartTurnShoot() override;
    void OnEndTurnShoot() override { shieldObject->Show(); }
};

// --- no battle uses what follows

// For the clips of an enemy with two of them.
class Shield_Events : public Component {
public:
    Ref<Shield_Sub> shield1, shield2;
    void ShieldsOn() { ShieldOn1(), ShieldOn2(); }
    void ShieldsOff() { ShieldOff1(), ShieldOff2(); }
    void ShieldOn1() { Set(shield1, true); }
    void ShieldOff1() { Set(shield1, false); }
    void ShieldOn2() { Set(shield2, true); }
    void ShieldOff2() { Set(shield2, false); }

private:
    static void Set(const Ref<Shield_Sub>& shield, bool on) {
        if (shield) shield->SetBoxShield(on);
    }
};

// Lights up pieces of a skeleton for a moment.
class SkeletonFlash : public Component {
public:
    std::vector<std::string> slotNames;
    Ref<Skeleton> skeleton;
    void OnHit();
    void CancelEffect() { Light(0); }
    void Shown() override { CancelEffect(); }

private:
    void Light(float flash);
};

// A limb that cannot be hurt.
class Skeleton_SubObj : public Sub_Character {
public:
    Own<SkeletonFlash> flash;
    float GetStartHealth() const override { return 1; }
    float GetCurrentHealth() const override { return 1; }
    void GainHealth(float) override {}
    void GainHealth(float, float, float) override {}
    bool IsAlive() const override { return true; }
    void SetDieCallback(const Call<Ref<Node>>&) override {}
    void TakeDamage(const Damager&, bool) override { flash->OnHit(); }
    void Destroyed() override {}
};

// The same light for the enemy's own body.
class Enemy_HitSkeletonRenderer : public SkeletonFlash {
public:
    void Created() override;
};

}  // namespace orbitfall
