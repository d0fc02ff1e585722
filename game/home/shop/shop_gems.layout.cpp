/*
 * Puts the component on the page's board, then lays a list.
 */
#include "game/home/shop/shop_gems.h"

namespace orbitfall {

void BuildShopGems(const BoardFrame& page) {
    page.board.Add<Board_ShopGems>();
    page.List(page.room.max.y);
}

}  // namespace orbitfall
