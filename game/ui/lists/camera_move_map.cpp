#include "game/ui/lists/camera_move_map.h"

#include <algorithm>

namespace orbitfall {

bool CameraMoveMap::IsTooMany(int fingers) {
    if (fingers > 1) LetGo();
    return fingers > 1;
}

// Where the camera may stand to see nothing beyond the box.
Box CameraMoveMap::PlacesIn(const Shape& box) const {
    const Box whole = box.Bounds();
    const Vec2 half = cameraView->View().Size() * 0.5f;
    Box places{whole.min + half, {std::max(whole.min.x + half.x, whole.max.x - half.x), std::max(whole.min.y + half.y, whole.max.y - half.y)}};
    if (!horizontal) places.min.x = places.max.x = startPosition.x;
    if (!vertical) places.min.y = places.max.y = startPosition.y;
    return places;
}

}  // namespace orbitfall
