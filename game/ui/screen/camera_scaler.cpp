#include "game/ui/screen/camera_scaler.h"

#include <algorithm>

#include "engine/device/device.h"

namespace orbitfall {

float CameraScaler::Size() { return std::max(Device::screen.y / Device::screen.x * 5.4f, 9.6f); }

void CameraScaler::Created() {
    for (const Ref<Camera>& camera : orthographicCameras)
        if (camera) camera->halfHeight = Size();
}

}  // namespace orbitfall
