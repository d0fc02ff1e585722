/*
 * Turns queued touch and key events into a state that BeginFrame renews. Down, Move, Up and
 * CancelAll just append to the queue; BeginFrame ages the touches of the last frame, applies what
 * it can through ApplyTouch and keeps the rest for later. Then it picks the pointer's finger,
 * which Pointer looks up among the pressed touches. The state is global and has no lock, so calls
 * belong on one thread.
 */
#include "engine/input/touches.h"

#include <algorithm>
#include <array>
#include <utility>

namespace orbitfall {

namespace {
struct TouchEvent {
    enum Kind { Down, Move, Up, Cancel } kind;
    int finger;
    Vec2 place;
};
std::vector<TouchEvent> touchQueue;
std::vector<Touch> pressed;  // the mouse among them
std::vector<Touch> fingers;
constexpr int NoFinger = -2;
int pointerFinger = NoFinger;
Vec2 pointerPlace{};
std::array<bool, Keys::Count> keysPressed{}, keysReleased{}, keysDown{}, keysUp{};

// The result points into pressed, so adding or erasing a touch makes it invalid.
Touch* FindPressed(int finger) {
    auto found = std::find_if(pressed.begin(), pressed.end(), [&](const Touch& t) { return t.finger == finger; });
    return found == pressed.end() ? nullptr : &*found;
}

// False: it has to wait for the next frame.
bool ApplyTouch(const TouchEvent& event) {
    Touch* touch = FindPressed(event.finger);
    if (event.kind == TouchEvent::Down) {
        // A second Down of a finger that is still down is dropped; one right after its Up waits
        // until the old touch is gone.
        if (touch) return !touch->IsOver();
        if (const Touch* pointer = FindPressed(pointerFinger); pointer && pointer->IsOver()) return false;  // so that it can take over
        pressed.push_back({event.finger, event.place, Touch::Began});
        return true;
    }
    if (!touch || touch->IsOver()) {
        // A mouse with no button pressed still moves the pointer.
        if (event.finger == Touches::Mouse && event.kind != TouchEvent::Cancel) pointerPlace = event.place;
        return true;
    }
    // A touch stays Began for its whole first frame: a Move shifts it, an Up or Cancel waits. Down
    // and Up queued together give Began, then Ended a frame later.
    if (touch->phase == Touch::Began) {
        if (event.kind != TouchEvent::Move) return false;
    } else {
        touch->phase = event.kind == TouchEvent::Up ? Touch::Ended : event.kind == TouchEvent::Cancel ? Touch::Canceled : Touch::Moved;
    }
    if (event.kind != TouchEvent::Cancel) touch->place = event.place;
    return true;
}
}  // namespace

const std::vector<Touch>& Touches::All() { return fingers; }

const std::vector<Touch>& Touches::AllOrMouse() { return fingers.empty() ? pressed : fingers; }

void Touches::Down(int finger, Vec2 place) { touchQueue.push_back({TouchEvent::Down, finger, place}); }
void Touches::Move(int finger, Vec2 place) { touchQueue.push_back({TouchEvent::Move, finger, place}); }
void Touches::Up(int finger, Vec2 place) { touchQueue.push_back({TouchEvent::Up, finger, place}); }

void Touches::CancelAll() {
    // Fingers whose Down is still waiting need a Cancel too. The count is taken first, as the
    // queue grows in the loop; a surplus Cancel has no effect.
    for (size_t i = 0, waiting = touchQueue.size(); i < waiting; ++i) touchQueue.push_back({TouchEvent::Cancel, touchQueue[i].finger, {}});
    for (const Touch& touch : pressed) touchQueue.push_back({TouchEvent::Cancel, touch.finger, {}});
}

void Touches::BeginFrame() {
    std::erase_if(pressed, [](const Touch& touch) { return touch.IsOver(); });
    for (Touch& touch : pressed) touch.phase = Touch::Stationary;
    if (!FindPressed(pointerFinger)) pointerFinger = NoFinger;

    std::vector<TouchEvent> later;
    for (const TouchEvent& event : touchQueue) {
        // Once an event of a finger waits, its later ones wait behind it, so their order holds.
        const bool isHeldBack = std::any_of(later.begin(), later.end(), [&](const TouchEvent& e) { return e.finger == event.finger; });
        if (isHeldBack || !ApplyTouch(event)) later.push_back(event);
    }
    touchQueue.swap(later);

    fingers = pressed;
    std::erase_if(fingers, [](const Touch& touch) { return touch.finger == Mouse; });
    // The pointer stays with its finger; the next one takes over only if no other was down before.
    const auto oldest = std::find_if(pressed.begin(), pressed.end(), [](const Touch& touch) { return !touch.IsOver(); });
    // With 1 and 2 down, lifting 1 leaves no pointer until 2 is up too and another finger comes
    // down.
    if (pointerFinger == NoFinger && oldest != pressed.end() && oldest->phase == Touch::Began) pointerFinger = oldest->finger;
    if (const Touch* touch = FindPressed(pointerFinger)) pointerPlace = touch->place;

    keysDown = std::exchange(keysPressed, {});
    keysUp = std::exchange(keysReleased, {});
}

// pointerFinger can stay: with nothing pressed it is not found, and the next BeginFrame resets it.
void Touches::Clear() {
    touchQueue.clear();
    pressed.clear();
    fingers.clear();
    pointerPlace = {};
    keysPressed = keysReleased = keysDown = keysUp = {};
}

Vec2 Pointer::Place() { return pointerPlace; }
bool Pointer::WentDown() {
    const Touch* touch = FindPressed(pointerFinger);
    return touch && touch->phase == Touch::Began;
}
bool Pointer::IsDown() {
    const Touch* touch = FindPressed(pointerFinger);
    return touch && !touch->IsOver();
}
bool Pointer::WentUp() {
    const Touch* touch = FindPressed(pointerFinger);
    return touch && touch->IsOver();
}

bool Pointer::WasCanceled() {
    const Touch* touch = FindPressed(pointerFinger);
    return touch && touch->phase == Touch::Canceled;
}

bool Keys::WentDown(Key key) { return keysDown[key]; }
bool Keys::WentUp(Key key) { return keysUp[key]; }
void Keys::Press(Key key) { keysPressed[key] = true; }
void Keys::Release(Key key) { keysReleased[key] = true; }

}  // namespace orbitfall
