/*
 * Coming into view changes nothing here, as `Shown` is empty.
 */
#include "game/home/shop/shop_gifts.h"

namespace orbitfall {

void Shop_Gifts::Shown() {}

}  // namespace orbitfall
