#pragma once

#include <deque>

#include "game/enemies/lands/tricks.h"

namespace orbitfall {

// All of a swarm turn to the ship at the same moment, tremble, and rush.
class Sprat : public Enemy_Trick {
public:
    Own<Node> body;
    void Shown() override { Start(Rush()); }

private:
    Routine Rush();
};

// Its own shots throw it on its way.
class Nautilus : public Enemy_Trick {
public:
    void Created() override { Gun().gun->magEndedEvent.AddOnce(*this, &Nautilus::Jerk); }
    void Shown() override { thrownAt = -9; }
    void Frame() override;

private:
    void Jerk();
    double thrownAt = 0;
};

// Its links follow the head's way. The fewer are left, the faster it flies; alone, the head charges.
class Eel : public Enemy_Trick {
public:
    static constexpr int most = 8, fewest = 4;
    Own<Node> body, tail;
    std::vector<Ref<Enemy_Piece>> links;
    void Shown() override;
    void Late() override;

private:
    void LoseLink();
    void Follow(Node& part, float distance) const;
    Routine Charge();
    std::deque<Vec2> way;  // where the head was, step by step
    int left = 0;
};

}  // namespace orbitfall
