// Used by no board: content that follows the finger anywhere on the screen and has no ends.
#pragma once

#include "game/ui/lists/drag_view.h"

namespace orbitfall::Brask {

class ScrollView : public DragView {
public:
    enum MovementType { Unrestricted, Elastic, Clamped };  // what the other axis does: follows, follows at half the pace, stays

    ScrollView() { friction = 0.034f; }  // keeps 0.135 of its speed in a second

    Own<Node> m_Content;
    MovementType m_MovementType = Elastic;
    bool m_Inertia = true;

protected:
    Vec2 Place() const override { return m_Content->LocalPosition(); }
    void Move(Vec2 place) override {
        const float share = m_MovementType == Unrestricted ? 1 : m_MovementType == Elastic ? 0.5f : 0;
        m_Content->SetLocalPosition(Vec2{place.x, Mix(Place().y, place.y, share)});
    }
    Box Limits() const override { return {{-1e6f, -1e6f}, {1e6f, 1e6f}}; }
    bool IsPressed(Vec2) const override { return true; }
    void Released(Vec2 movement) override {
        if (m_Inertia) DragView::Released(movement);
    }
};

}  // namespace orbitfall::Brask
