#pragma once

#include "engine/scene/component.h"

namespace orbitfall {

// The part of the screen without notches and round corners, in places of the interface.
struct SafeArea {
    static float top();
    static float bot();
};

// Puts two things on its edges. No board uses it.
class SafeAreaCover : public Component {
public:
    Ref<Node> top, bot;
    void Started() override;
};

}  // namespace orbitfall
