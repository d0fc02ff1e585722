// The weapon of a ship: one component on each ship object. This base owns what all 24 share; a ship adds its own way to fire.
#pragma once

#include "game/bullets/bullet.h"

namespace orbitfall {

class Player_Ingame;

struct Barrel {
    Vec3 position{};  // from the ship, before its scale
    float angle = 0;  // added to the ship's heading
};

class Player_Attack : public Component {
public:
    int id = 0;                // of the ship, 10001 to 10024
    bool demo = false;         // a ship shown in the hangar
    bool IsHpBelow30 = false;
    bool IsVictory = false;
    unsigned targetLayer;
    Ref<Node> heading;         // turned the way the ship looks

    Player_Attack();

    // --- damage of one hit
    virtual float GetWingCannonDamage() const = 0;
    virtual float GetWingCannonMaxPowerDamage() const = 0;  // during a super power-up
    virtual float GetMainCannonDamage() const;

    // --- what the battle tells a weapon
    virtual void SetPlayerRank(int newRank);
    virtual void StartAttack(bool isStart) = 0;    // true: the main cannon fires at once
    virtual void StopAttack();
    virtual void SkillOn(bool touchAbility);       // most ships pause for skills
    virtual void SkillOff(bool touchAbility);
    virtual void ResumeAttack() = 0;
    virtual void LevelUp();
    virtual void KillEnemy();
    virtual void SuperPowerUp();
    virtual void OnResetSuperPowerUp() {}
    void UnlockSpecialCannon() { maincannonActived = true; }
    bool IsInvisible() const;                      // hits pass through it
    bool SetInvisible();                           // from rank X, for a moment after a hit
    int Rank() const { return rank; }

    static int maxLv();
    Player_Ingame* playerIngameScript() const;

    void Created() override;
    void Shown() override;
    void Hidden() override;

protected:
    virtual void ReadDatas() {}                    // at the start and with every new rank
    float xDmgByRank() const { return rank >= 6 ? 1.2f : rank == 5 ? 1.1f : 1; }
    static float dmgTechItem0();
    void GetDeviceAddPowerPercent();
    void CheckResetSuperPowerUp();
    bool IsSuperPower() const;
    bool MayFire();                                // now; also ends everything at a victory
    bool IsSalvoDue();                             // of the main cannon, which may fire several shots in a row
    void StartMainCannon(bool atOnce);

    // --- what a hit does; `share` is the part of the full damage
    void WingHit(const Node* struck, float share = 1) const;
    void MainHit(const Node* struck, float share = 1) const { Hurt(struck, share * MainDamage()); }
    float MainDamage() const;                      // of one hit, which may be critical

    float HeadingAngle() const { return heading ? heading->Angle() : node.Angle(); }
    Vec3 MuzzlePosition(const Barrel& barrel) const;

    int rank = 0;
    bool maincannonActived = false, stopAttack = false;
    float addPowerByDevice = 0, addRangeByDevice = 0, addSpeedByDevice = 0, addRateByDevice = 0, addCritByDevice = 0, addPowerPerKill = 0;
    float timeRateMainCannon = 3;

private:
    void ResetInvisible();
    Routine IEInvisible();

    mutable Ref<Player_Ingame> playerIngame;
    double timeInvisible = -1, timeCanInvisible = -1;
    Running invisibleCoroutine;
    double timeToShotMainCannon = 0, timeToShotMainCannonDelay = 0, timeDemo = 0;
    int turnMainCannonCount = 0;
};

}  // namespace orbitfall
