#include "game/ui/screen/ui_object_anchors.h"

#include <algorithm>

#include "engine/device/device.h"
#include "game/ui/screen/camera_scaler.h"
#include "game/ui/screen/object_scaler.h"
#include "game/ui/screen/safe_area.h"

namespace orbitfall {

void UIObjectAnchors::Init() {
    if (std::exchange(init, true)) return;
    startPos = node.Position();
}

void UIObjectAnchors::Frame() {
    if (playOnStart && screen != Device::screen) ObjectAnchor();
}

void UIObjectAnchors::ObjectAnchor() {
    Init();
    screen = Device::screen;
    const auto isOneOf = [&](Anchor a, Anchor b, Anchor c) { return anchor == a || anchor == b || anchor == c; };
    const float limit = isFixedScreenMaxSize ? ObjectScaler::clampCamSize : 1000;
    const float aspect = isFixedScreenMaxSize ? std::clamp(Camera::Aspect(), 1 / 2.3f, 0.75f) : Camera::Aspect();
    const float outwards = std::min(CameraScaler::Size(), limit) * aspect - 5.4f;
    Vec2 place = startPos;
    if (isOneOf(Anchor::Left, Anchor::TopLeft, Anchor::BottomLeft)) place.x -= outwards;
    if (isOneOf(Anchor::Right, Anchor::TopRight, Anchor::BottomRight)) place.x += outwards;
    if (isOneOf(Anchor::Top, Anchor::TopLeft, Anchor::TopRight)) place.y += SafeArea::top() - 9.6f;
    if (isOneOf(Anchor::Bottom, Anchor::BottomLeft, Anchor::BottomRight)) place.y += SafeArea::bot() + 9.6f;
    if (anchor == Anchor::Left || anchor == Anchor::Right) place.y = node.Position().y;
    node.SetPosition(place);
}

Node& Anchored(Node& under, At at, Anchor anchor, bool isFixedScreenMaxSize) {
    Node& place = under.AddChild({}, at);
    place.Add<UIObjectAnchors>(anchor).isFixedScreenMaxSize = isFixedScreenMaxSize;
    return place.AddChild();
}

}  // namespace orbitfall
