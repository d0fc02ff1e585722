#pragma once

#include <array>

#include "game/enemies/lands/tricks.h"

namespace orbitfall {

// Looks where it goes. Without a way it crosses the field, drops down a row at the edge and comes back, like those in a gallery.
class Duck : public Enemy_Trick {
public:
    Own<Sprite> picture;
    void Shown() override;
    void Frame() override;

private:
    void Swim();
    float side = 1, row = 0, lastX = 0;
    int rowsLeft = 0;
};

// The first hit sends shots off its tips.
class Whirl : public Enemy_Trick {
public:
    void Created() override { node.Get<Enemy_Health>()->hitCallback.AddOnce(*this, &Whirl::OnHit); }
    void Shown() override { isWhole = true; }

private:
    void OnHit();
    bool isWhole = true;
};

// Leaves its way, drives at the ship's column, and bounces off the sides and off its like.
class Bumper : public Enemy_Trick {
public:
    void Shown() override;
    void Frame() override;

private:
    void Bounce(float away);
    float speed = 0, since = 0;
};

// An eye lights up behind the curtain, and others come out.
class Bigtop : public Enemy_Trick {
public:
    Own<Sprite> eye;
    void Shown() override { Start(Perform()); }

private:
    Routine Perform();
};

// The cabins stay upright while the wheel turns; the lowest one fires.
class Ferris : public Enemy_Trick {
public:
    static constexpr float speed = 40;  // degrees a second
    Own<Node> wheel;
    std::array<Ref<Node>, 6> cabins;
    void Late() override;
};

// The puck runs up to the bell, unless the tower is hit meanwhile.
class Striker : public Enemy_Trick {
public:
    Own<Node> puck;
    void Created() override { node.Get<Enemy_Health>()->hitCallback.AddOnce(*this, &Striker::OnHit); }
    void Shown() override { Start(Strike()); }

private:
    Routine Strike();
    void OnHit() { isHit = true; }
    bool isHit = false;
};

// A weight under its balloons: each one that is gone lets it sink, and without any it falls and bursts.
class Balloons : public Enemy_Aside {
public:
    std::vector<Ref<Enemy_Piece>> balloons;
    void Shown() override;
    void Frame() override;

private:
    void LoseBalloon();
    int left = 0;
};

}  // namespace orbitfall
