// Who is called at one moment of every frame, in the order of activation.
#pragma once

#include <vector>

#include "engine/scene/component.h"

namespace orbitfall {

class Pass {
public:
    enum Kind { Step, Frame, Motion, Late, Drift, Quitting, Focus };

    static void RunStarted();  // the first-frame handlers that are due
    static void Run(Kind kind);
    static void TellFocus(bool hasFocus);

private:
    friend class Component;
    static void Enter(Component& component);
    static void Leave(Component& component);
    template <class Call>
    void Each(Call call);

    static Pass passes[Component::PassCount];
    static std::vector<Ref<Component>> starting;

    std::vector<Component*> members;  // those that left are blank until the next pass is over
    int running = 0;
    bool hasBlanks = false;
};

}  // namespace orbitfall
