#include "game/ui/ways.h"

#include "game/framework/board_manager.h"

namespace orbitfall {

void ShopWay::Open(ShopTab newTab) {
    const BoardID here = BoardManager::currentBoard;
    if (here == BoardID::BoardShopBig) return OpenTabStatic(newTab);
    backBoard = here == BoardID::BoardShopEnergy ? EnergyShopWay::backBoard : here;
    tab = newTab;
    Post<EventID::OpenBoard>({BoardID::BoardShopBig, LoadBoardMode::Single});
}

void EnergyShopWay::Open() {
    backBoard = BoardManager::currentBoard;
    Post<EventID::OpenBoard>({BoardID::BoardShopEnergy, LoadBoardMode::PopUp});
}

void LabWay::Open() {
    backBoard = BoardManager::currentBoard;
    Post<EventID::OpenBoard>({BoardID::BoardUpgrades, LoadBoardMode::Single});
}

}  // namespace orbitfall
