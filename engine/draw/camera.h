#pragma once

#include "engine/scene/component.h"

namespace orbitfall {

// Looks at the scene from its node's place; upright, without perspective.
class Camera : public Component {
public:
    float halfHeight = 9.6f;  // of the view, in units
    unsigned layers = ~0u;    // the node layers it shows, one bit each
    int order = 0;            // later ones draw over earlier ones

    static float Aspect();    // width by height of the screen
    Box View() const;         // what it sees of the world
    Vec2 ToWorld(Vec2 pixel) const;  // pixels from the upper left corner of the screen
    Vec2 ToScreen(Vec2 place) const;

    static const std::vector<Camera*>& All();  // active ones, in the order in which they draw
    static Camera* Main();                     // the first of them; none if there is none

    void Shown() override;
    void Hidden() override;
};

}  // namespace orbitfall
