// The three droids (101 to 103) that can be called into a battle: prices, damage, and what the player owns of them.
#pragma once

#include <array>

namespace orbitfall {

class Droid_Data_Balance {
public:
    static constexpr int MaxLevelUpgrade = 50;
    static constexpr float GrowthPerLevel = 0.16f;  // of the damage, as drones grow
    static constexpr std::array<float, 5> BaseDamages = {500, 120, 816, 400, 400};
    static constexpr std::array<float, 6> DroidTimeOut = {10, 10, 10, 10, 10, 10};
    static constexpr std::array<int, 3> UnlockCosts = {0, 500, 800}, UnlockStarCosts = {50, 125, 250}, StartRanks = {0, 0, 0};

    static float GetDroidTimeOut(int id);  // seconds that it stays
    static float GetBaseDamage(int id);
    static int GetUnlockCost(int id);      // gems; 0: a watched video
    static int GetUnlockStarCost(int id);  // stars to own, not to pay
    static int GetUpgadeCostCoins(int id, int level);
    static int GetUpgradeCostGems(int id, int level);
    static int GetDroidRank(int id);
    static int GetDroidLevel(int id);
    static void SetDroidLevel(int id, int level);
    static bool IsBought(int id);
    static void SetBought(int id);

    // --- deeds, saved at once; false: nothing has changed
    static bool AddLevel(int id, bool isForGems);
    static bool HasStars(int id);          // to unlock it
    static bool Buy(int id);               // for gems; one that a video brings is not sold
};

}  // namespace orbitfall
