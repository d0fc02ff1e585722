#include "game/data/waves/wave_rows.h"

#include <map>

#include "game/data/enemies/enemy_ids.h"
#include "game/data/waves/boss_waves.h"
#include "game/data/waves/campaign_waves.h"
#include "game/framework/base/unique.h"

namespace orbitfall {

// --- who comes, second by second

namespace WaveTables {
using enum Figure;
using enum Side;
using E = Enemy;
constexpr bool Item = true;

// Stage 1: chains that are easy to follow, one after the other.
static constexpr Release wave25[] = {
    {0.3f, Snake, E::Nipper, 10, Left, 0.4f},
    {2.5f, Snake, E::Nipper, 10, Right, 0.4f},
    {6, Loop, E::Nipper, 8, Both, 0.4f},
    {7.5f, Arrow, E::Nipper, 9},
    {9, Perch, E::Hauler, 1, Both},
    {12, Wedge, E::Splinter, 7, Left, 1.3f},
    {13.5f, Column, E::Nipper, 7, Both},
    {17, Arch, E::Nipper, 10, Left, 0.35f},
    {18, Arch, E::Nipper, 10, Right, 0.35f, 0, Item},
    {19.5f, Halo, E::Splinter, 10},
    {21, Perch, E::Hauler, 1, Both},
    {24, Wedge, E::Nipper, 9, Left, 1.1f},
    {26, Perch, E::Wasp, 3, Both, 0.8f},
};

// Stage 2: formations, wing by wing.
static constexpr Release wave164[] = {
    {0.3f, Wedge, E::Nipper, 7, Left, 1.4f},
    {2, Wedge, E::Nipper, 5, Both, 1, -2.8f},
    {5.5f, Line, E::Crab, 5, Left, 2},
    {7, Arrow, E::Nipper, 11},
    {8, Slant, E::Splinter, 6, Both, 1.1f, -1.6f},
    {10, Perch, E::Wasp, 3, Both, 0.7f},
    {12, Brick, E::Crab, 10},
    {14, Line, E::Nipper, 8, Left, 1.3f},
    {15, Line, E::Beetle, 4, Left, 2.4f},
    {16, Line, E::Nipper, 8, Left, 1.3f},
    {17, Perch, E::Hauler, 1, Both},
    {20, Wedge, E::Wasp, 5, Left, 1.9f},
    {21, Halo, E::Splinter, 14},
    {22, Wedge, E::Nipper, 5, Both, 1, -2.8f},
    {25, Slant, E::Dart, 5, Both, 1.2f, -2.2f},
    {28, Guard, E::Hauler, 3, Left, 3.2f, 0, Item},
    {29, Arrow, E::Wasp, 11},
    {30, Line, E::Nipper, 9, Left, 1.15f},
    {31.2f, Line, E::Nipper, 8, Left, 1.15f},
    {33, Perch, E::Hauler, 2, Both, 1.5f},
    {34, Wedge, E::Wasp, 5, Left, 1.8f},
    {36, Slant, E::Splinter, 7, Both, 1, -2},
    {38, Guard, E::Gunship, 1},
    {39, Wedge, E::Nipper, 9, Left, 1.1f},
};

// Stage 3: columns along the sides push the ship into the middle, where the next ones come.
static constexpr Release wave113[] = {
    {0.3f, Column, E::Nipper, 10, Left, 0.4f},
    {2.5f, Column, E::Nipper, 10, Right, 0.4f},
    {3.5f, Jaws, E::Nipper, 12},
    {5, Column, E::Crab, 4, Both, 0.9f, 0.6f},
    {7, Perch, E::Wasp, 2, Both, 0.8f},
    {9, Brick, E::Splinter, 14},
    {10, Stairs, E::Splinter, 12, Left, 0.25f},
    {11.5f, Stairs, E::Splinter, 12, Right, 0.25f},
    {14, Line, E::Beetle, 4, Left, 2.4f},
    {15.5f, Jaws, E::Crab, 10},
    {16, Perch, E::Hauler, 1, Both},
    {17, Column, E::Nipper, 9, Both, 0.4f, 0.8f},
    {18, Column, E::Dart, 5, Both, 0.5f, 2.4f},
    {21, Guard, E::Lancer, 2, Left, 4.2f, 0, Item},
    {22.5f, Wings, E::Splinter, 12},
    {24, Stairs, E::Wasp, 6, Left, 0.5f},
    {26, Column, E::Nipper, 8, Both, 0.4f},
};
static constexpr Release wave5[] = {
    {0.3f, Hook, E::Nipper, 10, Left, 0.4f},
    {2, Hook, E::Nipper, 10, Right, 0.4f},
    {3.5f, Wings, E::Splinter, 12},
    {5.5f, Fountain, E::Wasp, 4, Both, 0.6f},
    {7, Perch, E::Hauler, 1, Both},
    {8, Jaws, E::Nipper, 12},
    {9, Column, E::Crab, 4, Both, 0.8f, 0.4f},
    {10, Snake, E::Splinter, 14, Left, 0.24f},
    {13, Guard, E::Hauler, 2, Left, 4.6f, 0, Item},
    {15, Hook, E::Dart, 6, Both},
    {16.5f, Brick, E::Crab, 11},
    {18, Fountain, E::Nipper, 9, Both, 0.35f},
    {20, Perch, E::Beetle, 2, Both, 1},
    {21.5f, Jaws, E::Splinter, 12},
    {23, Guard, E::Gunship, 1},
    {24, Column, E::Wasp, 5, Both, 0.6f},
    {27, Snake, E::Splinter, 14, Right, 0.24f},
};

// Stage 4: circles that close.
static constexpr Release wave2[] = {
    {0.3f, Ring, E::Nipper, 14, Left, 0.4f},
    {3, Perch, E::Wasp, 2, Both, 0.8f},
    {5, Halo, E::Splinter, 14},
    {7, Loop, E::Nipper, 9, Both, 0.4f},
    {9, Perch, E::Hauler, 2, Both, 1.5f},
    {10, Ring, E::Splinter, 16, Right, 0.24f},
    {11.5f, Halo, E::Nipper, 14},
    {13, Line, E::Moth, 4, Left, 2.4f},
    {16, Spiral, E::Nipper, 9, Both, 0.4f},
    {18, Guard, E::Prism, 2, Left, 4.6f, 0, Item},
    {20, Saltire, E::Splinter, 13},
    {21, Ring, E::Saw, 7, Left, 0.6f},
    {22, Perch, E::Hauler, 1, Both},
    {24, Loop, E::Wasp, 5, Both, 0.55f},
    {25.5f, Halo, E::Nipper, 14},
    {27, Ring, E::Nipper, 12, Right, 0.35f},
};
static constexpr Release wave161[] = {
    {0.3f, Eight, E::Nipper, 9, Both, 0.4f},
    {3, Halo, E::Nipper, 14},
    {5, Spiral, E::Wasp, 6, Left, 0.5f},
    {6.5f, Spiral, E::Wasp, 6, Right, 0.5f},
    {8.5f, Saltire, E::Splinter, 13},
    {10, Ring, E::Splinter, 12, Both, 0.27f},
    {13, Guard, E::Prism, 1},
    {14, Perch, E::Hauler, 2, Both, 1.5f},
    {16, Halo, E::Crab, 12},
    {18, Loop, E::Saw, 5, Both, 0.6f},
    {19, Perch, E::Hauler, 1, Both},
    {21, Guard, E::Cluster, 1, Left, 1, 0, Item},
    {23, Ring, E::Nipper, 12, Both, 0.38f},
    {25.5f, Halo, E::Splinter, 16},
    {28, Eight, E::Dart, 6, Both, 0.4f},
};

// Stage 5: the first big ones, with an escort.
static constexpr Release wave95[] = {
    {0.3f, Snake, E::Nipper, 12, Left, 0.35f},
    {2, Guard, E::Gunship, 1},
    {3.5f, Arrow, E::Nipper, 14},
    {5, Arch, E::Splinter, 12, Both, 0.25f},
    {7, Brick, E::Splinter, 14},
    {8, Perch, E::Wasp, 3, Both, 0.7f},
    {12, Wedge, E::Nipper, 9, Left, 1.1f},
    {13, Crown, E::Nipper, 14},
    {14, Guard, E::Hauler, 2, Left, 5},
    {15, Loop, E::Crab, 5, Both, 0.7f},
    {17.5f, Arrow, E::Splinter, 14},
    {19, Guard, E::Gunship, 2, Left, 4.8f, 0, Item},
    {21, Snake, E::Dart, 9, Right, 0.35f},
    {23, Brick, E::Wasp, 10},
    {24, Watch, E::Lancer, 1, Both},
    {27, Arch, E::Nipper, 10, Both, 0.35f},
};
static constexpr Release wave11[] = {
    {0.3f, Guard, E::Jelly, 1},
    {1.5f, Loop, E::Nipper, 9, Both, 0.4f},
    {3, Brick, E::Splinter, 14},
    {5, Line, E::Crab, 5, Left, 2},
    {7, Crown, E::Nipper, 14},
    {8, Guard, E::Gunship, 1},
    {9, Column, E::Dart, 7, Both, 0.45f, 0.3f},
    {11.5f, Arrow, E::Splinter, 14},
    {13, Perch, E::Wasp, 4, Both, 0.6f},
    {16, Guard, E::Jelly, 2, Left, 4.8f, 0, Item},
    {18, Loop, E::Splinter, 12, Both, 0.25f},
    {20, Halo, E::Nipper, 14},
    {22, Guard, E::Hauler, 3, Left, 3.2f},
    {24, Teeth, E::Splinter, 13},
    {25, Arch, E::Wasp, 7, Left, 0.4f},
    {26, Wedge, E::Nipper, 9, Left, 1.1f},
};

// Stage 6: the ground shoots, too.
static constexpr Release wave1[] = {
    {0.3f, Ground, E::Mortar, 1, Both, 1, 3.4f},
    {1, Wedge, E::Nipper, 9, Left, 1.1f},
    {2.5f, Roof, E::Splinter, 13},
    {4, Ground, E::Pod, 4, Left, 2.4f, -3.6f},
    {5, Arch, E::Wasp, 6, Left, 0.5f},
    {6.5f, Brick, E::Nipper, 14},
    {8, Ground, E::Obelisk, 2, Left, 4, -2},
    {9, Column, E::Nipper, 10, Both, 0.38f},
    {11.5f, Teeth, E::Splinter, 13},
    {13, Ground, E::Mortar, 2, Both, 1.6f, 2},
    {14, Snake, E::Splinter, 15, Left, 0.23f},
    {16, Arrow, E::Nipper, 14},
    {17, Guard, E::Hauler, 2, Left, 4.6f, 0, Item},
    {19, Ground, E::Pod, 4, Left, 2.4f, -3.6f},
    {20, Loop, E::Wasp, 4, Both, 0.6f},
    {22, Roof, E::Splinter, 15},
    {24, Ground, E::Obelisk, 1, Both, 1, 3},
    {25, Line, E::Beetle, 5, Left, 2},
    {27, Snake, E::Nipper, 12, Right, 0.35f},
};
static constexpr Release wave3[] = {
    {0.3f, Ground, E::Obelisk, 1, Both, 1, 3.6f},
    {1.5f, Loop, E::Nipper, 9, Both, 0.4f},
    {3.5f, Teeth, E::Splinter, 13},
    {5, Guard, E::Bulwark, 2, Left, 4.4f},
    {6, Ground, E::Pod, 2, Both, 1.5f, 2.4f},
    {8, Roof, E::Nipper, 13},
    {10, Stairs, E::Wasp, 5, Left, 0.6f},
    {11, Stairs, E::Dart, 8, Right, 0.4f},
    {13, Brick, E::Splinter, 14},
    {14, Ground, E::Mortar, 3, Left, 3.2f, -3.2f},
    {16, Guard, E::Gunship, 1, Left, 1, 0, Item},
    {19, Fountain, E::Nipper, 10, Both, 0.35f},
    {20.5f, Arrow, E::Nipper, 14},
    {22, Ground, E::Obelisk, 2, Left, 5, -2.5f},
    {23, Perch, E::Wasp, 3, Both, 0.7f},
    {25, Crown, E::Splinter, 14},
    {27, Stairs, E::Splinter, 14, Both, 0.23f},
};
static constexpr Release wave10[] = {
    {0.3f, Ground, E::Mortar, 1, Both, 1, 3.8f},
    {1, Guard, E::Gunship, 2, Left, 4.8f},
    {3, Brick, E::Nipper, 14},
    {5, Slant, E::Splinter, 7, Both, 1, -2},
    {7, Ground, E::Obelisk, 2, Left, 4.4f, -2.2f},
    {8, Teeth, E::Splinter, 13},
    {9, Hook, E::Wasp, 4, Both, 0.65f},
    {11.5f, Roof, E::Nipper, 14},
    {13, Ground, E::Pod, 4, Left, 2.4f, -3.6f},
    {14, Ring, E::Saw, 8, Left, 0.55f},
    {16.5f, Crown, E::Splinter, 14},
    {18, Guard, E::Prism, 2, Left, 4.6f, 0, Item},
    {19, Ground, E::Mortar, 2, Both, 1.6f, 2},
    {21, Arrow, E::Nipper, 14},
    {22, Hook, E::Nipper, 12, Both, 0.35f},
    {25, Guard, E::Cluster, 1},
    {26, Perch, E::Wasp, 3, Both, 0.7f},
};

// Stage 7: crossfire from both sides.
static constexpr Release wave92[] = {
    {0.3f, Crossing, E::Nipper, 10, Both, 0.36f},
    {1.5f, Jaws, E::Splinter, 12},
    {3, Slash, E::Dart, 8, Left, 0.38f},
    {4.5f, Slash, E::Dart, 8, Right, 0.38f},
    {5, Perch, E::Lancer, 1, Both},
    {6.5f, Gate, E::Nipper, 12},
    {8, Watch, E::Kite, 2, Both, 1.2f},
    {11, Crossing, E::Wasp, 4, Both, 0.6f},
    {12.5f, Jaws, E::Splinter, 12},
    {14, Guard, E::Lancer, 2, Left, 4.8f, 0, Item},
    {15, Perch, E::Lancer, 1, Both},
    {16, Slash, E::Splinter, 13, Both, 0.23f},
    {18, Wings, E::Nipper, 12},
    {19, Perch, E::Beetle, 3, Both, 0.9f},
    {22, Crossing, E::Crab, 5, Both, 0.7f},
    {22, Perch, E::Lancer, 1, Both},
    {23, Hourglass, E::Splinter, 14},
    {24, Guard, E::Gunship, 2, Left, 5},
    {26, Arch, E::Nipper, 10, Both, 0.35f},
};
static constexpr Release wave96[] = {
    {0.3f, Watch, E::Kite, 2, Both, 1.2f},
    {1.5f, Wedge, E::Nipper, 9, Left, 1.1f},
    {3, Gate, E::Splinter, 14},
    {5, Crossing, E::Crab, 5, Both, 0.7f},
    {5, Perch, E::Lancer, 1, Both},
    {7, Jaws, E::Nipper, 12},
    {8, Guard, E::Queen, 1, Left, 1, 0, Item},
    {10, Slash, E::Dart, 7, Both, 0.42f},
    {12, Wings, E::Splinter, 12},
    {14, Eight, E::Wasp, 4, Both, 0.65f},
    {15, Perch, E::Lancer, 1, Both},
    {16.5f, Saltire, E::Nipper, 13},
    {18, Crossing, E::Splinter, 14, Both, 0.23f},
    {20, Guard, E::Lancer, 3, Left, 3.4f},
    {21.5f, Jaws, E::Splinter, 12},
    {22, Perch, E::Lancer, 1, Both},
    {23, Watch, E::Kite, 2, Both, 1.2f},
    {25, Guard, E::Queen, 1},
    {27, Crossing, E::Nipper, 12, Both, 0.33f},
};

// Stage 8: speed.
static constexpr Release wave4[] = {
    {0.3f, Column, E::Comet, 5, Both, 0.45f, 0.5f},
    {1, Crown, E::Splinter, 14},
    {2, Perch, E::Kite, 2, Both, 1.1f},
    {3, Line, E::Comet, 5, Left, 2},
    {5, Snake, E::Dart, 12, Left, 0.32f},
    {6.5f, Hourglass, E::Nipper, 14},
    {8, Slant, E::Comet, 4, Both, 1.3f, -2.4f},
    {9, Perch, E::Kite, 2, Both, 1.1f},
    {11, Guard, E::Gunship, 1},
    {12, Loop, E::Saw, 7, Both, 0.5f},
    {13.5f, Arrow, E::Splinter, 14},
    {16, Stairs, E::Splinter, 16, Both, 0.22f},
    {17, Watch, E::Lancer, 1, Both},
    {18, Crown, E::Nipper, 14},
    {18.5f, Perch, E::Hauler, 1, Both},
    {19, Wedge, E::Comet, 7, Left, 1.5f},
    {20, Guard, E::Lancer, 3, Left, 3.4f, 0, Item},
    {22, Brick, E::Splinter, 14},
    {23, Slash, E::Dart, 10, Both, 0.3f},
    {24, Perch, E::Kite, 2, Both, 1.1f},
    {26, Line, E::Comet, 5, Left, 2},
    {27, Line, E::Comet, 4, Left, 2},
    {28, Line, E::Comet, 5, Left, 2},
};
static constexpr Release wave15[] = {
    {0.3f, Slash, E::Dart, 10, Both, 0.3f},
    {2, Crown, E::Nipper, 14},
    {4, Line, E::Comet, 5, Left, 2.1f},
    {5, Line, E::Comet, 4, Left, 2.1f},
    {6, Hook, E::Saw, 6, Both, 0.5f},
    {7, Guard, E::Lancer, 2, Left, 4.2f},
    {8, Crossing, E::Wasp, 4, Both, 0.6f},
    {8.5f, Hourglass, E::Splinter, 14},
    {10, Guard, E::Cluster, 2, Left, 4.8f, 0, Item},
    {11, Perch, E::Hauler, 1, Both},
    {12.5f, Brick, E::Nipper, 14},
    {13, Column, E::Comet, 6, Both, 0.5f, 0.6f},
    {15, Perch, E::Kite, 2, Both, 1.1f},
    {18, Ring, E::Dart, 14, Right, 0.26f},
    {18, Crown, E::Splinter, 14},
    {19, Perch, E::Hauler, 1, Both},
    {21, Snake, E::Splinter, 18, Both, 0.2f},
    {23, Arrow, E::Nipper, 14},
    {24, Guard, E::Lancer, 2, Left, 4.6f},
    {27, Wedge, E::Comet, 9, Left, 1.2f},
};

// Stage 9: a siege. Walls and shields come slowly, and stay.
static constexpr Release wave13[] = {
    {0.3f, Guard, E::Bulwark, 2, Left, 4.4f},
    {1, Guard, E::Warden, 1},
    {2.5f, Lanes, E::Splinter, 14},
    {4, Arch, E::Nipper, 11, Both, 0.33f},
    {6, Wedge, E::Splinter, 9, Left, 1.1f},
    {7, Brick, E::Nipper, 14},
    {8, Column, E::Drill, 5, Both, 0.8f},
    {11, Ground, E::Obelisk, 2, Left, 5, -2.5f},
    {12, Guard, E::Gunship, 2, Left, 4.8f, 0, Item},
    {13, Lanes, E::Splinter, 14},
    {15, Loop, E::Wasp, 4, Both, 0.7f},
    {19, Guard, E::Warden, 2, Left, 4.6f},
    {19, Roof, E::Nipper, 14},
    {21, Perch, E::Wasp, 2, Both, 0.8f},
    {25, Guard, E::Bulwark, 2, Left, 4.4f},
    {25, Lanes, E::Splinter, 14},
    {26, Column, E::Drill, 5, Both, 0.8f},
};
static constexpr Release wave6[] = {
    {0.3f, Ground, E::Mortar, 1, Both, 1, 3},
    {1, Guard, E::Queen, 1},
    {3, Roof, E::Nipper, 14},
    {4, Line, E::Beetle, 4, Left, 2.4f},
    {8, Watch, E::Hauler, 1, Both},
    {8, Lanes, E::Splinter, 14},
    {10, Guard, E::Warden, 2, Left, 4.6f},
    {12, Fountain, E::Splinter, 14, Both, 0.22f},
    {14, Brick, E::Nipper, 14},
    {16, Line, E::Spitter, 6, Left, 1.7f},
    {18, Ground, E::Mortar, 1, Both, 1, 3.4f},
    {19, Guard, E::Jelly, 2, Left, 5},
    {20, Lanes, E::Splinter, 14},
    {22, Guard, E::Queen, 1, Left, 1, 0, Item},
    {25, Perch, E::Wasp, 2, Both, 0.8f},
    {26, Roof, E::Splinter, 13},
    {27, Column, E::Drill, 5, Both, 0.8f},
};

// Stage 10: all of it, and no rest before the boss.
static constexpr Release wave93[] = {
    {0.3f, Ring, E::Dart, 14, Left, 0.27f},
    {2.5f, Keys, E::Nipper, 10},
    {3, Crossing, E::Wasp, 7, Both},
    {6, Guard, E::Cluster, 2, Left, 4.8f, 0, Item},
    {7.5f, Jaws, E::Splinter, 12},
    {9, Column, E::Comet, 6, Both, 0.5f, 0.4f},
    {11, Stairs, E::Saw, 9},
    {12, Stairs, E::Saw, 9, Right},
    {13, Halo, E::Nipper, 14},
    {15, Watch, E::Kite, 3, Both, 1.1f},
    {18, Guard, E::Gunship, 2, Left, 4.8f},
    {18.5f, Grin, E::Splinter, 13},
    {20, Wedge, E::Drill, 7, Left, 1.4f},
    {23, Eight, E::Wasp, 8, Both, 0.4f},
    {24, Arrow, E::Nipper, 14},
    {26, Guard, E::Queen, 1},
    {27, Snake, E::Splinter, 18, Both, 0.2f},
};
static constexpr Release wave94[] = {
    {0.3f, Guard, E::Gunship, 2, Left, 5},
    {1.5f, Snake, E::Splinter, 18, Both, 0.2f},
    {3, Jaws, E::Splinter, 12},
    {5, Line, E::Lancer, 3, Left, 3.2f},
    {8, Perch, E::Wasp, 5, Both, 0.5f},
    {8, Keys, E::Nipper, 10},
    {11, Guard, E::Queen, 2, Left, 4.8f},
    {12, Slash, E::Dart, 10, Both, 0.3f},
    {13.5f, Saltire, E::Splinter, 13},
    {16, Guard, E::Prism, 2, Left, 4.8f, 0, Item},
    {17, Ring, E::Saw, 8, Both, 0.5f},
    {19, Halo, E::Nipper, 14},
    {21, Guard, E::Warden, 1},
    {22, Crossing, E::Crab, 6, Both, 0.6f},
    {25, Guard, E::Cluster, 2, Left, 4.8f},
    {25, Brick, E::Splinter, 14},
    {26, Eight, E::Nipper, 14, Both, 0.3f},
};

// What else the first survival waves are drawn from.
static constexpr Release wave12[] = {
    {0.3f, Spiral, E::Nipper, 12, Left, 0.35f},
    {3, Line, E::Moth, 4, Left, 2.4f},
    {3, Crown, E::Splinter, 14},
    {6, Spiral, E::Dart, 10, Right, 0.35f},
    {9, Perch, E::Wasp, 3, Both, 0.7f},
    {9, Halo, E::Wasp, 12},
    {13, Guard, E::Hauler, 2, Left, 4.2f},
    {15, Fountain, E::Nipper, 10, Both, 0.35f},
    {15, Crown, E::Splinter, 14},
    {19, Line, E::Spitter, 5, Left, 2, 0, Item},
    {21, Brick, E::Moth, 10},
    {22, Guard, E::Gunship, 1},
    {24, Spiral, E::Splinter, 14, Both, 0.23f},
    {26, Halo, E::Splinter, 14},
};
static constexpr Release wave8[] = {
    {0.3f, Line, E::Spitter, 6, Left, 1.7f},
    {3, Eight, E::Wasp, 7, Both, 0.5f},
    {3, Halo, E::Wasp, 12},
    {8, Guard, E::Jelly, 2, Left, 4.6f, 0, Item},
    {8.5f, Crown, E::Splinter, 14},
    {10, Column, E::Saw, 7, Both, 0.5f},
    {14, Slant, E::Dart, 6, Both, 1.2f, -2.2f},
    {14, Halo, E::Beetle, 10},
    {17, Watch, E::Prism, 1, Both},
    {20, Perch, E::Beetle, 3, Both, 0.9f},
    {20, Crown, E::Splinter, 14},
    {23, Guard, E::Jelly, 1},
    {25, Wedge, E::Nipper, 9, Left, 1.1f},
    {25.5f, Brick, E::Wasp, 12},
    {27, Arch, E::Splinter, 13, Both, 0.23f},
};
static constexpr Release wave14[] = {
    {0.3f, Ground, E::Pod, 4, Left, 2.4f, -3.6f},
    {1, Hook, E::Saw, 8, Both, 0.5f},
    {3, Brick, E::Splinter, 14},
    {6, Guard, E::Magpie, 1},
    {8, Crossing, E::Splinter, 13, Both, 0.23f},
    {8.5f, Halo, E::Wasp, 12},
    {11, Guard, E::Warden, 1, Left, 1, 0, Item},
    {14, Line, E::Drill, 6, Left, 1.7f},
    {14.5f, Crown, E::Splinter, 14},
    {18, Perch, E::Kite, 2, Both, 1.1f},
    {19.5f, Halo, E::Moth, 10},
    {20, Guard, E::Warden, 2, Left, 4.6f},
    {24, Loop, E::Kite, 3, Both, 0.9f},
    {25.5f, Crown, E::Splinter, 14},
    {27, Hook, E::Nipper, 12, Both, 0.33f},
};

static constexpr WaveRow composed[] = {
    {1, 31, wave1}, {2, 31, wave2}, {3, 31, wave3}, {4, 31, wave4}, {5, 31, wave5}, {6, 32, wave6}, {8, 31, wave8}, {10, 31, wave10},
    {11, 31, wave11}, {12, 30, wave12}, {13, 32, wave13}, {14, 31, wave14}, {15, 32, wave15}, {25, 30, wave25}, {92, 31, wave92},
    {93, 31, wave93}, {94, 32, wave94}, {95, 31, wave95}, {96, 32, wave96}, {113, 30, wave113}, {161, 32, wave161}, {164, 44, wave164},
};
static_assert(Unique(composed));

}  // namespace WaveTables

static WaveRow BossRow(int id) {
    static std::map<int, Release> releases;
    const Release& release = releases.try_emplace(id, Release{2, Figure::Boss, BossWave::Of(id).enemy, 1}).first->second;
    return {id, 30, {&release, 1}};
}

WaveRow WaveRows::Get(int id, int chapter) {
    if (id >= BossWave::First) return BossRow(id);
    for (const WaveRow& row : WaveTables::composed)
        if (row.id == id && chapter == 0) return row;
    return CampaignWaves::Get(id, chapter);
}

}  // namespace orbitfall
