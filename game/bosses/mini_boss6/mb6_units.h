#pragma once

#include "game/enemies/gun_attack.h"

namespace orbitfall {

// A chick: it stands on its point of the ring, dives at the ship when it is sent, and comes back.
class MB6_ChildDirector : public Component {
public:
    Ref<Node> parentDF;            // its point
    void StartAttackPlayer();
    void StopAttackPlayer();       // home
    void Flee();
    void Late() override;

private:
    Routine ChildAttackPlayer();
    Routine GoHome(float speed);
    Routine RunAway();
    void TurnTo(Vec2 place);
    Running attackCoroutine;
    bool isHome = false;
};

// Wherever an egg of one gun ends, another gun answers; later on the eggs burst.
class MB6_GunBurst : public Component {
public:
    Own<Gun_Attack> gunEvent, gunAction;
    int gunType = 0;               // 0: gunAction answers; else it bursts
    int numberFragment = 8, idFragment = 0;
    float bltSpeed = 4.5f, bulletLifetime = 5, damage = 300;

    void OnChangeGun() { ++gunType; }
    void Created() override { gunEvent->onBulletDestroyed.Add(*this, &MB6_GunBurst::OnEggEnded); }

private:
    void OnEggEnded(Vec3 at);
};

}  // namespace orbitfall
