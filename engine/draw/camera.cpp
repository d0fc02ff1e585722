#include "engine/draw/camera.h"

#include <algorithm>

#include "engine/device/device.h"

namespace orbitfall {

static std::vector<Camera*> activeCameras;

float Camera::Aspect() { return Device::screen.x / Device::screen.y; }

Box Camera::View() const {
    const Vec2 centre = node.Position(), half{halfHeight * Aspect(), halfHeight};
    return {centre - half, centre + half};
}

Vec2 Camera::ToWorld(Vec2 pixel) const {
    const Box view = View();
    const Vec2 share = pixel / Device::screen;
    return {Mix(view.min.x, view.max.x, share.x), Mix(view.max.y, view.min.y, share.y)};
}

Vec2 Camera::ToScreen(Vec2 place) const {
    const Box view = View();
    const Vec2 share = (place - view.min) / view.Size();
    return Vec2{share.x, 1 - share.y} * Device::screen;
}

const std::vector<Camera*>& Camera::All() { return activeCameras; }
Camera* Camera::Main() { return activeCameras.empty() ? nullptr : activeCameras.front(); }

void Camera::Shown() {
    const auto later = std::upper_bound(activeCameras.begin(), activeCameras.end(), this,
                                        [](const Camera* a, const Camera* b) { return a->order < b->order; });
    activeCameras.insert(later, this);
}

void Camera::Hidden() { std::erase(activeCameras, this); }

}  // namespace orbitfall
