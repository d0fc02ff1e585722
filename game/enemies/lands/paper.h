#pragma once

#include <array>

#include "game/enemies/lands/tricks.h"

namespace orbitfall {

// Waits behind the others until they are gone, then leaps at the ship.
class Fox : public Enemy_Trick {
public:
    Own<Node> art;
    void Shown() override { Start(Hunt()); }

private:
    Routine Hunt();
    bool IsAlone() const;
};

// Breathes whenever it passes over the ship.
class Drake : public Enemy_Trick {
public:
    void Frame() override;
};

// At half its health it launches its boats.
class Galleon : public Enemy_Trick {
public:
    void Created() override { node.Get<Enemy_Health>()->hitCallback.AddOnce(*this, &Galleon::OnHit); }
    void Shown() override { hasBoats = true; }

private:
    void OnHit();
    bool hasBoats = true;
};

// Opens two of its four flaps at a time. Which ones is chance, and says where its shots go.
class Oracle : public Enemy_Shell {
public:
    Own<Clips> flaps;
    void Shown() override;

private:
    Routine Answer();
};

}  // namespace orbitfall
