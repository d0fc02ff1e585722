#include "engine/motion/glide.h"

#include "engine/time/time.h"

namespace orbitfall {

static float GlideStep(Tempo tempo) { return tempo == Tempo::Real ? Time::FrameLength : Time::Delta(); }

Wait MoveTo(Node& node, At place, float speed, Tempo tempo) {
    return Wait([moved = Ref<Node>(node), target = Vec2(place), speed, tempo] {
        if (!moved) return true;
        const Vec3 now = moved->Position(), goal{target, now.z};
        moved->SetPosition(Toward(now, goal, speed * GlideStep(tempo)));
        return moved && IsSamePoint(moved->Position(), goal);
    });
}

Wait MoveLocalTo(Node& node, At place, float speed, Tempo tempo) {
    return Wait([moved = Ref<Node>(node), goal = Vec3(place), speed, tempo] {
        if (!moved) return true;
        moved->SetLocalPosition(Toward(moved->LocalPosition(), goal, speed * GlideStep(tempo)));
        return moved && IsSamePoint(moved->LocalPosition(), goal);
    });
}

// Calls `set` with the eased progress until the time is over.
template <class Set>
static Wait GlideOver(float seconds, Ease ease, Tempo tempo, Set set) {
    return Wait([=, gone = 0.f]() mutable {
        gone += GlideStep(tempo);
        const float progress = gone + float(Time::Tolerance) >= seconds ? 1 : gone / seconds;
        return !set(Eased(ease, progress)) || progress >= 1;
    });
}

Wait GlideTo(Node& node, At place, float seconds, Ease ease, Tempo tempo) {
    return GlideOver(seconds, ease, tempo, [moved = Ref<Node>(node), from = node.LocalPosition(), to = Vec3(place)](float t) {
        if (moved) moved->SetLocalPosition(Mix(from, to, t));
        return bool(moved);
    });
}

Wait TurnTo(Node& node, float angle, float seconds, Ease ease, Tempo tempo) {
    return GlideOver(seconds, ease, tempo, [turned = Ref<Node>(node), from = node.LocalAngle(), angle](float t) {
        if (turned) turned->SetLocalAngle(Mix(from, angle, t));
        return bool(turned);
    });
}

Wait ScaleTo(Node& node, float scale, float seconds, Ease ease, Tempo tempo) {
    return GlideOver(seconds, ease, tempo, [scaled = Ref<Node>(node), from = node.LocalScale(), to = Vec2(scale)](float t) {
        if (scaled) scaled->SetLocalScale(Mix(from, to, t));
        return bool(scaled);
    });
}

Wait CountTo(float& value, float target, float seconds, Ease ease, Tempo tempo) {
    return GlideOver(seconds, ease, tempo, [counted = &value, from = value, target](float t) {
        *counted = Mix(from, target, t);
        return true;
    });
}

}  // namespace orbitfall
