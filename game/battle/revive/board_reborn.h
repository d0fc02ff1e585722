#pragma once

#include <array>
#include <string_view>
#include <vector>

#include "game/battle/revive/board_reborn_iap.h"
#include "game/data/ships/reborn_rules.h"
#include "game/ui/widgets/price_tag.h"
#include "game/ui/widgets/progress_bar.h"
#include "game/ui/widgets/unit_cell.h"

namespace orbitfall {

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
    void TellMissing(int kind);
    void Created() override;

    struct Block {                                 // of the panel, from the top down
        Ref<Node> node;
        float height;
    };
    std::vector<Ref<UnitCell>> cells;
    std::vector<Block> blocks;
    Own<UnitCell> slotChosen, slotAlive;
    Own<Label> textGems, textEnergy, textReborn;   // the parents of the first two are their grounds
    Own<PriceTag> costGems, costEnergy;
    Own<ProgressBar> progress;                     // how far the stage had come
    Own<Sprite> background;
    Own<Node> header, parenProcess, parentBackup, textInfo, parentCells, parentItems;
    Own<Node> btnContinueFree, btnContinueByGems, btnContinueByEnergy, btnContinueByAds, btnPremium, btnExit, addPA;
    Own<Popup_Notices> popupNotice;

private:
    static bool IsLost(int id);
    static bool IsInUse(int id);
    static bool IsMemberGift();                    // the first revive of premium members
    static bool IsFree();
    static SortPlayerLevelStruct RowOf(int id);
    void GetListDataPlayers();
    void ShowCell(UnitCell& cell, const SortPlayerLevelStruct& row, bool isChosen = false);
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
