// The small enemies, by their number in the pool. All of them look down the screen, and can be flown along a path or a route of
// points; those marked "stands" belong on the ground or in the wave (PinMap_Spawner). Released without a way, the others sink.
// Small ones fall in passing; a Gunship, Magpie, Cluster or Warden takes as much fire as seventy Nippers, a Queen or Jelly as thirty.
#pragma once

namespace orbitfall {

struct Enemy {
    static constexpr int             // size, speed along a way (units a second); how it shoots
        Nipper = 30001,              // small, 4; one orb straight down, now and then
        Wasp = 30002,                // small, 4.5; pairs of needles at the ship
        Splinter = 30003,            // small, 6.5; never shoots, sometimes bursts into three fangs: for swarms
        Dart = 30004,                // small, 6; two needles the way it flies
        Moth = 30005,                // small, 3.5; leaves slow orbs behind that hang and go out
        Gunship = 30006,             // large, 1.8; a fan of orbs that sweeps from side to side
        Hauler = 30007,              // middle, 2.2; a turret that fires three in a row at the ship
        Lancer = 30008,              // middle, 3; after a long warning four fast needles at the ship
        Prism = 30009,               // middle, 2.6; turns, and sends rings of five stars
        Magpie = 30010,              // middle, 2.8; full of coins, drops fangs while it flees
        Crab = 30011,                // small, 3; a pair to the left and a pair to the right: stay below it
        Beetle = 30012,              // small, 2.8; fans of three orbs
        Cluster = 30013,             // large, 1.6; a spiral of stars
        Warden = 30014,              // large, 1.5; walls of seven with a gap that moves
        Mortar = 30015,              // middle, stands; one large orb at the ship
        Obelisk = 30016,             // middle, stands; rings of eight
        Saw = 30017,                 // small, 5; spins, and throws a turning cross of fangs
        Jelly = 30018,               // large, 1.8; two seekers that follow the ship for a while
        Mine = 30019,                // small, 3; comes near and bursts into six
        Kite = 30020,                // middle, 4; crescents to both sides of the ship
        Spitter = 30021,             // small, 3; fangs that fall faster and faster
        Comet = 30022,               // small, 9; never shoots: dodge it
        Drill = 30023,               // small, 3.5; a rocket straight down
        Ram = 30024,                 // small, 3.6; has no gun, but runs into whoever is in its way
        Bulwark = 30025,             // middle, 2; its shield is down only while it fires fans of three
        Queen = 30027,               // large, 1.6; fans of five at the ship, and two seekers
        Marshal = 30039,             // large, 1.8; leads the packs that branch stages hunt: fans of three, and rockets
        Pod = 30029,                 // small, stands; one slow orb after the other
        Grub = 34001, Chip = 34003,  // tiny, 4; what larger ones drop: an orb each
        SupplyCarrier = 38002;       // no enemy: sinks, and waits for the ship to stay beside it
};

// Each comes in by itself and says when it is beaten.
struct BossId {
    static constexpr int MiniBoss8 = 37008, Boss1 = 39001, Boss10 = 39010;
};

}  // namespace orbitfall
