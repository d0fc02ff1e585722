#pragma once

#include "engine/scene/component.h"

namespace orbitfall {

// Shakes the battle's camera, one jolt each frame. A shake that ends by itself goes on while the battle stands still.
class VibrateCamera : public Component {
public:
    static constexpr int Endless = 0x7fffffff;
    int tVibrate = 10;
    float levelVibrate = 0.03f;
    Ref<Node> transCameraVibrate;  // none: the main camera

    // A shorter shake never cuts a longer one short. Without a size it is the usual one.
    static void ActionVibrateStatic(int steps = 0, float level = 0);
    static void StopVibrateStatic();
    static bool IsVibrating() { return instan && instan->shake.IsOn(); }

    void Started() override;
    void Hidden() override { StopVibrate(); }

private:
    void ActionVibrate(int steps, float level);
    void StopVibrate();
    Routine Shake(int steps, float level);

    static Ref<VibrateCamera> instan;
    Running shake;
    int stepsLeft = 0;
    Vec2 posCamera{};
};

}  // namespace orbitfall
