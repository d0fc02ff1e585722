// No board uses it.
#pragma once

#include "engine/motion/clips.h"

namespace orbitfall {

// Shows the badge of the player's VIP level, which begins to move a moment later.
class AutoSetVipIcon : public Component {
public:
    Own<Node> parentVipPlayers;  // the badges of levels 1 to 6, each with a clip "Action"

    void Shown() override;

private:
    void Go();
    Ref<Clips> badge;
};

}  // namespace orbitfall
