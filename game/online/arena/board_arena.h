#pragma once

#include <array>

#include "game/online/contests/contest_board.h"
#include "game/online/contests/medal_shop.h"
#include "game/online/contests/rank_list.h"
#include "game/online/arena/popup_arena_info.h"
#include "game/online/arena/popup_arena_rewards.h"

namespace orbitfall {

class EnterBattle;

// The arena: the player's rank among ten, and the room in which the season's best scores decide about the next one.
class Board_Arena : public ContestBoard {
public:
    static constexpr int costEnergy = 15;
    static constexpr SavedAmount RequestAccess{"FIRST_OPEN_ARENA"};

    Own<EnterBattle> entry;
    std::array<Own<Sprite>, 5> iconRenderers;  // the player's rank in the middle
    Own<Label> textName, textDesc, textTime, textRoom, textMedal;
    Own<Node> parentOffline, parentOnline;     // without a score of this season, and with one
    Own<RankList> ranks;
    Own<Popup_ArenaInfo> popupInfo;
    Own<Popup_Notices> popupGetPower;
    Own<Popup_ArenaRewards> parentRewards;
    Own<MedalShop> popupShop;

    void Created() override;
    void Shown() override;
    void OnPressedButtonBack() override;
    void OnPressedButtonPlay();
    void OnPressedButtonUpgrade();
    void OnPressedButtonShop() { popupShop->node.Show(); }
    void OnPressedButtonShowInfo();
    void Ask();
    void Prepare();

private:
    GateRules Gate() const override;
    Consent Joining() const override { return {"txt_arena", "txt_arena_join_desc", &RequestAccess}; }
    Routine Enter() override;
    Answer<bool> CheckLogInRank();             // where the player stands; false: the service does not answer
    Answer<bool> CollectSeason();
    Answer<bool> DisplayRank();
    void SetIcons();
    void ShowMedals();
    void ShowGain(int medals, int gems);
    bool ShowSeason(int64_t end);              // false: it is over, and its results are being added up

    int currentLevel = 0, roomIndex = -1;
    int64_t now = 0;
    bool isReadyToPlay = false;
};

void AddArenaBoard();

}  // namespace orbitfall
