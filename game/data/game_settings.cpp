#include "game/data/game_settings.h"

#include "engine/device/device.h"

namespace orbitfall {

float GameSettings::RenderScale() { return percentGraphics[size_t(std::clamp(int(GraphicsLevel), 0, int(percentGraphics.size()) - 1))]; }
void GameSettings::SetResolution(int, int) { Device::renderScale = RenderScale(); }

}  // namespace orbitfall
