#pragma once

#include "engine/draw/label.h"
#include "engine/draw/particles.h"
#include "engine/draw/sprite.h"

namespace orbitfall {

// The picture on boards that lead into a battle: whoever waits there, and the two ships that will fly.
class Stage_View : public Component {
public:
    Vec2 room;                   // for all of them
    Own<Node> crowd, ships;      // filled anew with every look
    Own<Sprite> ground, glow;
    Own<Particles> bossFx;
    Own<Label> textBoss;         // on a ground of its own

    void Shown() override;
    void Frame() override;       // the ground passes by

private:
    float Zoom() const;          // long screens show larger things
    void ShowBoss(std::string_view figure);
    void ShowEnemies();
    void ShowShips();
    void ShowShip(int slot);
};

Stage_View& BuildStageView(Node& under, At at, Vec2 room);

}  // namespace orbitfall
