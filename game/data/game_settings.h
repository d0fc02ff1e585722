// How the player steers, and how sharp the pictures are.
#pragma once

#include <array>

#include "game/framework/base/saved_amount.h"

namespace orbitfall {

class GameSettings {
    static void SetResolution(int before, int level);

public:
    static constexpr SavedAmount TypeControl{"ControlType", 1, -1, true};               // 0 centre, 1 offset
    static constexpr SavedAmount UILeftRight{"UILeftRight", 0, -1, true};               // the side of the battle buttons
    static constexpr SavedAmount AutoChangePlayer{"AutoChangePlayer", 1, -1, true};     // lifting the finger swaps the ships
    static constexpr SavedAmount AutoChangePosition{"AutoChangePosition", 0, -1, true};
    static constexpr SavedAmount GraphicsLevel{"GraphicsLevel", 5, -1, false, &SetResolution};
    static constexpr std::array percentGraphics{0.5f, 0.6f, 0.7f, 0.8f, 0.9f, 1.0f};    // by graphics level
    static float RenderScale();
};

}  // namespace orbitfall
