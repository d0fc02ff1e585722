#pragma once

namespace orbitfall {

// Effects that are taken from the pool in more than one place, by their number there.
struct Effect {
    static constexpr int
        Hit = 90003,                                                  // light and a few sparks
        Words = 90016, GoldWords = 90031, BlueWords = 90032,          // rise and fade; their label is to be set
        BoardWords = 90052,                                           // the same in front of boards
        ItemSigns = 90020,                                            // and the number of the start item, from 1
        Shockwave = 90024, SmallShockwave = 99005,                    // wipe out the bullets around
        ShipChange = 90001, ExtraLife = 90066,                        // lights at the player's ship
        SmallBlast = 91001, MiddleBlast = 91002, LargeBlast = 91003,  // as enemies go
        ShipBlast = 91005,
        Burst = 91015, SmallBurst = 91020, Flash = 91104;             // as heavy shots of ships strike
};

}  // namespace orbitfall
