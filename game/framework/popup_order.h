#pragma once

#include "game/framework/base/board.h"

namespace orbitfall {

// Every popup has one. Popups stand in front of each other in the order in which they were shown, and the frontmost takes the back key.
class PopupOrder : public Component {
public:
    static IPopup* InFrontOf(const Node* board);  // none: it is the board's turn
    static void DismissInFrontOf(float depth);

    void Created() override { ownDepth = node.LocalPosition().z; }
    void Shown() override;
    void Hidden() override;

private:
    float ownDepth = 0;  // over its parent, where the template wants another one than usual
};

}  // namespace orbitfall
