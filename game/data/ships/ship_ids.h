#pragma once

namespace orbitfall {

struct ShipId {
    enum {
        Kestrel = 10001, Bastion, Picket, Tine, Triad, Reaper, Dirk, Gaff, Wisp, Dial, Mastiff, Petrel,
        Gemini, Brood, Halo, Manta, Mallet, Ember, Diadem, Grouper, Arbalest, Rime, Lantern, Kraken
    };
};
struct DroneId {
    enum { Spike = 20001, Orbit, Pair, Prism, Fan, Keg, Tower, Broom, Claw, Trident, Bloom, Triplet };
};

}  // namespace orbitfall
