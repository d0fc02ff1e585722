#include "game/ui/rewards/board_shop.h"

#include "game/framework/board_manager.h"
#include "game/data/offers/board_shop_energy.h"

namespace orbitfall {

void Board_Shop::Open(ShopTab newTab) {
    const BoardID here = BoardManager::currentBoard;
    if (here == BoardID::BoardShopBig) return OpenTabStatic(newTab);
    backBoard = here == BoardID::BoardShopEnergy ? Board_ShopEnergy::backBoard : here;
    tab = newTab;
    Post<EventID::OpenBoard>({BoardID::BoardShopBig, LoadBoardMode::Single});
}

}  // namespace orbitfall
