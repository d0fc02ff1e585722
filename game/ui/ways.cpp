/*
 * Remembers where the player came from and what a board should show, then opens the board by
 * event. Each Open notes the current board before posting, as that is where the way back leads.
 */
#include "game/ui/ways.h"

#include "game/data/stages/fight_boss_rules.h"
#include "game/data/stages/stage_datas.h"
#include "game/framework/board_manager.h"
#include "game/framework/popup_order.h"

namespace orbitfall {

int MapWay::ChapterIndex() {
    // The target chapter is looked up once and then kept until another is shown.
    if (chapterIndex < 0) chapterIndex = Stage_Datas::ChapterTarget();
    return chapterIndex;
}

void MapWay::ShowChapter(int chapter) {
    if (Stage_Datas::IndexNewChapter == chapter) Stage_Datas::IndexNewChapter = -1;
    chapterIndex = chapter;
}

// Unlike the chapter, the fallback is not stored, so it follows newly unlocked bosses.
int FightBossWay::IndexBoss() { return indexBoss < 0 ? FightBossRules::LastUnlocked() : indexBoss; }

// Whatever stands in front of the open shop closes, or the tab would not be seen: popups, the VIP board, the energy shop.
void ShopWay::Open(ShopTab newTab) {
    const BoardID here = BoardManager::currentBoard;
    const bool isOpen = BoardManager::IsOpenBoard(BoardID::BoardShopBig);
    if (isOpen || here == BoardID::BoardShopEnergy) PopupOrder::DismissInFrontOf(BoardManager::TopDepth());
    if (isOpen) {
        // Needs CloseBoard to change currentBoard at once, or the loop would not end. Each closed
        // board can uncover popups of the next, so they are dismissed every round.
        while (BoardManager::currentBoard != BoardID::BoardShopBig) {
            Post<EventID::CloseBoard>(BoardManager::currentBoard);
            PopupOrder::DismissInFrontOf(BoardManager::TopDepth());
        }
        return openTab(newTab);
    }
    // From home through the energy shop, this gives home: the energy shop's own way back is taken
    // over.
    backBoard = here == BoardID::BoardShopEnergy ? EnergyShopWay::backBoard : here;
    tab = newTab;
    Post<EventID::OpenBoard>({BoardID::BoardShopBig, LoadBoardMode::Single});
}

// Looks one step further when the shop was opened from the VIP board.
bool ShopWay::HasMenu() { return (backBoard == BoardID::BoardVip ? VipWay::backBoard : backBoard) == BoardID::BoardHome; }

void EnergyShopWay::Open() {
    backBoard = BoardManager::currentBoard;
    Post<EventID::OpenBoard>({BoardID::BoardShopEnergy, LoadBoardMode::PopUp});
}

void VipWay::Open() {
    backBoard = BoardManager::currentBoard;
    Post<EventID::OpenBoard>({BoardID::BoardVip, LoadBoardMode::PopUp});
}

void LabWay::Open() {
    tab = 0;
    backBoard = BoardManager::currentBoard;
    Post<EventID::OpenBoard>({BoardID::BoardUpgrades, LoadBoardMode::Single});
}

}  // namespace orbitfall
