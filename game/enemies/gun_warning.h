#pragma once

#include "engine/draw/sprite.h"
#include "game/enemies/gun_attack.h"

namespace orbitfall {

// A bell: as long as one hangs in the field, all guns wait for its stroke, and fire together.
class Gun_Choir : public Component {
public:
    static bool MayFire();

    float pause = 5, lasts = 28;
    Own<Node> ring;  // grows before each stroke

    void Shown() override;

private:
    Routine Strike();
    static inline Ref<Gun_Choir> instance;
    bool isStriking = false;
};

// Lights up the muzzle before each round of a gun that waits to be let go.
class Gun_Warning : public Component {
public:
    Own<Gun_Attack> gun;
    Own<Sprite> glow;
    float seconds = 0.45f;
    float hesitation = 0.6f;  // before its first round, at most: a swarm does not fire all at once
    bool isCued = false;      // lights up when it is told to, instead of before each round

    void Created() override;
    void Shown() override;
    bool Cue();               // whether it lights up: not without a round, nor below the middle of the field
    bool IsLit() const { return glow->node.IsShown(); }

private:
    void OnRound(bool);
    Routine Warn();
    Routine Light();
    bool IsInReach() const;   // neither out of sight nor too close to the player to dodge
    bool isFirst = true;
};

}  // namespace orbitfall
