#pragma once

#include "engine/draw/sprite.h"
#include "game/enemies/gun_attack.h"

namespace orbitfall {

// Lights up the muzzle before each round of a gun that waits to be let go.
class Gun_Warning : public Component {
public:
    Own<Gun_Attack> gun;
    Own<Sprite> glow;
    float seconds = 0.45f;
    float hesitation = 0.6f;  // before its first round, at most: a swarm does not fire all at once

    void Created() override;
    void Shown() override;

private:
    void OnRound(bool) { Start(Warn()); }
    Routine Warn();
    bool IsInReach() const;   // neither out of sight nor too close to the player to dodge
    bool isFirst = true;
};

}  // namespace orbitfall
