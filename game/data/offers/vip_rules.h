// VIP levels: what every purchase counts, and the points at which a level begins.
#pragma once

#include <array>
#include <optional>

#include "game/data/grant.h"
#include "game/data/offers/purchases.h"
#include "game/framework/base/saved_amount.h"

namespace orbitfall {

class VipRules {
public:
    // Level i + 1 begins at entry i; the last entry begins none.
    static constexpr std::array<int, 7> listVipPointNeeds = {10, 55, 150, 350, 600, 1000, 3000};
    static constexpr int Levels = 6;
    static int ReachVip(int addPoint);  // the new level, or -1 when it did not rise
    static int PointsOfNext();          // at which the next level begins, or the last one began

    // --- the packs, by level - 1: once for gems, then once a day for money
    static constexpr std::array<int, Levels> allCostSaleVipRewards = {100, 650, 1500, 3000, 5000, 8500};
    static constexpr std::array<int, Levels> allCostFakeVipRewards = {2050, 3375, 5310, 8380, 11100, 15050};  // what it holds is worth
    static constexpr std::array<int, Levels> allIdPacks = {55, 56, 57, 58, 59, 60};
    enum class PackState { Locked, ForGems, ForMoney, BoughtToday };
    static PackState StateOf(int index);
    static std::optional<Granted> BuyForGems(int index);  // none: it is not for gems now, or there are too few
    static Purchase PurchaseOf(int index);                // which counts no points
    static bool IsDailyBought(int index);
    static void SetDailyBought(int index, bool isBought);

    // --- today's gift, for the player's own level
    static constexpr std::array<int, Levels> TimeFreeItems = {15, 15, 20, 25, 30, 35};  // minutes that one start item is free
    static constexpr SavedAmount IsGetVipFree{"IsGetVipFree"};        // it was taken
    static constexpr SavedAmount IsVipFreeItems = SavedAmount("IS_VIP_FREE_ITEMS").UpTo(99);  // how often those minutes wait for the next battle
    static bool HasFreeGift();
    static std::vector<Granted::Item> GiftOf(int index);  // by level - 1
    static std::optional<Granted> ClaimFree();            // none: there is none now

    static void ResetVipFree();                           // every day
};

// The VIP points of what is sold for money: three for each unit that it costs.
class VipPrices {
public:
    static constexpr int multipleVipPoint = 3, proForverVipPoint = 200, timerewardForverVipPoint = 50;
    static constexpr std::array<int, 71> allCostProducts = {
        10, 4, 8, 16, 40, 80, 160, 2, 5, 10,
        1, 5, 5, 1, 1, 5, 10, 20, 50, 1,
        5, 5, 5, 5, 10, 4, 5, 3, 0, 2,
        20, 80, 160, 4, 5, 0, 5, 15, 20, 5,
        10, 12, 20, 50, 100, 20, 50, 100, 50, 3,
        8, 10, 1, 1, 1, 1, 1, 1, 1, 1,
        1, 5, 8, 100, 0, 5, 10, 15, 20, 25, 30};
    // By rank, from A to X, and index. Of the drones only one is sold so.
    static constexpr std::array<std::array<int, 24>, 4> PlayerFakePriceForVipPoints = {{
        {0, 0, 0, 5, 15, 6, 12, 3, 3, 12, 6, 6, 4, 10, 10, 20, 0, 0, 20, 8, 20, 20, 20, 20},
        {2, 3, 3, 5, 15, 6, 15, 4, 4, 15, 6, 6, 5, 10, 15, 25, 10, 4, 25, 10, 25, 25, 25, 25},
        {4, 5, 5, 8, 18, 10, 18, 6, 6, 18, 10, 10, 6, 12, 18, 30, 12, 6, 30, 12, 30, 30, 30, 30},
        {6, 8, 8, 9, 20, 15, 20, 9, 9, 25, 15, 15, 12, 18, 30, 40, 18, 9, 40, 18, 40, 40, 40, 40}}};

    static std::string TextOf(int points);  // "+60 VIP points"
    static int GetVipPoint(int index);      // of a product number
    static int GetPlayerVipPoint(int index, int rank);
    static int GetDroneVipPoint(int index, int rank);
    static int GetCostBeforeOffer(int index, int rank);  // of a ship's rank that is today's offer
};

}  // namespace orbitfall
