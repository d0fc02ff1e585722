#include "game/data/game_settings.h"

#include <algorithm>

#include "engine/device/device.h"
#include "engine/store/store.h"

namespace orbitfall {

static Pref<int> chosenLevel{"GraphicsLevel", -1};

// What a fact about the machine is worth: that of the first line which it reaches.
struct Worth {
    int from, points;
};
template <size_t Lines>
static int PointsOf(int fact, const Worth (&lines)[Lines]) {
    return std::ranges::find_if(lines, [fact](const Worth& line) { return fact >= line.from; })->points;
}

static int LevelOfMachine() {
    const int score = PointsOf(Device::shaderLevel, {{50, 4000}, {30, 3000}, {20, 2000}, {10, 1300}, {0, 1000}})
                      * PointsOf(Device::processors, {{8, 4}, {6, 3}, {4, 2}, {0, 1}})
                      * PointsOf(Device::graphicsMegabytes, {{2048, 4}, {1024, 3}, {512, 2}, {129, 1}, {0, 0}});
    constexpr int needed[] = {12'000, 16'000, 20'000, 28'000, 36'000};
    return int(std::ranges::count_if(needed, [score](int points) { return score >= points; }));
}

int GameSettings::GraphicsLevel() {
    return chosenLevel.IsSaved() ? std::clamp(chosenLevel.Get(), 0, int(percentGraphics.size()) - 1) : LevelOfMachine();
}

void GameSettings::SetGraphicsLevel(int level) {
    if (level == GraphicsLevel()) return;
    chosenLevel = level;
    Device::renderScale = RenderScale();
}

}  // namespace orbitfall
