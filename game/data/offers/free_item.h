#pragma once

#include "game/framework/base/saved_amount.h"

namespace orbitfall {

// One of the start items may be free for a while: a gift of the VIP levels and of the video gifts.
class FreeItem {
public:
    static constexpr int ItemCount = 4;
    static constexpr SavedAmount IndexItemFree = SavedAmount("START_ITEM_FREE_INDEX", -1, -1, true).UpTo(ItemCount - 1);  // -1: none is free
    static double SecondsFree();
    static void AddTimeFree(double seconds);
    static void GiveItem(double seconds);  // any one, or more time of the one that is free already
    static void ResetFreeItem();
};

}  // namespace orbitfall
