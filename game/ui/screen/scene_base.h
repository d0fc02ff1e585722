#pragma once

#include "engine/draw/camera.h"

namespace orbitfall {

struct SceneCameras {
    Camera &battle, &interface;
};

// What every scene has: pools, boards, touches, and a camera each for the world and for the interface.
SceneCameras BuildSceneBase(Node& scene);

}  // namespace orbitfall
