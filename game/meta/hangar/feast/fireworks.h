#pragma once

#include "engine/draw/particles.h"

namespace orbitfall {

// One after the other, as long as it is shown.
class Fireworks : public Component {
public:
    struct Rocket {
        Ref<Node> node;  // its sparks and its flash hang below
        float size;
    };
    std::vector<Rocket> rockets;
    void Shown() override;
    void Frame() override;

private:
    void Fire();
    double next = 0;
    size_t turn = 0;
};

Fireworks& AddFireworks(Node& under, float depth);

}  // namespace orbitfall
