#include "game/ui/lists/drag_view.h"

#include <algorithm>

#include "game/framework/gestures_manager.h"

namespace orbitfall {

Vec2 DragView::PointerOn(const Node& node, const Camera* camera) {
    if (!camera)
        for (const Camera* each : Camera::All())
            if (each->layers >> node.layer & 1) camera = each;
    return camera ? camera->ToWorld(Pointer::Place()) : Vec2{};
}

bool DragView::IsCovered(Vec2 pointer) const {
    const Node* hit = GesturesManager::Frontmost(pointer);
    return hit && !hit->IsUnder(Ground()) && hit->Position().z <= Ground().Position().z;
}

Vec2 DragView::Clamped(Vec2 place, const Box& limits) {
    return {std::min(std::max(place.x, limits.min.x), limits.max.x), std::min(std::max(place.y, limits.min.y), limits.max.y)};
}

Box DragView::BoxUnder(const Node& space, const Node& of, const Box& box) {
    return {space.ToLocal(of.ToWorld(box.min)), space.ToLocal(of.ToWorld(box.max))};
}

void DragView::Frame() {
    const int fingers = int(Touches::All().size());
    if (IsTooMany(fingers)) return;
    const Vec2 finger = Finger(), pointer = PointerOn(node, cameraView.Get());
    const bool isDown = Pointer::IsDown();
    bool isAllowed = true;
    condition(isAllowed);
    // A finger that joins or leaves begins the press anew, or the view would jump from one to the other.
    const bool isAnew = (canPush || push) && isDown && fingers != touchCount;
    if ((Pointer::WentDown() || isAnew) && isAllowed && IsPressed(pointer) && !IsCovered(pointer)) {
        touchCount = fingers;
        canPush = true;
        push = false;
        pushPos = finger;
        StopRoutines();
    }
    if (isDown && canPush && isAllowed && Distance(pushPos, finger) > Threshold) {
        canPush = false;
        push = true;
        offset = finger - Place();
        if (GesturesManager* gestures = GesturesManager::Instance()) gestures->LetGo(Ground());
    }
    const Vec2 movement = finger - std::exchange(oldFinger, finger);
    if (isDown && push) {
        const Vec2 wanted = finger - offset, place = Clamped(wanted, Limits());
        if (place != wanted) offset = finger - place;  // it turns back together with the finger
        lastMovement = movement;
        Move(place);
    } else if (push) {
        Release(movement == Vec2{} ? lastMovement : movement);
    } else if (canPush && !isDown) {
        Release({});
    }
}

void DragView::Release(Vec2 movement) {
    LetGo();
    const Box limits = Limits();
    Released({limits.min.x == limits.max.x ? 0 : movement.x, limits.min.y == limits.max.y ? 0 : movement.y});
}

void DragView::Focus(bool) {
    if (push) Release(lastMovement);
    LetGo();
}

Routine DragView::MoveAdd(Vec2 direction) {
    bool isReturning = false;
    for (float speed = 1; speed > 1e-4f;) {
        const Vec2 place = Place(), home = Clamped(place, Home());
        if (!isReturning && home != place) {
            isReturning = true;
            ComeHome(home);
        }
        if (direction == Vec2{}) co_return;
        const Vec2 wanted = place + direction * speed, held = Clamped(wanted, Limits());
        speed = held == wanted ? speed / (1 + friction) : 0;
        Move(held);
        co_await NextFrame();
    }
}

Routine DragView::Glide(Vec2 end, float share) {
    while (Dot(end - Place(), end - Place()) >= 1e-10f) {
        Move(Mix(Place(), end, std::clamp(share, 0.f, 1.f)));
        co_await NextFrame();
    }
}

}  // namespace orbitfall
