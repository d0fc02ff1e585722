// Backgrounds and panels that stretch with the screen. Each adapts once; sizes and boxes that are not set are left alone.
#pragma once

#include "engine/contact/shape.h"
#include "engine/draw/sprite.h"
#include "engine/scene/signal.h"
#include "game/ui/screen/ui_object_anchors.h"

namespace orbitfall {

// As high as the view, or higher by as much as the view is higher than the design frame.
class ObjectScaler : public Component {
public:
    static constexpr float clampCamSize = 12.42f;  // half the height of the longest screen that layouts follow

    Own<Sprite> objectScale;
    bool isFullScreen = true;
    bool clampSize = true;
    void Started() override;
};

// --- no board uses the others

// As high as the view, perhaps hanging from its top, or standing as far below.
class BgObjectScaler : public Component {
public:
    Ref<Sprite> objectScale;
    Ref<Shape> boxScale;
    bool parentAnchorOnTop = false, unAnchorTop = false;
    void Started() override;
};

// From one point to another.
class BgObjectScalePoints : public Component {
public:
    Own<Sprite> sprRenderder;
    Own<Node> pointTop, pointBot;
    void Shown() override;
};

// From one anchored point to another, with its middle between them.
class PanelCover : public Component {
public:
    Ref<Sprite> objectScale;
    Ref<Shape> boxScale;
    Own<UIObjectAnchors> pointTopAnchors, pointBotAnchors;
    void Started() override;
};

// As high as the way from its own anchored place to a point.
class PanelScaler : public Component {
public:
    Ref<Sprite> objectScale;
    Ref<Shape> boxScale;
    Own<Node> point;
    Own<UIObjectAnchors> pointAnchors;
    Signal<> callback;
    void Started() override;
};

// The whole view.
class ObjectFullScreen : public Component {
public:
    Ref<Sprite> bgRenderer;
    Ref<Shape> boxScale;
    void Started() override;
};

// As wide as the view, but never wider than on a screen of 3 to 4.
class ScaleObject : public Component {
public:
    Own<Sprite> objectScale;
    Ref<Shape> boxScale;
    void Started() override;
};

// The smaller, the further it is from the middle.
class Object_Scale : public Component {
public:
    float amount = 1;
    void Frame() override;
};

}  // namespace orbitfall
