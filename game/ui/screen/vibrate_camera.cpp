#include "game/ui/screen/vibrate_camera.h"

#include "engine/draw/camera.h"
#include "engine/time/random.h"
#include "engine/time/time.h"

namespace orbitfall {

Ref<VibrateCamera> VibrateCamera::instan;

void VibrateCamera::Started() {
    if (!instan) instan = *this;
    if (!transCameraVibrate && Camera::Main()) transCameraVibrate = Camera::Main()->node;
    if (transCameraVibrate) posCamera = transCameraVibrate->LocalPosition();
}

void VibrateCamera::ActionVibrateStatic(int steps, float level) {
    if (instan) instan->ActionVibrate(steps ? steps : instan->tVibrate, level > 0 ? level : instan->levelVibrate);
}

void VibrateCamera::StopVibrateStatic() {
    if (instan) instan->StopVibrate();
}

void VibrateCamera::ActionVibrate(int steps, float level) {
    if (!transCameraVibrate || (shake.IsOn() && stepsLeft >= steps)) return;
    StopVibrate();
    shake = Start(Shake(steps, level));
}

void VibrateCamera::StopVibrate() {
    shake.Stop();
    if (transCameraVibrate) transCameraVibrate->SetLocalPosition(posCamera);
}

Routine VibrateCamera::Shake(int steps, float level) {
    for (stepsLeft = steps; stepsLeft > 0;) {
        if (steps == Endless && Time::Scale() == 0) {
            if (transCameraVibrate) transCameraVibrate->SetLocalPosition(posCamera);
            co_await NextFrame();
            continue;
        }
        --stepsLeft;
        const float x = Random::Float(-level, level), y = Random::Float(-level, level);
        if (transCameraVibrate) transCameraVibrate->SetLocalPosition(posCamera + Vec2{x, y});
        co_await RealSeconds(0.01f);
    }
    if (transCameraVibrate) transCameraVibrate->SetLocalPosition(posCamera);
}

}  // namespace orbitfall
