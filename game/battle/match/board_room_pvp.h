#pragma once

#include <array>

#include "game/battle/match/opponents.h"
#include "game/battle/player/gp_state_anim_player.h"
#include "game/ui/leagues/pvp_logo.h"

namespace orbitfall {

// A player's card; empty until somebody has come.
class PVP_Player : public Component {
public:
    Own<Node> loadingObj, activeObj;
    Own<Sprite> avatarRen;
    Own<Label> playerNameText, rankText;
    Own<PVPLogo> emblem;
    void Setup(const PVP::Player& player);
    void Clear();
};

// Where a match begins: rivals come one after the other while a clock runs, then the ship flies in. A touch hurries them.
class Board_RoomPVP : public Opponents {
public:
    static constexpr int rivals = 5, alone = 2;  // the card of an only rival

    Own<Node> player;
    Own<PVP_Player> mine;
    std::array<Ref<PVP_Player>, rivals> allOpponents;
    Own<Label> textTimer;
    Own<Node> searching, found;  // one of them in the middle
    Own<Clips> anim;

    void Created() override;
    void Shown() override;
    void OnPressedHurry() { isHurried = true; }

private:
    Routine IEWaitOpponents();
    Routine IELoadRandomOpponent();
    Routine Pause(float seconds);
    Routine ShowPlayer();
    void StartPlay();

    Running waiting;
    bool isHurried = false, isLeaving = false;
};

void BuildRoom(Node& scene, Node& player);

}  // namespace orbitfall
