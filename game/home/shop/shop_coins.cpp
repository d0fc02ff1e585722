/*
 * Coming into view changes nothing here, as `Shown` is empty.
 */
#include "game/home/shop/shop_coins.h"

namespace orbitfall {

void Board_ShopCoins::Shown() {}

}  // namespace orbitfall
