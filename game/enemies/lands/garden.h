#pragma once

#include <array>

#include "engine/draw/particles.h"
#include "game/enemies/lands/tricks.h"

namespace orbitfall {

// Its leaves take most of the damage and come off one by one; only then it fires.
class Artichoke : public Enemy_Trick {
public:
    Own<Node> art;
    Own<Particles> leaves;
    void Created() override { node.Get<Enemy_Health>()->hitCallback.AddOnce(*this, &Artichoke::OnHit); }
    void Shown() override { Wear(3); }

private:
    void OnHit();
    void Wear(int count);
    int layers = 0;
};

// Comes up in one of its two hills, throws, hides, and comes up in the other.
class Mole : public Enemy_Shell {
public:
    static constexpr float aside = 0.66f;  // of each hill, from the middle
    Own<Node> mole;
    void Shown() override;

private:
    Routine Live();
};

// Seeds fly off and follow the ship, one a second and one with each hit. Bald, it dives.
class Dandelion : public Enemy_Trick {
public:
    std::array<Ref<Node>, 12> seeds;
    void Created() override { node.Get<Enemy_Health>()->hitCallback.AddOnce(*this, &Dandelion::OnHit); }
    void Shown() override;
    void Frame() override;

private:
    void OnHit();
    void Free();
    Routine Dive();
    int left = 0;
    double lastFreed = 0;
};

}  // namespace orbitfall
