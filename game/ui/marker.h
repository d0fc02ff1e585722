#pragma once

#include "engine/scene/component.h"

namespace orbitfall {

// A pooled sign that moves between the things it marks, such as the glow round the next button to press.
class Marker {
public:
    static constexpr int ButtonGlow = 90006, RedDot = 90014;

    explicit Marker(int id) : id(id) {}
    void PutOn(Node& thing, At at = {0, 0, -0.5});  // its hand comes from where the screen has room for it
    void PutOn(Node& thing, At at, float angle);
    void Hide() {
        if (sign) sign->Hide();
    }
    void Show(bool on, Node& thing, At at) { on ? PutOn(thing, at) : Hide(); }
    bool IsShown() const { return sign && sign->IsShown(); }
    Node* Marked() const { return sign && sign->IsActive() ? sign->Parent() : nullptr; }

private:
    int id;
    Ref<Node> sign;
};

void AddMarkers();

}  // namespace orbitfall
