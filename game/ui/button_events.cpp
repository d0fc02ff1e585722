#include "game/ui/button_events.h"

#include "engine/time/time.h"

namespace orbitfall {

void ButtonEvents::OnButtonDown(Vec3 pos) {
    start = pos;
    exit = moved = false;
    ActionDown();
}

void ButtonEvents::OnButton(Node* hit, Vec3 pos) {
    const bool isNear = Distance(start, pos) <= delta;
    if (!exit && (hit != &node || (!btnStatic && !isNear))) {
        exit = true;
        ActionExit();
    }
    if (!moved && !(hit == &node && isNear)) {
        moved = true;
        ActionMoved();
    }
    ActionMove();
}

void ButtonEvents::OnButtonUp(Node*, Vec3) {
    if (std::exchange(exit, true)) return;
    ActionUp();
}

void ButtonEvents::HearAllFingers(const Node& board) {
    for (ButtonEvents* button : board.AllBelow<ButtonEvents>()) button->touchType = TouchType::Multiple;
}

// A button that is hidden while it is held does not stay pressed.
void ButtonEvents::Hidden() {
    exit = true;
    Press(false);
}

void ButtonEvents::ActionDown() {
    eventDown();
    Press(true);
}

void ButtonEvents::ActionUp() {
    constexpr double doubleTap = 0.4;
    constexpr float near = 0.5f;
    static struct {
        Ref<ButtonEvents> button;
        Vec2 place{};
        double at = 0;
    } last;  // press of all buttons
    const Ref<ButtonEvents> self = *this;
    const double now = Time::Real();
    const bool isMeantForAnother = last.button == this ? isRenewed : isPriced && Distance(last.place, start) < near;
    if (last.button && now - last.at < doubleTap && isMeantForAnother) return ActionExit();
    bool isAllowed = true;
    condition(isAllowed);
    if (isAllowed) {
        isRenewed = false;
        last = {*this, start, now};
        eventClick();
    }
    if (self) ActionExit();
}

void ButtonEvents::ActionExit() {
    Press(false);
    eventMoved();
}

// The touch area keeps its size on the screen.
void ButtonEvents::Press(bool on) {
    if (std::exchange(isPressed, on) == on) return;
    if (type == ButtonType::Animator) {
        if (Clips* clips = node.Get<Clips>()) clips->Play(on ? "Down" : "Up");
        return;
    }
    if (type == ButtonType::None) return;
    const float factor = (type == ButtonType::ScaleIn) == on ? ratioScale : 1 / ratioScale;
    node.SetLocalScale(node.LocalScale() * factor);
    Shape* shape = node.Get<Shape>();
    if (!shape) return;
    if (shape->Radius() > 0) shape->SetCircle(shape->Radius() / factor, shape->Offset() / factor);
    else shape->SetBox(shape->BoxSize() / factor, shape->Offset() / factor);
}

}  // namespace orbitfall
