/*
 * Puts the component on the page's board, then lays a list.
 */
#include "game/home/shop/shop_coins.h"

namespace orbitfall {

void BuildShopCoins(const BoardFrame& page) {
    page.board.Add<Board_ShopCoins>();
    page.List(page.room.max.y);
}

}  // namespace orbitfall
