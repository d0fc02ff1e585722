// The stat points of the three drop items (1 to 3) and the three droids (101 to 103), bought for wing coins. Each has stats 0 to 4.
#pragma once

#include <span>
#include <string>

namespace orbitfall {

class ItemRules {
public:
    static constexpr int NumberItemNormal = 3, NumberDroid = 3;

    static int GetStatPoints(int item, int stat);  // stat 0 of a droid is owning it
    static void SetStatPoints(int item, int stat, int points);

    // Per cent by points. A stat without any is on or off; a sixth one is the gain of each point beyond the fifth.
    static std::span<const float> AllStatAmounts(int item, int stat);
    static float GetStatValue(int item, int stat);  // at the player's points; 0 without any

    static int GetCostUpgrade(int item, int stat, int points);  // wing coins for the next point
    static int GetVipUnlock(int tab, int stat);                 // the tab's place on the board, 0 to 5
    static std::string GetItemName(int item);
};

}  // namespace orbitfall
