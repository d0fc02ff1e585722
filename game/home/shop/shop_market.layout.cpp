/*
 * Puts the component on the page's board, then lays a list.
 */
#include "game/home/shop/shop_market.h"

namespace orbitfall {

void BuildShopMarket(const BoardFrame& page) {
    page.board.Add<Board_BigShop>();
    page.List(page.room.max.y);
}

}  // namespace orbitfall
