#pragma once

namespace orbitfall {

// The shapes of enemy fire, by their number in the pool.
struct EnemyBullet {
    static constexpr int OrbSmall = 89001, Orb = 89002, OrbLarge = 89003, Needle = 89004, Fang = 89005, Star = 89006, Crescent = 89007,
        Seeker = 89008,  // homing
        Rocket = 89009,  // speeds up
        Slow = 89010,    // brakes, hangs, and goes out
        Drop = 89011,    // falls in a curve
        Burster = 89020, Piece = 89021;  // ends in pieces
};

void AddBullets();  // of enemies and bosses
void AddOwnFire();  // of ships, drones and droids

}  // namespace orbitfall
