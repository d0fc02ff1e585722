#include "game/ui/screen/object_scaler.h"

#include <algorithm>
#include <cmath>

#include "game/ui/screen/camera_scaler.h"

namespace orbitfall {

static void StretchHeight(const Ref<Sprite>& sprite, const Ref<Shape>& box, float height) {
    if (sprite) sprite->size = {sprite->Size().x, height};
    if (box) box->SetBox({box->BoxSize().x, height}, box->Offset());
}

void ObjectScaler::Started() {
    const float half = clampSize ? std::min(CameraScaler::Size(), clampCamSize) : CameraScaler::Size();
    StretchHeight(objectScale, {}, isFullScreen ? 2 * half : objectScale->Size().y * half / 9.6f);
}

void BgObjectScaler::Started() {
    const float half = CameraScaler::Size();
    StretchHeight(objectScale, boxScale, 2 * half);
    if (parentAnchorOnTop) node.SetLocalPosition(Vec2{0, half - 9.6f});
    else if (unAnchorTop) node.SetLocalPosition(Vec2{0, 9.6f - half});
}

void BgObjectScalePoints::Shown() {
    const float top = pointTop->Position().y, bottom = pointBot->Position().y;
    StretchHeight(sprRenderder, {}, std::fabs(top - bottom));
    sprRenderder->node.SetPosition(Vec2{0, (top + bottom) / 2});
}

void PanelCover::Started() {
    pointTopAnchors->ObjectAnchor();
    pointBotAnchors->ObjectAnchor();
    const float bottom = pointBotAnchors->node.Position().y, height = std::fabs(pointTopAnchors->node.Position().y - bottom);
    StretchHeight(objectScale, boxScale, height);
    node.SetPosition(Vec2{node.Position().x, bottom + height / 2});
}

void PanelScaler::Started() {
    if (UIObjectAnchors* own = node.Get<UIObjectAnchors>()) own->ObjectAnchor();
    pointAnchors->ObjectAnchor();
    StretchHeight(objectScale, boxScale, std::fabs(node.Position().y - point->Position().y));
    callback();
}

void ObjectFullScreen::Started() {
    const float height = 2 * CameraScaler::Size();
    const Vec2 view{height * Camera::Aspect(), height};
    if (bgRenderer) bgRenderer->size = view;
    if (boxScale) boxScale->SetBox(view, boxScale->Offset());
}

void ScaleObject::Started() {
    const float width = 2 * CameraScaler::Size() * std::min(Camera::Aspect(), 0.75f) / node.LocalScale().x;
    objectScale->size = {width, objectScale->Size().y};
    if (boxScale) boxScale->SetBox(objectScale->size, boxScale->Offset());
}

void Object_Scale::Frame() { node.SetLocalScale(1 - std::clamp(std::fabs(node.Position().x) * amount, 0.f, 1.f)); }

}  // namespace orbitfall
