#pragma once

#include <array>
#include <string_view>
#include <vector>

#include "game/battle/revive/board_reborn_iap.h"
#include "game/data/ships/reborn_rules.h"

namespace orbitfall {

class Sprite;

// Offers to go on after the ship was lost: with it, or with another one that waits in the hangar.
class Board_Reborn : public Board, public RebornRules {
public:
    static inline std::vector<int> ListIdDie;      // ships lost in this battle, the last one at the end
    static inline std::vector<int> IdUsePlayers;   // the battle's ships
    static inline int IdIsAlive = 0;               // the other ship
    static bool IsHasRebornByVideoAds();

    struct SortPlayerLevelStruct {
        int id, lv, rank;
        bool isBought;
        float star;
        std::string_view sprite;
    };
    std::vector<SortPlayerLevelStruct> allDataPlayers;  // as shown
    int idChoosen = 0;

    void OpenBoard() override;
    void Escape() override;
    void OnPressedButtonContinueFree();
    void OnPressedButtonContinueByGems();
    void OnPressedButtonContinueByEnergy();
    void OnPressedButtonContinueByAds();
    void OnPressedButtonPremium();
    void OnPressedButtonBack() override;
    void OnClickCell(int row);
    void Created() override;
    void Frame() override;

    struct Cell {
        Ref<Node> node, lock;
        Ref<Sprite> frame, ship;
        Ref<Label> level, status;
    };
    struct Counter {
        Ref<Node> node;
        Ref<Label> text;
        int shown = 0;
    };
    struct Block {                                 // of the panel, from the top down
        Ref<Node> node;
        float height;
    };
    std::vector<Cell> cells;
    std::vector<Block> blocks;
    Cell slotChosen, slotAlive;
    Counter gems, energy;
    Own<Label> textReborn, textCost, textCostEnergy;
    Own<Sprite> background, fillRenderer;
    Own<Node> header, handler, parenProcess, parentBackup, textInfo, parentCells, cellSelected, parentItems;
    Own<Node> btnContinueFree, btnContinueByGems, btnContinueByEnergy, btnContinueByAds, btnPremium, btnExit, objPremium, addPA;
    Own<Popup_Notices> popupNotice;
    static constexpr float barLength = 6;

private:
    static bool IsLost(int id);
    static bool IsInUse(int id);
    static bool IsMemberGift();                    // the first revive of premium members
    static bool IsFree();
    static SortPlayerLevelStruct RowOf(int id);
    void GetListDataPlayers();
    void ShowCell(const Cell& cell, const SortPlayerLevelStruct& row);
    void CheckButtons();
    void Arrange();
    void SetTitle();
    void Refresh();
    int Cost() const;
    bool MayGoOn();
    void GoOn();
    void GiveUp();
    void OnVideoEnded(bool isSeen);
    void SetEffect(std::string_view text);
    Routine UpdateSlider();

    LazyPopup<Board_Reborn_IAP> popupIAP{"Boards/Board_RebornIAP"};
    bool miniBoard = false;                        // there is nothing to choose from
    bool isQuiting = false;
};

void AddRebornBoard();

}  // namespace orbitfall
