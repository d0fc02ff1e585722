#pragma once

#include "engine/draw/particles.h"
#include "game/weapons/player_attack.h"

namespace orbitfall {

class AudioSource;

// A flame that follows the nearest enemy and sets it on fire, and slow heavy shots.
class Player_Attack_2 : public Player_Attack {
public:
    Own<Node> parentRotate;         // the nozzle
    Own<Particles> flameParticles;
    float lerpAngle = 8;

    float GetWingCannonDamage() const override;
    float GetWingCannonMaxPowerDamage() const override { return GetWingCannonDamage() * 2; }
    void StartAttack(bool isStart) override;
    void StopAttack() override;
    void SkillOn(bool touchAbility) override;
    void SkillOff(bool touchAbility) override;
    void ResumeAttack() override;
    void LevelUp() override;
    void SuperPowerUp() override;
    void OnResetSuperPowerUp() override { SetFlame(); }
    void Created() override;
    void Shown() override;
    void Frame() override;

protected:
    void ReadDatas() override;

private:
    void SetFlame();
    void Aim();
    void Burn(const Node* struck, float damage) const;
    void BurnAndHit(const Ref<Node>& struck, float share) const;
    void OnParticleCollision(Ref<Node> struck) { BurnAndHit(struck, 1); }
    void OnParticleCollision2(Ref<Node> near) { BurnAndHit(near, 0.3f); }
    void OnBulletMainCannonCollided(Ref<Node> struck, Vec3);
    void StopSound();

    float radiusCheck = 0, checkRange = 0;
    double timeToShot = 0;
    Ref<AudioSource> sfxFire;
};

}  // namespace orbitfall
