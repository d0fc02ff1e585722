// What a player sees and can press.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/draw/camera.h"
#include "engine/scene/node.h"
#include "game/ui/button_events.h"

namespace orbitfall {

template <class T>
void EachVisible(const Node& node, const std::function<void(T&)>& visit) {
    if (!node.IsActive() || node.opacity <= 0) return;
    for (Component* component : node.Components())
        if (T* found = component->IsOn() ? dynamic_cast<T*>(component) : nullptr) visit(*found);
    for (int i = 0; i < node.ChildCount(); ++i) EachVisible(node.Child(i), visit);
}

const Camera* CameraOf(const Node& node);

struct Pressable {
    ButtonEvents* button;
    std::string name, text;
    Vec2 pixel;
    bool isFree;  // its middle is in sight, and nothing lies over it
};

std::vector<Pressable> FindPressables();  // the nearest first

}  // namespace orbitfall
