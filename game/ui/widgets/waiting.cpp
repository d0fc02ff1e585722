#include "game/ui/widgets/waiting.h"

#include "engine/motion/clips.h"
#include "game/ui/make.h"

namespace orbitfall {

Node& AddWaiting(Node& under, At at, float size) {
    constexpr int lights = 8;
    Node& wheel = Holder(under, at);
    wheel.SetLocalScale(size);
    for (int i = 0; i < lights; ++i) {
        const Vec2 place = Turned({0.66f, 0}, 360 / lights * float(i));
        Light(wheel, "fx_glow", {place.x, place.y}, {0.56, 0.56}, Colour(0x9cc8ffu).Faded(0.2f + 0.1f * float(i)));
    }
    Clips& clips = wheel.Add<Clips>();
    clips.isRealTime = true;
    clips.first = "Turn";
    clips.Add("Turn", 1.4f).Turn(wheel, {{0, 0}, {1.4f, 360}}).Loop();
    return wheel;
}

}  // namespace orbitfall
