// Every kind of enemy, one a line: its name, its number in the pool, its health (0: the template knows), its size, what else is special
// about it (EnemyKind::Trait), and the coins that it always leaves. Whoever includes this says what a KIND is.
//
// Behind them stand the speed along a way, in units a second, and how it fights. All look down the screen, and can be flown along a path
// or a route of points; those that stand belong on the ground or in the wave (PinMap_Spawner). Released without a way, the others sink.

KIND(Nipper, 30001, 1000, Small)                                     // 4; one orb straight down, now and then
KIND(Wasp, 30002, 6800, Small)                                       // 4.5; pairs of needles at the ship
KIND(Splinter, 30003, 650, Small)                                    // 6.5; never shoots, sometimes bursts into three fangs: for swarms
KIND(Dart, 30004, 4200, Small)                                       // 6; two needles the way it flies
KIND(Moth, 30005, 4200, Small)                                       // 3.5; leaves slow orbs behind that hang and go out
KIND(Gunship, 30006, 75000, Large, Precious)                         // 1.8; a fan of orbs that sweeps from side to side
KIND(Hauler, 30007, 14200, Middle, Precious)                         // 2.2; a turret that fires three in a row at the ship
KIND(Lancer, 30008, 12000, Middle)                                   // 3; after a long warning four fast needles at the ship
KIND(Prism, 30009, 9000, Middle, Unhunted | Uncounted)               // 2.6; turns, and sends rings of five stars
KIND(Magpie, 30010, 68888, Middle, 0, 200)                           // 2.8; full of coins, drops fangs while it flees
KIND(Crab, 30011, 4800, Small)                                       // 3; a pair to the left and a pair to the right: stay below it
KIND(Beetle, 30012, 5800, Small)                                     // 2.8; fans of three orbs
KIND(Cluster, 30013, 68000, Large, Precious)                         // 1.6; a spiral of stars
KIND(Warden, 30014, 88800, Large, Precious)                          // 1.5; walls of seven with a gap that moves
KIND(Mortar, 30015, 19800, Middle, Post)                             // stands; one large orb at the ship
KIND(Obelisk, 30016, 19800, Middle, Post)                            // stands; rings of eight
KIND(Saw, 30017, 2400, Small)                                        // 5; spins, and throws a turning cross of fangs
KIND(Jelly, 30018, 32000, Large, Precious)                           // 1.8; two seekers that follow the ship for a while
KIND(Mine, 30019, 2400, Small)                                       // 3; comes near and bursts into six
KIND(Kite, 30020, 9000, Middle)                                      // 4; crescents to both sides of the ship
KIND(Spitter, 30021, 6800, Small)                                    // 3; fangs that fall faster and faster
KIND(Comet, 30022, 1500, Small)                                      // 9; never shoots: dodge it
KIND(Drill, 30023, 5000, Small)                                      // 3.5; a rocket straight down
KIND(Ram, 30024, 1500, Small)                                        // 3.6; has no gun, but runs into whoever is in its way
KIND(Bulwark, 30025, 15000, Middle)                                  // 2; its shield is down only while it fires fans of three
KIND(Queen, 30027, 35000, Large, Precious)                           // 1.6; fans of five at the ship, and two seekers
KIND(Pod, 30029, 5000, Small, Post)                                  // stands; one slow orb after the other
KIND(Marshal, 30039, 300000, Large, Uncounted | Elite | Precious)    // 1.8; leads the packs that branch stages hunt: fans of three, and rockets

KIND(Grub, 34001, 2500, Small)                                       // 4; what larger ones drop: an orb
KIND(Chip, 34003, 4000, Small)                                       // 4; the same, aimed

KIND(SupplyCarrier, 38002, 0, Small, Stands | Unhunted | Uncounted)  // no enemy: sinks, and waits for the ship to stay beside it

// Each comes in by itself and says when it is beaten.
KIND(MiniBoss8, 37008, 0, Large)
KIND(Boss1, 39001, 0, Large, 0, 200)
KIND(Boss10, 39010, 0, Large)
