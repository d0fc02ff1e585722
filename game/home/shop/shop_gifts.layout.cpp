/*
 * Puts the component on the page's board, then lays a list.
 */
#include "game/home/shop/shop_gifts.h"

namespace orbitfall {

void BuildShopGifts(const BoardFrame& page) {
    page.board.Add<Shop_Gifts>();
    page.List(page.room.max.y);
}

}  // namespace orbitfall
