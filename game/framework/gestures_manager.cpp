/*
 * Looks up each frame what lies under the pointer and the touches on the interface layers, and
 * tells the button there that it is pressed, held or released. oldButton remembers what the
 * pointer went down on and fingerLookups what each touch went down on, so a press stays with its
 * button while the finger slides elsewhere. Both are brought up to date before PlayerInput runs,
 * which reads them to leave such fingers alone and turns one free finger into steering events.
 */
#include "game/framework/gestures_manager.h"

#include <algorithm>
#include <limits>

#include "engine/contact/contacts.h"
#include "engine/draw/sprite.h"
#include "engine/input/typing.h"
#include "game/framework/base/events.h"

namespace orbitfall {

// Without the interface camera nothing is ever hit, so no press can begin.
Node* GesturesManager::GetCol2D(Vec2 pixel) const {
    return camera ? Frontmost(camera->ToWorld(pixel), uiLayer) : nullptr;
}

static bool IsClippedAway(const Node& node, Vec2 place) {
    // Starts at the parent, so a clip area on the node itself does not hide it. An ordinary area
    // hides what is outside it; one with isOutside set hides what is within.
    for (const Node* above = node.Parent(); above; above = above->Parent())
        if (const ClipArea* clip = above->Get<ClipArea>(); clip && clip->IsOn() && clip->Area().Holds(place) == clip->isOutside) return true;
    return false;
}

Node* GesturesManager::Frontmost(Vec2 place, unsigned layers) {
    for (Shape& shape : Contacts::At(place, layers))
        if (!IsClippedAway(shape.node, place)) return &shape.node;
    return nullptr;
}

// A null hit tells a button that the finger slid off. The records stay as they are, so the later
// release still reaches the same button.
void GesturesManager::LetGo(const Node& view) {
    const auto slideOff = [&](const Ref<Node>& held) {
        IButton* button = held && held->IsUnder(view) ? held->Get<IButton>() : nullptr;
        if (button) button->OnButton(nullptr, {});
    };
    slideOff(oldButton);
    const auto fingers = fingerLookups;  // a button may do anything
    for (const auto& [finger, held] : fingers) slideOff(held);
}

Vec3 GesturesManager::WorldPoint(Vec2 pixel, const Ref<Camera>& through) const {
    return through ? Vec3(through->ToWorld(pixel), 0) : Vec3(0);
}

// A press that somebody else ended slides off the button first, so that it does not count as a click.
void GesturesManager::Hold(IButton& button, Node* hit, Vec3 pos, bool isOver) {
    // While held: OnButton alone. Released over something: OnButtonUp alone. Released over
    // nothing, or canceled, which callers pass as a null hit: first OnButton with null, then
    // OnButtonUp.
    if (!isOver || !hit) button.OnButton(hit, pos);
    if (isOver) button.OnButtonUp(hit, pos);
}

void GesturesManager::Frame() {
    // The two button passes must come before PlayerInput, or a finger that has just landed on a
    // button would not yet be known as taken.
    StandaloneInput();
    MultipleTouchInput();
    PlayerInput();
    if (!Keys::WentDown(Keys::Back)) return;
    if (Typing::IsOn()) Typing::End();  // the keyboard goes first, then what lies under it
    else Post<EventID::OnEscape>();
}

void GesturesManager::StandaloneInput() {
    const auto buttonOf = [](Node* node) -> IButton* {
        IButton* button = node ? node->Get<IButton>() : nullptr;
        // With touches present, Multiple buttons are left to MultipleTouchInput, which would
        // otherwise press them a second time. With a mouse alone they are served here.
        return button && (button->GetTouchType() == TouchType::Single || Touches::All().empty()) ? button : nullptr;
    };
    Node* hit = GetCol2D(Pointer::Place());
    const Vec3 pos = WorldPoint(Pointer::Place(), camera);
    if (oldButton) {
        const Ref<Node> held = oldButton;
        // Forgotten before the button is called, so code that runs in the release no longer finds
        // it held; the copy above keeps the node at hand.
        if (!Pointer::IsDown()) oldButton = nullptr;
        if (IButton* button = buttonOf(held.Get())) Hold(*button, Pointer::WasCanceled() ? nullptr : hit, pos, !Pointer::IsDown());
    } else if (Pointer::WentDown() && hit) {
        // Remembered even if it is no button: a press that began on a plain panel and slides onto
        // a button does not press that button.
        oldButton = hit;
        if (IButton* button = buttonOf(hit)) button->OnButtonDown(pos);
    }
}

void GesturesManager::MultipleTouchInput() {
    const auto buttonOf = [](Node* node) -> IButton* {
        IButton* button = node ? node->Get<IButton>() : nullptr;
        return button && button->GetTouchType() == TouchType::Multiple ? button : nullptr;
    };
    const std::vector<Touch> touches = Touches::All();
    for (const Touch& touch : touches) {
        Node* hit = GetCol2D(touch.place);
        const Vec3 pos = WorldPoint(touch.place, camera);
        const auto held = fingerLookups.find(touch.finger);
        if (held != fingerLookups.end()) {
            const Ref<Node> node = held->second;
            // The entry goes before the button is called, and `held` must not be used after this.
            if (touch.IsOver()) fingerLookups.erase(held);
            if (IButton* button = buttonOf(node.Get())) Hold(*button, touch.phase == Touch::Canceled ? nullptr : hit, pos, touch.IsOver());
        } else if (touch.phase == Touch::Began && hit) {
            // A thing belongs to one finger at a time; a second finger on it starts no press.
            const bool isTaken = std::any_of(fingerLookups.begin(), fingerLookups.end(), [&](const auto& f) { return f.second == hit; });
            if (isTaken) return;
            fingerLookups[touch.finger] = hit;
            if (IButton* button = buttonOf(hit)) button->OnButtonDown(pos);
        }
    }
}

// Also one that has hidden itself meanwhile.
bool GesturesManager::IsOnButton(const Touch& touch) const {
    const auto held = fingerLookups.find(touch.finger);
    // The mouse has no entry in fingerLookups, so its hold is read from oldButton.
    const Ref<Node> node = touch.finger == Touches::Mouse ? oldButton : held != fingerLookups.end() ? held->second : Ref<Node>();
    return node && node->Get<IButton>();
}

void GesturesManager::TakePlayerFinger() {
    fingerId = NoFinger;
    for (const Touch& touch : Touches::AllOrMouse()) {
        // Any phase but the end will do, so a finger that went down on a plain panel may begin to
        // steer once it has slid off it.
        if (touch.IsOver() || IsOnButton(touch) || GetCol2D(touch.place)) continue;
        fingerId = touch.finger;
        Post<EventID::OnTouchDown>(WorldPoint(touch.place, cameraPlayer));
        return;
    }
}

// A second finger counts from its landing beside the interface until it lifts.
bool GesturesManager::IsOtherTouch(const Touch& touch) {
    // Keeps otherFingers up to date as it answers, so it has to see each touch of the frame,
    // lifted ones included.
    if (touch.finger == fingerId) return false;
    const auto known = std::find(otherFingers.begin(), otherFingers.end(), touch.finger);
    if (touch.IsOver()) {
        if (known != otherFingers.end()) otherFingers.erase(known);
        return false;
    }
    if (known == otherFingers.end()) {
        // Only the landing is tested: a finger that came down on the interface is not counted
        // later, even when it slides off.
        if (touch.phase != Touch::Began || GetCol2D(touch.place)) return false;
        otherFingers.push_back(touch.finger);
    }
    return true;
}

void GesturesManager::PlayerInput() {
    if (!cameraPlayer) return;
    const std::vector<Touch> touches = Touches::AllOrMouse();
    const auto player = std::find_if(touches.begin(), touches.end(), [&](const Touch& touch) { return touch.finger == fingerId; });
    if (player == touches.end()) {
        // The steering finger is gone, so the fingers counted beside it no longer apply; one of
        // them may be the next to steer.
        otherFingers.clear();
        TakePlayerFinger();
        Post<EventID::OnHold>({0, 0});
        return;
    }
    const Vec3 place = WorldPoint(player->place, cameraPlayer);
    float dis2Touch = std::numeric_limits<float>::max();
    bool hasOtherTouch = false;
    for (const Touch& touch : touches) {
        if (!IsOtherTouch(touch)) continue;
        hasOtherTouch = true;
        // Measured through the interface camera, so moving or zooming the battle camera does not
        // change the distance.
        dis2Touch = std::min(dis2Touch, Distance(WorldPoint(player->place, camera), WorldPoint(touch.place, camera)));
    }
    if (player->IsOver()) {
        fingerId = NoFinger;
        Post<EventID::OnTouchUp>(place);
        Post<EventID::OnHold>({0, 0});
        return;
    }
    Post<EventID::OnTouchMove>(place);
    // The first value is 2 or 0. With one finger the distance stays at the largest float, so check
    // the first value before using it.
    Post<EventID::OnHold>({hasOtherTouch ? 2 : 0, dis2Touch});
}

}  // namespace orbitfall
