#pragma once

#include "engine/draw/label.h"
#include "game/ui/align.h"
#include "game/ui/make.h"

namespace orbitfall {

// What a battle has made of the player's level in the ability event, and the abilities that this level grants.
class Popup_EventLevelUp : public Component {
public:
    Own<Label> textLevel;
    Own<AlignCenter> parentLevels;  // a frame for each slot
    Own<Node> parentLevel0;         // the first level grants nothing

    void SetPopup(int level);
};

Popup_EventLevelUp& BuildEventLevelUp(Node& under, At at);

}  // namespace orbitfall
