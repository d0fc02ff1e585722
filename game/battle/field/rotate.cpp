#include "game/battle/field/rotate.h"

#include "engine/motion/glide.h"
#include "engine/time/time.h"

namespace orbitfall {

void Rotate::Shown() {
    isAuto = true;
    timedelay = Time::Now() + delay;
}

void Rotate::Frame() {
    if (isAuto && Time::Now() > timedelay) node.SetLocalAngle(node.LocalAngle() + speedRotate * Time::Delta());
}

void Rotate::SetToAngle(float angle, const Call<>& callback) {
    isAuto = false;
    Start(TurnTo(angle, callback));
}

Routine Rotate::TurnTo(float angle, Call<> callback) {
    co_await SwingTo(node, angle, 200);
    callback();
}

}  // namespace orbitfall
