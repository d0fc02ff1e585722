/*
 * Coming into view changes nothing here, as `Shown` is empty.
 */
#include "game/home/shop/shop_gems.h"

namespace orbitfall {

void Board_ShopGems::Shown() {}

}  // namespace orbitfall
