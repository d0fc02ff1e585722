/*
 * Maps even progress to eased progress. Eased answers both ends and Linear itself, splits other
 * eases into a family and a curve, and gets the value from EasedIn, whose cases must keep the
 * order of the names in Ease.
 */
#include "engine/motion/easing.h"

#include <cmath>

#include "engine/vectors.h"

namespace orbitfall {

// The ten curves that start slowly; the others are these turned round or put together. Two swing wider when put together.
static float EasedIn(int curve, float t, bool isHalf = false) {
    switch (curve) {
        case 0: {
            // The curve first dips to about -0.1. The wider pull dips to about -0.2, which Eased
            // halves, so the joined curve dips just as far.
            const float pull = isHalf ? 2.5949095f : 1.70158f;
            return t * t * ((pull + 1) * t - pull);
        }
        case 1: {
            const float back = 1 - t;
            if (back < 1 / 2.75f) return 1 - 7.5625f * back * back;
            const float middle = back < 2 / 2.75f ? 1.5f : back < 2.5f / 2.75f ? 2.25f : 2.625f;
            const float height = back < 2 / 2.75f ? 0.75f : back < 2.5f / 2.75f ? 0.9375f : 0.984375f;
            const float off = back - middle / 2.75f;
            return 1 - (7.5625f * off * off + height);
        }
        case 2: return 1 - std::sqrt(1 - t * t);
        case 3: return t * t * t;
        case 4: {
            const float period = isHalf ? 4.5f : 3;
            return -std::exp2(10 * t - 10) * std::sin((10 * t - 10 - period / 4) * (2 * Pi / period));
        }
        case 5: return std::exp2(10 * t - 10);
        case 6: return t * t;
        case 7: return t * t * t * t;
        case 8: return t * t * t * t * t;
        default: return 1 - std::cos(t * Pi / 2);
    }
}

float Eased(Ease ease, float t) {
    // Written as a negation so that NaN also ends here.
    if (!(t > 0)) return 0;
    if (t >= 1) return 1;
    if (ease == Ease::Linear) return t;
    // OutCubic is 14, so index 13 gives family 1 and curve 3; at t = 0.5 the result is 1 - 0.125 =
    // 0.875.
    const int index = int(ease) - 1, curve = index % 10;
    switch (index / 10) {
        case 0: return EasedIn(curve, t);
        case 1: return 1 - EasedIn(curve, 1 - t);
        default: return t < 0.5f ? EasedIn(curve, 2 * t, true) / 2 : 1 - EasedIn(curve, 2 - 2 * t, true) / 2;
    }
}

}  // namespace orbitfall
