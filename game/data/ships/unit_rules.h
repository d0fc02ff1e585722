// What players do with their ships and drones: get them, make them stronger, take them along. The id tells which of both it is.
#pragma once

#include <string>
#include <vector>

#include "game/data/ships/ship_ids.h"
#include "game/data/shop_pack.h"

namespace orbitfall {

class UnitRules {
public:
    static constexpr int ShipOfPointsPass = ShipId::Rime;  // it alone has that one

    // --- what boards tell
    static std::vector<int> GetOrder(bool areDrones);    // of their lists: by class, those of later versions last
    static bool IsUnit(int id);                          // there is such a ship or drone
    static bool IsActived(int id);
    static float GetStars(int id);
    static bool IsLegendary(int id);
    static std::string GetName(int id);
    static bool CanFly(int id);                          // owned, or lent for now
    static int GetRank(int id);
    static int GetLevel(int id);
    static int GetMaxLevel(int rank);
    static int GetCards(int id);
    static int GetCardsOfNext(int id);                   // that its next rank takes, or owning it
    static bool CanBuild(int id);                        // who is not owned yet, but has all cards
    static int GetPower(int id);                         // of drones: what a hit does in battle

    // --- prices; what nothing can buy has none
    static Shop_Pack PriceOfLevel(int id, bool isForGems);
    static Shop_Pack PriceOfRank(int id);                // gems and cards
    static int GemsToOwn(int id);                        // 0: not for gems
    static int MoneyToOwn(int id);                       // VIP points count by it; 0: not for money
    static int StarsToOwn(int id);                       // to have, not to pay; 0: not for stars, or no longer
    static double TimeOfStars(int id);                   // seconds in which they still suffice

    // What the board offers for it, the most useful last: at most two.
    enum class Way { LevelForCoins, LevelForGems, Rank, Gems, Money, Stars, PointsPass, BeginnerPack };
    static std::vector<Way> GetWays(int id);

    // --- deeds, each saved at once; false: nothing has changed
    static bool Buy(int id);
    static bool UnlockByStars(int id);
    static bool AddLevel(int id, bool isForGems);
    static bool AddRank(int id);                         // whoever has the cards of one can build it, too
    static void TakeAlong(int slot, int id);             // who flies in the other slot swaps; 0: no drone
    static int SlotOf(int id);                           // -1: it stays at home
};

}  // namespace orbitfall
