#pragma once

#include "engine/draw/label.h"
#include "engine/motion/clips.h"

namespace orbitfall {

// The gate behind the last stage of a zone. It hangs below its place in the row of gates, and is there only while it is near.
class Zone : public Component {
public:
    Own<Label> textCondition;
    Own<Clips> anim, boxGift;
    Own<Node> boxBtn;     // what is pressed
    Own<Node> objFinger;  // points at it while it can be opened

    int indexZone() const;
    bool IsCanUnlock() const;
    Vec2 Foot() const { return Vec2(node.Parent()->LocalPosition()) - Vec2{0, 1.75f}; }  // where the stars are counted
    void Unlock();
    void Off() { node.Parent()->Hide(); }

    void Shown() override;
};

}  // namespace orbitfall
