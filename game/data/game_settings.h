// How the player steers, and how sharp the pictures are.
#pragma once

#include <array>

#include "game/framework/base/saved_amount.h"

namespace orbitfall {

struct GameSettings {
    static constexpr SavedAmount TypeControl{"ControlType", 1, -1, true};               // 0 centre, 1 offset
    static constexpr SavedAmount UILeftRight{"UILeftRight", 0, -1, true};               // the side of the battle buttons
    static constexpr SavedAmount AutoChangePlayer{"AutoChangePlayer", 1, -1, true};     // lifting the finger swaps the ships
    static constexpr SavedAmount AutoChangePosition{"AutoChangePosition", 0, -1, true};

    static constexpr std::array percentGraphics{0.5f, 0.6f, 0.7f, 0.8f, 0.9f, 1.0f};    // by graphics level
    static int GraphicsLevel();               // the player's own; what suits the machine until there is one
    static void SetGraphicsLevel(int level);
    static float RenderScale() { return percentGraphics[size_t(GraphicsLevel())]; }
};

}  // namespace orbitfall
