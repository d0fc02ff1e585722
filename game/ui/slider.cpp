/*
 * Turns a finger's place on a track into a stepped value and back. While the handle is held, Frame
 * converts the finger's position and passes it to SetValue, which rounds it, moves the handle and
 * tells the listeners; Show does the same silently. Value, step and range are the only truth: the
 * handle and fill are redrawn from them.
 */
#include "game/ui/slider.h"

#include <algorithm>
#include <cmath>

#include "engine/input/touches.h"
#include "game/framework/gestures_manager.h"
#include "game/ui/lists/drag_view.h"
#include "game/ui/make.h"

namespace orbitfall {

// The handle stays wholly on the track, so its middle has less room than the track is long: a
// track of 4.2 and a handle of 0.8 give -1.7 to 1.7.
Box Slider::Track() const {
    const Vec2 track = backgroundBox->BoxSize() * backgroundBox->node.LocalScale(), handle = handleBox->BoxSize() * handleBox->node.LocalScale();
    const Vec2 middle = Vec2(backgroundBox->node.LocalPosition()) + backgroundBox->Offset(), room = (track - handle) * 0.5f;
    return {middle - room, middle + room};
}

float Slider::GetValueFromPosition(Vec2 handle) const {
    const Box track = Track();
    const Vec2 share = (handle - track.min) / track.Size();
    // Only the share along the slider's direction means something; across it, track and handle can
    // be equally large, which leaves a room of zero to divide by.
    return maxValue * (directionSlider == DirectionSlider::horizontal ? share.x : share.y);
}

void Slider::SetValue(float newValue) {
    Show(newValue);
    onChange(value);
}

void Slider::Show(float newValue) {
    // There is no clamping here, so callers keep to the range. For a switch, 0.5 becomes 0, which
    // is off.
    value = step * std::nearbyint(newValue / step);  // halves go to the even step
    ShowValue();
}

void Slider::ShowValue() {
    const bool isHorizontal = directionSlider == DirectionSlider::horizontal;
    const float share = value / maxValue;
    const Box track = Track();
    Vec2 handle = handleBox->node.LocalPosition();
    if (isHorizontal) handle.x = Mix(track.min.x, track.max.x, share);
    else handle.y = Mix(track.min.y, track.max.y, share);
    handleBox->node.SetLocalPosition(handle);
    if (fillRenderer) {
        fillRenderer->Enable(share > 0);
        fillRenderer->size = isHorizontal ? Vec2{share * fixedSize.x, fixedSize.y} : Vec2{fixedSize.x, share * fixedSize.y};
    }
    if (leftObj) leftObj->Show(value > 0.5f);
    if (rightObj) rightObj->Show(value <= 0.5f);
}

void Slider::Frame() {
    const Vec2 pointer = DragView::PointerOn(node), finger = node.ToLocal(pointer);
    if (Pointer::WentDown()) {
        const Node* hit = GesturesManager::Frontmost(pointer);
        holdHandle = hit == &handleBox->node || hit == &backgroundBox->node;
        // Gripping the handle off its middle keeps that distance, so it does not jump. A press on
        // the bare track has no grip and brings the handle's middle to the finger.
        grip = hit == &handleBox->node ? finger - Vec2(handleBox->node.LocalPosition()) : Vec2{};
    }
    if (holdHandle) SetValue(std::clamp(GetValueFromPosition(finger - grip), 0.f, maxValue));
    // Comes after the write, so the finger's place in the frame of release still counts.
    if (!Pointer::IsDown()) holdHandle = false;
}

static Slider& SliderParts(Node& under, At at, Vec2 track, Vec2 handle) {
    constexpr float fingertip = 1.1f;
    Node& node = Holder(under, at);
    Slider& slider = node.Add<Slider>();
    Sprite& ground = Picture(node, "ui_bar", {0, 0}, track);
    Sprite& knob = Picture(node, "ui_node_done", {0, 0, -0.2}, handle);
    ground.node.layer = knob.node.layer = InterfaceLayer;
    // Both touch boxes are 1.1 high, taller than the pictures, to be easy to hit.
    slider.backgroundBox = ground.node.Add<Shape>().SetBox({track.x, fingertip});
    slider.handleBox = knob.node.Add<Shape>().SetBox({handle.x, fingertip});
    return slider;
}

Slider& SliderBar(Node& under, At at, float length) {
    Slider& slider = SliderParts(under, at, {length, 0.42f}, {0.8f, 0.78f});
    Sprite& fill = Picture(slider.node, "ui_fill_green", {-length / 2 + 0.07f, 0, -0.1}, {});
    // Anchored at its left end, the fill grows to the right only. It starts 0.07 inside the track
    // and is 0.14 shorter, so both ends keep the same margin.
    fill.anchor = {0, 0.5f};
    slider.fillRenderer = fill;
    slider.fixedSize = {length - 0.14f, 0.26f};
    return slider;
}

Slider& SwitchBar(Node& under, At at) {
    Slider& slider = SliderParts(under, at, {1.7f, 0.62f}, {0.86f, 0.84f});
    slider.step = 1;
    slider.leftObj = Picture(slider.node, "ui_fill_green", {0, 0, -0.1}, {1.56, 0.46}).node;
    return slider;
}

}  // namespace orbitfall
