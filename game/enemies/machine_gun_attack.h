// Guns that fire all barrels together or one after the other, so many times a turn, and then rest.
#pragma once

#include <vector>

#include "game/bullets/bullet.h"
#include "game/enemies/gun_data.h"
#include "game/framework/audio_manager.h"

namespace orbitfall {

class Turn_Gun : public Component {
public:
    // --- how it is made
    Ref<Node> parentBarrels;
    bool isAttack = false;
    bool bltPinMap = false;           // bullets move on with what the gun's parent hangs on
    float shotRate = 0.5f;            // seconds from one volley or sweep to the next
    float bRate = 0;                  // between the barrels of a sweep; 0: volleys
    float turnRate = 3;               // of rest after a turn
    int turnNumber = 0;               // volleys or sweeps in a turn; 0: no rest
    float bltSpeed = 0;
    int idBlt = 0;
    float bulletLifetime = 5;
    bool fixedAngle = false;
    float angleFixed = -90;
    bool isReverse = false;           // sweeps go back the way they came; at least three barrels
    float deltaAngle = 0;             // scatter of a sweep's shots
    float damage = 0;
    AllClipName shootAudioClipName = AllClipName::None;

    Signal<Ref<Node>, Vec3> eventBulletDestroyed;  // one that hit nothing

    void Shooting();                  // one volley
    void Shown() override;
    void Step() override;

protected:
    virtual bool MayShoot() { return isAttack; }
    virtual void OnStartTurnShoot() {}
    virtual void OnEndTurnShoot() {}
    Ref<Node> target;                 // for the bullets
    double timeToShot = 0;

private:
    void Sweep();
    void CountTurn();
    void FireFrom(const Node& barrel, float scatter);
    void OnBulletNormalDestroyed(Ref<Node> bullet, Vec3 at) { eventBulletDestroyed(bullet, at); }

    double timeToTurn = 0, timeToBarrelShot = 0;
    int countTurn = 0, bCount = 0;
    bool inverse = false, isTurnStarted = false;
    float scaledDamage = 0;
};

class Machine_Gun_Attack : public Turn_Gun, public IStunnedGun {
public:
    enum class TypeDelay { Border, Timer };  // inside its border only; or wherever it is
    float delayShoot = 1;
    TypeDelay typeDelay = TypeDelay::Border;
    std::vector<GunData> allGunDatas; // times a shot, a magazine, a round: bRate, shotRate, turnRate; magazines: turnNumber
    Box border{{-5.4f, -9.6f}, {5.4f, 9.6f}};
    Signal<> eventStart, eventEnded;  // of a turn

    bool IsOutScreen() const;
    void Shown() override;

protected:
    bool MayShoot() override;
    void OnStartTurnShoot() override { eventStart(); }
    void OnEndTurnShoot() override { eventEnded(); }
};

// --- no battle uses what follows

class Enemy_Laser_Gun : public Turn_Gun {};

class Enemy_Rocket_Attack : public Turn_Gun, public IStunnedGun {
public:
    float timeDelay = 3;
    void Shown() override;

protected:
    bool MayShoot() override;

private:
    double timeDelayed = 0;
};

// The bullets of the machine gun beside it burst where they end.
class Burst_Fragments : public Component {
public:
    int idFragment = 0, numberFragment = 6;
    float damage = 0, bltSpeed = 0, bulletLifetime = 5;
    void Created() override;

private:
    void Burst(Ref<Node> bullet, Vec3 at);
};

}  // namespace orbitfall
