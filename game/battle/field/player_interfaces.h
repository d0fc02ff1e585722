// How the battle talks to the player's ship. Everybody finds them on the ship's root, or above whatever part they hold.
#pragma once

#include "engine/scene/signal.h"
#include "game/battle/field/gp_states.h"

namespace orbitfall {

class IPlayer {
public:
    virtual ~IPlayer() = default;
    virtual void SetVictory() = 0;      // no hit counts any more
    virtual void SetMoveVictory() = 0;  // weapons and drones stop
};

class IPlayerAnimation {
public:
    virtual ~IPlayerAnimation() = default;
    virtual void SetStateAnimationPlayer(StateAnimationPlayer state, float timescale) = 0;
};

class IPlayerTypes {
public:
    virtual ~IPlayerTypes() = default;
    virtual void ChangePlayerTypes(const Call<>& transformed) = 0;  // told when the other ship has taken over
};

class IPlayerStartup {
public:
    virtual ~IPlayerStartup() = default;
    virtual void Startup() = 0;
};

class IPlayerSkill {
public:
    virtual ~IPlayerSkill() = default;
    virtual void UsePlayerSkill() = 0;
    virtual void UseDroneSkill(int indexSlot) = 0;
    virtual void UnlockSpecialCannon() = 0;
};

}  // namespace orbitfall
