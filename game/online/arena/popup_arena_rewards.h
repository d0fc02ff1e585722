#pragma once

#include "game/data/grant.h"
#include "game/ui/make.h"
#include "game/ui/offers/reward_row.h"
#include "game/ui/popup.h"

namespace orbitfall {

// A season is over: the rank after it, and what the place has won. It is booked already.
class Popup_ArenaRewards : public Popup {
public:
    Own<Sprite> ribbon, emblem, fallen, oldEmblem, newEmblem;
    Own<Label> textRankCongratulations, textRankName, textRankReached;
    Own<Node> rays, arrow, cheer;
    Own<RewardRow> rewards;

    void Show(int place, int oldRank, int newRank, bool isRoomFull, const Granted& granted);
    bool IsOpen() const { return node.IsShown(); }
    void OnClaim() { PlayHide(); }
};
Popup_ArenaRewards& BuildArenaRewards(Node& board);

std::string ArenaRankName(int rank);
std::string ArenaEmblem(int rank);

}  // namespace orbitfall
