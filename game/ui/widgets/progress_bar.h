#pragma once

#include "engine/draw/label.h"
#include "engine/draw/line.h"
#include "engine/draw/sprite.h"

namespace orbitfall {

// How far something has come. It runs to a new amount; the first one stands there at once.
//   ProgressBar& bar = AddBar(panel, {0, 1}, {4.8f, 0.34f}, "ui_fill_blue");
//   bar.SetNumbers(186, 250);  // 186/250
class ProgressBar : public Component {
public:
    Own<Sprite> progress;  // grows to `maxLen`
    Ref<Label> text;       // over the bar
    Ref<Node> point;       // moves at the end of what is full
    Ref<Sprite> loss;      // what it has lost stays in sight for a moment
    float maxLen = 0;
    float pace = 1.5f;     // lengths a second
    float amount = 0;      // 0 to 1

    void SetAmount(float newAmount, bool isAtOnce = false);
    void SetNumbers(int number, int of);
    void Refuse();         // it is not enough: red, and shaking
    bool IsMoving() const { return shown != amount; }

    void Frame() override;
    void Hidden() override;

private:
    void Draw();
    float shown = -1;
    float refusal = 0;     // seconds left of it
};

ProgressBar& AddBar(Node& under, At at, Vec2 size, std::string_view fill = "ui_fill_green", std::string_view loss = {});

// The same as a ring, clockwise from the top. The line belongs to its node.
void SetRing(Line& ring, float radius, float part);

}  // namespace orbitfall
