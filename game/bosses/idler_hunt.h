#pragma once

#include "engine/vectors.h"

namespace orbitfall {

class Node;

// Finds a ship that stays in one place for too long: then something falls on it, again and again until it moves.
class IdlerHunt {
public:
    explicit IdlerHunt(float patience) : patience(patience) {}  // in seconds
    void Restart() { *this = IdlerHunt(patience); }
    const Node* WhoIsStruck(bool hunts);                        // to be asked in every frame; false: it begins anew. Mostly nobody

private:
    float patience, strikesIn = patience, away = 0;  // in seconds
    Vec2 idlesAt;
};

}  // namespace orbitfall
