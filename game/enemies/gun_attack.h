#pragma once

#include <vector>

#include "game/bullets/bullet.h"
#include "game/enemies/gun_data.h"
#include "game/framework/audio_manager.h"

namespace orbitfall {

// The ordinary gun of enemies and bosses: shots in magazines, magazines in rounds.
class Gun_Attack : public Component, public IStunnedGun {
public:
    enum class GunType {
        None,
        Auto,     // fires by itself
        Sync,     // says that a round begins, and waits until somebody lets it fire
        Passive,  // only when somebody calls ShootOnBarrel
    };

    // --- how it is made
    Ref<Node> iCanAttackParent;       // fires by itself only while this one may attack
    float timeStart = 1;              // seconds before the first round
    GunType gunType = GunType::None;
    Ref<Node> parentBarrels;          // its children are the barrels; without any it is the barrel
    std::vector<GunData> allGunDatas = {GunData()};
    BulletForceType forceType = BulletForceType::Enemy;
    int bltId = 0;
    float bltSpeed = 0, bltLifetime = 5, bltDamage = 0;
    bool bltPinToMap = false;         // bullets move on with what the gun's parent hangs on
    AllClipName shootAudioClipName = AllClipName::None;

    // --- what others hear
    Signal<bool> startEvent;          // a round that waits to be let go
    Signal<> shotEvent, magStartEvent, magEndedEvent, roundEndedEvent;
    Signal<Vec3> onBulletDestroyed;   // wherever one ended, or hit something
    Signal<Ref<Node>, Vec3> onBulletNormalDestroyed;  // it hit nothing

    void StartSyncAttack(bool infinityRound);  // at once
    void StopSyncAttack() { isReadyToShoot = false; }
    void ReadyToShoot() { isReadyToShoot = true; }
    bool IsWaiting() const { return isRoundStart && !isReadyToShoot; }  // until somebody lets the round go
    void StopAutoAttack() { isAuto = false; }
    void ResumeAutoAttack() { isAuto = true; }
    void ShootOnBarrel(Ref<Node> barrel);
    void ShootDefault() { ShootOnBarrel(FirstBarrel()); }

    void Created() override;
    void Shown() override;
    void Step() override;

protected:
    virtual void Shoot(Ref<Node> barrel);
    void FireFrom(const Node& barrel, int bullet, float heading, Ref<Node> target);
    Ref<Node> Prey() const;           // the ship, for enemies
    virtual void MagEnded();
    virtual void OnBulletNormalDestroyed(Ref<Node> bullet, Vec3 at);
    virtual void OnBulletNormalCollided(Ref<Node> struck, Vec3 at);

    GunData timing;
    Damager bltDamager;
    int countOfBlts = 0;              // of the magazine
    double timeToStart = 0;           // not before

private:
    Ref<Node> FirstBarrel() const;
    int BarrelCount() const { return parentBarrels ? parentBarrels->ChildCount() : 0; }
    void ResetCounts();
    void SyncAttack();
    void AutoAttack();
    void ShootMagazine();
    void ShootNext();
    void PlayShot() const;

    Ref<ICanAttack> iCanAttack;
    double timeToShot = 0, timeToReload = 0, timeToRounds = 0;
    int countOfMags = 0;
    bool infinityRounds = false, isRoundStart = false, isReadyToShoot = false, isAuto = true;
};

}  // namespace orbitfall
