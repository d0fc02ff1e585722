/*
 * Coming into view changes nothing here, as `Shown` is empty.
 */
#include "game/home/shop/shop_market.h"

namespace orbitfall {

void Board_BigShop::Shown() {}

}  // namespace orbitfall
