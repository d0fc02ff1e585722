// Turns touches, the pointer and the back key into presses of buttons and into events.
#pragma once

#include <map>
#include <vector>

#include "engine/contact/shape.h"
#include "engine/draw/camera.h"
#include "engine/input/touches.h"
#include "game/framework/base/layers.h"
#include "game/framework/base/singleton.h"

namespace orbitfall {

enum class TouchType { Single, Multiple };

class IButton {
public:
    virtual ~IButton() = default;
    virtual TouchType GetTouchType() const = 0;
    virtual void OnButtonDown(Vec3 pos) = 0;
    virtual void OnButton(Node* hit, Vec3 pos) = 0;  // every frame while held; `hit` is what lies under the finger
    virtual void OnButtonUp(Node* hit, Vec3 pos) = 0;
};

// One for each scene; the frontmost thing on an interface layer takes a press.
class GesturesManager : public Singleton<GesturesManager> {
public:
    Ref<Camera> camera;             // of the interface
    Ref<Camera> cameraPlayer;       // of the battle; none: no finger steers anything
    unsigned uiLayer = MaskOf(InterfaceLayer);

    Node* GetCol2D(Vec2 pixel) const;
    // The frontmost thing at a place in the world, apart from what a list hides there.
    static Node* Frontmost(Vec2 place, unsigned layers = MaskOf(InterfaceLayer));
    // Takes the fingers from the buttons on a view: it begins to move, or shows something else.
    void LetGo(const Node& view);

    void Frame() override;

private:
    // Buttons that the mouse or the first finger holds.
    void StandaloneInput();
    // Buttons that may be held at the same time, each by a finger of its own.
    void MultipleTouchInput();
    // The finger that steers the ship: the first one that is not on the interface.
    void PlayerInput();
    static void Hold(IButton& button, Node* hit, Vec3 pos, bool isOver);
    void TakePlayerFinger();
    bool IsOnButton(const Touch& touch) const;
    bool IsOtherTouch(const Touch& touch);
    Vec3 WorldPoint(Vec2 pixel, const Ref<Camera>& through) const;

    static constexpr int NoFinger = -2;
    Ref<Node> oldButton;
    std::map<int, Ref<Node>> fingerLookups;
    int fingerId = NoFinger;
    std::vector<int> otherFingers;  // that came down beside the interface
};

}  // namespace orbitfall
