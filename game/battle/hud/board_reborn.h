#pragma once

#include <string_view>
#include <vector>

#include "game/framework/board.h"

namespace orbitfall {

class Label;
class Popup_Notices;
class Sprite;

// Offers to go on after the ship was lost: with it, or with another one that waits in the hangar.
class Board_Reborn : public Board {
public:
    static inline std::vector<int> ListIdDie;      // ships lost in this battle, the last one at the end
    static inline std::vector<int> IdUsePlayers;   // the battle's ships
    static inline int IdIsAlive = 0;               // the other ship
    static constexpr int MaxStock = 3;             // times a day that a ship may step in for another
    static bool IsFreeReborn();                    // for beginners and ships on trial
    static int GetStock(int id);                   // times that it did so today
    static void SetStock(int id, int stock);
    static void ResetStocks();

    struct SortPlayerLevelStruct {
        int id, lv, rank;
        bool isBought;
        float star;
        std::string_view sprite;
    };
    std::vector<SortPlayerLevelStruct> allDataPlayers;  // as shown
    int idChoosen = 0;

    void OpenBoard() override;
    void CloseBoard() override { node.Hide(); }
    void Escape() override { OnPressedButtonBack(); }
    void OnPressedButtonContinue();
    void OnPressedButtonBack();
    void OnClickCell(int row);

    struct Cell {
        Ref<Node> node;
        Ref<Sprite> frame, ship;
        Ref<Label> level, status;
    };
    std::vector<Cell> cells;
    Cell slotChosen, slotAlive;
    Ref<Label> textReborn, textCost, textGems, textEnergy;
    Ref<Node> parentCells, cellSelected, btnExit, parentBoard;
    Ref<Popup_Notices> popupNotice;

private:
    enum class Way { Free, Gems, Energy };
    static bool IsLost(int id);
    static bool IsInUse(int id);
    static bool IsMemberGift();                    // the first revive of premium members
    static SortPlayerLevelStruct RowOf(int id);
    void GetListDataPlayers();
    void ShowCell(const Cell& cell, const SortPlayerLevelStruct& row);
    void CheckButtons();
    Way WayOn() const;
    int Cost() const;

    bool miniBoard = false;                        // there is nothing to choose from
    bool isQuiting = false;
};

void AddRebornBoard();

}  // namespace orbitfall
