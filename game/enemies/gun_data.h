#pragma once

#include <span>

namespace orbitfall {

// The rhythm of a gun: one entry serves all difficulty modes, three serve one each.
struct GunData {
    int countShots = 0;      // of a magazine, all from the first barrel; 0: one from each barrel
    float timeShot = 0;      // seconds between the shots of a magazine; 0: all at once
    float timeReload = 0.5f; // from one magazine to the next
    float timeRounds = 2;    // from one round to the next
    int countMags = 6;       // in a round; 0: it never ends

    static GunData Of(std::span<const GunData> all);  // for this battle, slowed down by the player's ability
};

// Guns that a stun silences.
class IStunnedGun {
public:
    virtual ~IStunnedGun() = default;
    bool isStunned = false;
};

}  // namespace orbitfall
