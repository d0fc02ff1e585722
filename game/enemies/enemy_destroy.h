#pragma once

#include <array>
#include <vector>

#include "engine/scene/signal.h"
#include "game/framework/audio_manager.h"

namespace orbitfall {

enum class DestroyType { WhenDie, WhenHit, WhenDone };  // no health left; rammed; at the end of its way

// How an enemy leaves the battle. Without anybody listening to `onDestroyed` it dies without rewards.
class Enemy_Destroy : public Component {
public:
    Signal<> onDestroyed;          // what belongs to its death, for as long as the object lives
    Ref<Node> pointBurst;          // a second place for items
    bool isNoPool = false;         // in matches it is destroyed instead
    float delayDestroy = 0;

    void TellDeathTo(const Call<Ref<Node>>& whoever);  // waits for this one, in this life
    virtual void Destroy(DestroyType type);
    void OnDefeated(bool pool = true);  // declared by a boss's director: no items
    void OnBusrtItems();
    void Pool();
    void DestroyNoEvents();
    bool HasDied() const { return hasDied; }  // it dies once

    void Shown() override;

protected:
    virtual void OnDestroyByZeroHp() { Die(); }

private:
    void Die();
    void Blast();                  // hurts its neighbours, with an ability of the player's
    void TellDeath();
    void Leave();
    void BeginLife();

    Signal<Ref<Node>> onDead;
    Live<Node> life;               // none since the pool had it
    double enabledAt = 0;
    bool hasDied = false;
};

// Waits for an animation first.
class Enemy_DestroyDelayed : public Enemy_Destroy {
public:
    Call<> dieEventDelayStart;
    bool isReady = false;          // set by its owner when the animation is over
    void Destroy(DestroyType type) override;
    void Shown() override;

private:
    Routine DestroyWhenReady(DestroyType type);
    bool isDying = false;
};

// --- what may belong to a death; any number of them on the enemy's node

class Enemy_DeathPart : public Component {
public:
    void Created() override;

protected:
    virtual void OnDestroyed() = 0;
};

class Enemy_EfxDestroyed : public Enemy_DeathPart {
public:
    std::vector<AllClipName> soundDestroy = {AllClipName::Sfx_Destroy1};  // one of them
    std::vector<int> allDestroyEffects;  // one of them; of two mostly the second
    bool pinEfxToParent = true;          // it moves on with the wave
    float volumeSfx = 1;
    bool useRandomeVolume = false;
    Vec2 rdnVolumeSfx{0.4f, 0.8f};
    float poisonRate = 0;                // percent
    int idPoison = 91025;

protected:
    void OnDestroyed() override;

private:
    void PlaceEffect(int id);
};

class Enemy_CameraVibrate : public Enemy_DeathPart {
public:
    int timeVibr = 0;
    float lvVibr = 0;

protected:
    void OnDestroyed() override;
};

// One death in ten throws three bullets.
class Enemy_BurstBulletWhenDie : public Enemy_DeathPart {
public:
    int idFragment = 0;
    float bltDamage = 0, bltChildSpeed = 6, bltChildLifetime = 2;

protected:
    void OnDestroyed() override;
};

// Coins each time another tenth of its health has gone.
class Enemy_DropGold : public Component {
public:
    int burstCoins = 28, totalP = 10, iPlus = 1;
    void Created() override;

private:
    void DropGold(float damage);
};

class Clips;

// Bursts next to the ship.
class Enemy_DestroyAttack : public Component {
public:
    Ref<Clips> anim;               // its clip "Die" calls Attack
    int idFragment = 0, numberFragment = 6;
    float bltDamage = 0, bltChildSpeed = 6, bltChildLifetime = 2;
    Box border{{-10, -20}, {10, 20}};

    void Attack();
    void Shown() override { Start(Approach()); }

private:
    Routine Approach();
};

// --- no battle uses what follows

class Enemy_OffObjectWhenDestroy : public Enemy_DeathPart {
public:
    std::vector<Ref<Node>> offObjects;

protected:
    void OnDestroyed() override;
};

}  // namespace orbitfall
