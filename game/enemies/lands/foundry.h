#pragma once

#include "game/enemies/lands/tricks.h"

namespace orbitfall {

// Hangs where it came in, then drives itself down; a row of them goes from the left to the right.
class Rivet : public Enemy_Trick {
public:
    Own<Node> art;
    void Shown() override { Start(Drive()); }

private:
    Routine Drive();
};

// Stands above the ship, lifts, and falls on it.
class Sledge : public Enemy_Trick {
public:
    void Shown() override { Start(Strike()); }

private:
    Routine Strike();
    Routine Fly(float toY, float speed);
};

// Tips to one side and pours, then to the other.
class Crucible : public Enemy_Trick {
public:
    Own<Node> art;
    void Shown() override { Start(Pour()); }

private:
    Routine Pour();
};

// Hits push it down; left alone, it pushes itself up again.
class Anvil : public Enemy_Aside {
public:
    void Created() override { node.Get<Enemy_Health>()->hitCallback.AddOnce(*this, &Anvil::OnHit); }
    void Shown() override;
    void Frame() override;

private:
    void OnHit();
    float pressed = 0;
    double lastHit = 0;
};

// Each shot leaves slow ones on its way.
class Kiln : public Enemy_Trick {
public:
    void Created() override { Gun().gun->magEndedEvent.AddOnce(*this, &Kiln::OnShot); }

private:
    void OnShot() { Start(Leave()); }
    Routine Leave();
};

// The ship's shots that come to its mouth bend into it and are lost.
class Magnet : public Enemy_Trick {
public:
    void Step() override;
};

}  // namespace orbitfall
