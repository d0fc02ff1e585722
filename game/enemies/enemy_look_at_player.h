#pragma once

#include "engine/scene/signal.h"

namespace orbitfall {

// Turns a part towards the ship, or back to its rest.
class Enemy_LookAtPlayer : public Component {
public:
    Ref<Node> parentRotate;           // none: its own node
    float offsetAngle = 90;           // 90 for a part drawn looking down
    float lerpAngleSpeed = 8;         // share of the way that is left, a second
    Ref<Node> target;                 // none: the ship
    bool lerpSpeedFisrt = false;      // the turning gathers speed
    float lerpDeltaSpeed = 5;
    float minAngle = -1, maxAngle = -1;  // the arc it keeps to, unless both are the same
    bool onCheck = true;              // aims from the start
    float dfAngle = 0;                // at rest
    bool local = false;               // dfAngle counts from the parent

    void StartTarget() { leftToDefault = false, checkTarget = true; }
    void StopTarget() { checkTarget = false; }
    void LerpToDefault(bool autoRotate = true, float speed = 80, const Call<>& callback = {});
    static float ClampAngle(float angle, float from, float to);

    void Shown() override;
    void Frame() override;

private:
    Node& Part() const { return parentRotate ? *parentRotate : node; }
    void RotateToTarget();
    void Return();

    float rotation = 0, lerpSpeed = 0, spdLerpDefault = 80;
    bool leftToDefault = false, autoRotate = false, checkTarget = false;
    Call<> callback;
};

}  // namespace orbitfall
