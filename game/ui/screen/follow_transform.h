// No board uses it.
#pragma once

#include "engine/scene/component.h"

namespace orbitfall {

// Stands, turns and grows as another thing does.
class ConstraintTransform : public Component {
public:
    enum ScaleMode { LocalScale, HierarchyScale };
    Ref<Node> m_target;
    ScaleMode scaleMode = LocalScale;

    void Frame() override {
        if (!m_target) return;
        node.SetPosition(m_target->Position());
        node.SetAngle(m_target->Angle());
        node.SetLocalScale(scaleMode == LocalScale ? m_target->LocalScale() : m_target->Scale());
    }
};

// A ground further away: it goes along, but rises and sinks less.
class Follow_Transform : public Component {
public:
    Own<Node> target;
    float ratio = 0.5f;

    void Frame() override {
        const Vec3 place = target->LocalPosition();
        node.SetLocalPosition(Vec3{place.x, place.y * ratio, place.z});
    }
};

}  // namespace orbitfall
