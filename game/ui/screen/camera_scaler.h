#pragma once

#include "engine/draw/camera.h"

namespace orbitfall {

// Keeps the whole design frame of 10.8 by 19.2 units in view, on a screen of any shape.
class CameraScaler : public Component {
public:
    std::vector<Ref<Camera>> orthographicCameras;
    static float Size();  // half the visible height
    void Created() override;
};

}  // namespace orbitfall
