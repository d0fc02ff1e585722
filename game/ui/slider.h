#pragma once

#include "engine/contact/shape.h"
#include "engine/draw/sprite.h"
#include "engine/scene/signal.h"

namespace orbitfall {

enum class DirectionSlider { horizontal, vertical };

// A handle on a track, for a number in steps. With `leftObj` and `rightObj` it is a switch.
class Slider : public Component {
public:
    Own<Shape> handleBox;       // both hang below the slider
    Own<Shape> backgroundBox;
    Ref<Sprite> fillRenderer;   // as long as the value is large
    Vec2 fixedSize{0.2f, 0.2f}; // of the full fill
    Ref<Node> leftObj;          // shown above 0.5
    Ref<Node> rightObj;         // and up to there
    DirectionSlider directionSlider = DirectionSlider::horizontal;

    Signal<float> onChange;     // at every write, and in every frame while the handle is held
    float maxValue = 1, step = 0.1f;
    float value = 0;

    void SetValue(float newValue);  // to the nearest step, whatever the range
    void Show(float newValue);      // the same, without telling anyone
    float GetValueFromPosition(Vec2 handle) const;  // under the slider

    void Started() override { ShowValue(); }
    void Frame() override;
    void Hidden() override { holdHandle = false; }

private:
    void ShowValue();
    Box Track() const;          // of the handle's places

    bool holdHandle = false;
    Vec2 grip{};                // where the finger holds it
};

// In the look of the game. `length` is that of the track.
Slider& SliderBar(Node& under, At at, float length);
// Two steps: 0 is off, 1 is on.
Slider& SwitchBar(Node& under, At at);

}  // namespace orbitfall
