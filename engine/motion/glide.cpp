/*
 * Makes waits that change a node or a number a little at each step and answer true when done.
 * Those with a speed read the present value each time and go on from there. Those with a time run
 * through GlideOver, fix their start at the call and write a mix of start and target, so changes
 * made by others meanwhile are overwritten. Node waits test their Live handle first and end when
 * it is empty.
 */
#include "engine/motion/glide.h"

#include "engine/time/time.h"

namespace orbitfall {

static float GlideStep(Tempo tempo) { return tempo == Tempo::Real ? Time::FrameLength : Time::Delta(); }

// They have arrived when the step ends there: what a node under a far-scrolled parent answers afterwards is a little off.
Wait MoveTo(Node& node, At place, float speed, Tempo tempo) {
    return Wait([moved = Live<Node>(node), target = Vec2(place), speed, tempo] {
        if (!moved) return true;
        // The goal takes the node's present depth at each step, so a depth changed on the way is
        // kept and can't hold up the arrival.
        const Vec3 now = moved->Position(), goal{target, now.z}, next = Toward(now, goal, speed * GlideStep(tempo));
        moved->SetPosition(next);
        return next == goal;
    });
}

Wait MoveLocalTo(Node& node, At place, float speed, Tempo tempo) {
    return Wait([moved = Live<Node>(node), goal = Vec3(place), speed, tempo] {
        if (!moved) return true;
        const Vec3 next = Toward(moved->LocalPosition(), goal, speed * GlideStep(tempo));
        moved->SetLocalPosition(next);
        return next == goal;
    });
}

static float SwungTo(float from, float to, float reach) {
    const float turn = TurnBetween(from, to);
    // Within reach the target itself is returned, because the callers end on an exact ==. Going
    // from 350 to 10, from + turn would be 370 and never equal 10.
    return std::fabs(turn) <= reach ? to : from + std::copysign(reach, turn);
}

Wait SwingTo(Node& node, float angle, float speed, Tempo tempo) {
    return Wait([swung = Live<Node>(node), angle, speed, tempo] {
        if (!swung) return true;
        const float next = SwungTo(swung->Angle(), angle, speed * GlideStep(tempo));
        swung->SetAngle(next);
        return next == angle;
    });
}

Wait SwingLocalTo(Node& node, float angle, float speed, Tempo tempo) {
    return Wait([swung = Live<Node>(node), angle, speed, tempo] {
        if (!swung) return true;
        const float next = SwungTo(swung->LocalAngle(), angle, speed * GlideStep(tempo));
        swung->SetLocalAngle(next);
        return next == angle;
    });
}

// Calls `set` with the eased progress until the time is over.
template <class Set>
static Wait GlideOver(float seconds, Ease ease, Tempo tempo, Set set) {
    return Wait([=, gone = 0.f]() mutable {
        gone += GlideStep(tempo);
        // The tolerance saves an extra frame when the summed steps fall a hair short of the time.
        // A time of 0 gives 1 at once, without dividing.
        const float progress = gone + float(Time::Tolerance) >= seconds ? 1 : gone / seconds;
        return !set(Eased(ease, progress)) || progress >= 1;
    });
}

Wait GlideTo(Node& node, At place, float seconds, Ease ease, Tempo tempo) {
    return GlideOver(seconds, ease, tempo, [moved = Live<Node>(node), from = node.LocalPosition(), to = Vec3(place)](float t) {
        if (moved) moved->SetLocalPosition(Mix(from, to, t));
        return bool(moved);
    });
}

Wait TurnTo(Node& node, float angle, float seconds, Ease ease, Tempo tempo) {
    // Mixes the plain numbers, not the shorter way round: from 350 to 10 it passes 180 halfway.
    return GlideOver(seconds, ease, tempo, [turned = Live<Node>(node), from = node.LocalAngle(), angle](float t) {
        if (turned) turned->SetLocalAngle(Mix(from, angle, t));
        return bool(turned);
    });
}

Wait ScaleTo(Node& node, float scale, float seconds, Ease ease, Tempo tempo) {
    return GlideOver(seconds, ease, tempo, [scaled = Live<Node>(node), from = node.LocalScale(), to = Vec2(scale)](float t) {
        if (scaled) scaled->SetLocalScale(Mix(from, to, t));
        return bool(scaled);
    });
}

Wait CountTo(float& value, float target, float seconds, Ease ease, Tempo tempo) {
    // A bare address, and the step always answers true, so only the time ends this wait.
    return GlideOver(seconds, ease, tempo, [counted = &value, from = value, target](float t) {
        *counted = Mix(from, target, t);
        return true;
    });
}

}  // namespace orbitfall
