// The stat points of the three drop items (1 to 3) and the three droids (101 to 103), bought for wing coins. Each has stats 0 to 4.
#pragma once

#include <array>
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

    // --- what players do
    static constexpr std::array<int, NumberItemNormal + NumberDroid> items = {1, 2, 3, 101, 102, 103};  // in the order of the board
    static bool IsGraded(int item, int stat);     // it has five points and more
    static int GetGrade(int item, int stat);      // 0 until the first five are full, if it grows without end
    static int GetPips(int item, int stat);       // of its grade
    enum class Next { Point, Order, Vip, Nothing };  // what it waits for: wing coins, the stat before it, a VIP level, nothing more
    static Next NextOf(int item, int stat);
    static bool Buy(int item, int stat);          // a droid's first point brings the droid
    static std::string GetItemInfo(int item, int stat);  // what the next point does, or what all of them do
};

}  // namespace orbitfall
