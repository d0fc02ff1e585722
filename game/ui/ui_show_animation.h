// No board uses it.
#pragma once

#include "engine/motion/clips.h"

namespace orbitfall {

// Plays a panel's entrance whenever it is shown, and when asked.
class UIShowAnimation : public Component {
public:
    Ref<Clips> animator;

    void PlayAnimation() {
        if (animator && animator->node.IsActive()) animator->Play("UIShow");
    }
    void Shown() override { PlayAnimation(); }
};

// Points a lesson's light at something as long as this is shown.
class Tut_Settings : public Component {
public:
    Ref<Node> focusEffect;
    void Shown() override {
        if (focusEffect) focusEffect->Show();
    }
};

}  // namespace orbitfall
