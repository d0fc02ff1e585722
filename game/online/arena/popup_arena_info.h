#pragma once

#include "game/ui/lists/list_filler.h"
#include "game/ui/popup.h"

namespace orbitfall {

// The arena's rules, and what places win in each of its ranks.
class Popup_ArenaInfo : public Popup {
public:
    Own<ListFiller> list;
    void ShowRank(int rank);  // opens at the player's

private:
    friend Popup_ArenaInfo& BuildArenaInfo(Node& board);
    void FillRank(Node& cell, int rank);
    int ownRank = 0;
};
Popup_ArenaInfo& BuildArenaInfo(Node& board);

}  // namespace orbitfall
