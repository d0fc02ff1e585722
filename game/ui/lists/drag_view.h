#pragma once

#include "engine/draw/camera.h"
#include "engine/scene/signal.h"

namespace orbitfall {

// What a finger pulls along: lists, paged rows, the map. It takes a press, moves once the finger has moved far enough, drifts on
// when the finger has left, and comes back from beyond its limits.
class DragView : public Component {
public:
    Ref<Camera> cameraView;   // none: the one that shows this node
    Signal<bool&> condition;  // a listener that writes false forbids presses
    float friction = 0.2f;    // the drift's speed is divided by 1 + friction in every frame

    static constexpr float Threshold = 0.15f;  // a finger that moves further is no tap

    // Where the pointer is in the world, as this camera sees it; without one, the camera that shows the node.
    static Vec2 PointerOn(const Node& node, const Camera* camera = nullptr);

    bool IsDragging() const { return push; }
    Routine MoveAdd(Vec2 direction);  // the drift, with its first step at once

    void Frame() override;
    void Focus(bool hasFocus) override;
    void Hidden() override { LetGo(); }

protected:
    // --- what moves, and how far
    virtual Vec2 Place() const = 0;
    virtual void Move(Vec2 place) = 0;
    virtual Box Limits() const = 0;                // never left; an axis without room does not move
    virtual Box Home() const { return Limits(); }  // where it comes to rest
    virtual void ComeHome(Vec2) {}                 // from where the drift has left it

    // --- how it follows
    virtual Vec2 Finger() const { return PointerOn(node, cameraView.Get()); }  // moves as `Place` shall move
    virtual const Node& Ground() const { return node; }  // presses on what lies above it are not for this view
    virtual bool IsPressed(Vec2 pointer) const = 0;
    virtual bool IsTooMany(int fingers) { return fingers > 2; }  // it stands still meanwhile
    virtual void Released(Vec2 movement) { Start(MoveAdd(movement)); }

    void LetGo() { canPush = push = false; }
    Routine Glide(Vec2 end, float share);  // of the remaining way, in every frame
    static Vec2 Clamped(Vec2 place, const Box& limits);
    static Box BoxUnder(const Node& space, const Node& of, const Box& box);  // the same box, in the units of `space`

    Vec2 pushPos{};  // where the finger came down

private:
    void Release(Vec2 movement);
    bool IsCovered(Vec2 pointer) const;

    bool canPush = false, push = false;  // pressed; dragging
    int touchCount = 0;
    Vec2 offset{}, oldFinger{}, lastMovement{};
};

}  // namespace orbitfall
