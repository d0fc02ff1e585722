// What stands beside a gun and ties it to the clips of its enemy. Clips call Ready, Shoot and EndShoot.
#pragma once

#include "engine/motion/clips.h"
#include "game/enemies/gun_attack.h"

namespace orbitfall {

class Gun_Companion : public Component {
public:
    Ref<Gun_Attack> attackScript;            // none: the one on its own node
    Signal<> startShootEvent, stopShootEvent;
    void Created() override;                 // it listens for as long as the object lives

protected:
    virtual void Subscribe() = 0;
    void TellStart() { startShootEvent(); }
    void TellStop() { stopShootEvent(); }
};

// Tells when a magazine begins and when a round is over.
class Enemy_Attack_Event : public Gun_Companion {
protected:
    void Subscribe() override;
};

// Fires one group of barrels after the other, for a gun that does nothing by itself.
class Enemy_Passive_Attack : public Gun_Companion {
public:
    std::vector<Ref<Node>> allBarrels;       // the groups; their children are the barrels
    void StartShoot() { startShootEvent(); }
    void Shoot();
    void EndShoot();

protected:
    void Subscribe() override {}

private:
    int countBarrel = 0;                     // the next group
};

// Lets a round go as soon as it is announced, and moves along with each magazine.
class Enemy_Sync_Attack : public Gun_Companion {
public:
    void Ready() { Play("Shoot"); }
    virtual void Shoot() { attackScript->ReadyToShoot(); }
    void EndShoot() { TellStop(); }

protected:
    void Subscribe() override;
    void Play(std::string_view clip);

private:
    void OnMagazine();
};

// Plays "Attack" first; that clip lets the gun go, and others with it. Each shot plays "Shoot".
class Enemy_Sync_Attack2 : public Enemy_Sync_Attack {
public:
    std::vector<Ref<Gun_Attack>> attackFollowerScripts;
    void Shoot() override;

protected:
    void Subscribe() override;

private:
    void OnRound() { Play("Attack"); }
    void OnShot();
};

// Bullets of the gun beside it burst where they end without a hit.
class Bullet_Attack : public Component {
public:
    int idBullet = 0, numberFragment = 0;
    float damage = 0, angleStart = 0, angleStep = 0;  // counted from the way the bullet flew
    unsigned targetLayer = 0;
    void Shown() override;

protected:
    virtual void OnBulletNormalDestroyed(Ref<Node> bullet, Vec3 at);
    virtual void OnBulletCollided(Ref<Node> struck, Vec3 at);

private:
    Damager bltDamager;
};

}  // namespace orbitfall
