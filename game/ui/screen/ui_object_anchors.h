#pragma once

#include "engine/scene/component.h"

namespace orbitfall {

enum class Anchor { None, Center, Bottom, BottomLeft, BottomRight, Top, TopLeft, TopRight, Left, Right };

// Keeps a thing as far from an edge or corner of the screen as the template has put it from that of the design frame.
class UIObjectAnchors : public Component {
public:
    UIObjectAnchors() = default;
    explicit UIObjectAnchors(Anchor anchor) : anchor(anchor) {}

    Anchor anchor = Anchor::None;
    bool playOnStart = true;
    bool isFixedScreenMaxSize = false;  // follows no screen that is longer or broader than usual

    void ObjectAnchor();

    void Created() override { Init(); }
    void Started() override { Frame(); }
    void Frame() override;

private:
    void Init();
    bool init = false;
    Vec2 startPos{};
    Vec2 screen{};  // that it has adapted to
};

// A holder whose place hangs on the screen, though a clip may move it.
Node& Anchored(Node& under, At at, Anchor anchor, bool isFixedScreenMaxSize = false);

}  // namespace orbitfall
