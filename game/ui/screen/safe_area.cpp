#include "game/ui/screen/safe_area.h"

#include "engine/device/device.h"
#include "game/ui/screen/camera_scaler.h"

namespace orbitfall {

static float HeightOfPixel(float fromTop) { return CameraScaler::Size() * (1 - 2 * fromTop / Device::screen.y); }

float SafeArea::top() { return HeightOfPixel(Device::safeArea.min.y); }
float SafeArea::bot() { return HeightOfPixel(Device::safeArea.max.y); }

void SafeAreaCover::Started() {
    if (top) top->SetPosition(Vec2{0, SafeArea::top()});
    if (bot) bot->SetPosition(Vec2{0, SafeArea::bot()});
}

}  // namespace orbitfall
