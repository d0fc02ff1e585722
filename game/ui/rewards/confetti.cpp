#include "game/ui/rewards/confetti.h"

#include "engine/draw/particles.h"

namespace orbitfall {

Node& Confetti(Node& under, At at) {
    Node& node = under.AddChild("confetti", at);
    Spray shreds{.picture = "fx_shred", .rate = 3, .burst = 5, .life = {4, 6}, .speed = {1.2f, 2.2f}, .size = {0.7f, 1.3f}, .spin = {-160, 160}, .angle = -90, .spread = 24, .radius = 5.4f};
    shreds.endSize = 1;
    for (const unsigned colour : {0xffb01fu, 0x1f8dffu, 0x1fc488u, 0xf2484eu}) {
        shreds.colour = {Colour(colour).Faded(0.9f), Colour(colour), Colour(colour).Faded(0)};
        node.AddChild().Add<Particles>(shreds).isRealTime = true;
    }
    return node;
}

}  // namespace orbitfall
