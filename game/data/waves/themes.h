// What a stage's idea is made of, second by second.
#pragma once

#include <span>

#include "game/data/waves/lands.h"

namespace orbitfall {

// Who comes: somebody for a role, whom the land chooses, or a certain kind by its pool number.
struct Who {
    static constexpr int A = 0, B = 1,      // two kinds that are small and armed
                         G = 2,             // goes by without a gun
                         M = 3, H = 4,      // of middle size; heavy
                         S = 5,             // stands on the ground
                         Roles = 6;
};

struct Beat {
    float at;
    int count, who;  // on each side
    Figure figure = Figure::Guard;
    Side side = Side::Left;
};

class Themes {
public:
    // After this time it all comes again, mirrored, and with the two kinds exchanged. Only a feast is told to its end.
    static constexpr float Half = 15.5f;

    static std::span<const Beat> Of(Theme theme);
};

}  // namespace orbitfall
