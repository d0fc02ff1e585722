#pragma once

#include "engine/contact/shape.h"
#include "engine/draw/particles.h"

namespace orbitfall {

// Relays what the flames of its node strike.
class FlameParticles : public Component {
public:
    Signal<Ref<Node>> collisionCallback;   // struck by a flame
    Signal<Ref<Node>> collisionCallback2;  // something with health within 1 unit of where it struck, the struck one included

    void Created() override { node.Get<Particles>()->onHit.Add(*this, &FlameParticles::Relay); }

private:
    void Relay(Shape& struck, Vec2 at);
};

}  // namespace orbitfall
