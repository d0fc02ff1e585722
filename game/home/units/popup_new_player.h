#pragma once

#include "game/home/hangar/hangar_parts.h"
#include "game/ui/popup.h"

namespace orbitfall {

// Presents the ship or drone that the player has just got or brought to a new rank.
class Popup_NewPlayer : public Popup {
public:
    Own<Node> parentObjects;
    Own<Label> textHeader, textInfo, textName;
    Own<RankBadge> rank;
    void SetPopup(int id);
};

void AddNewPlayerPopup();  // "Boards/Popup_Common/Popup_NewPlayer"

}  // namespace orbitfall
