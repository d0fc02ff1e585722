// What the player owns of each ship (10001 to 10024), the two ships that fly, the tech upgrades, and the day's ship offer.
#pragma once

#include "engine/store/store.h"
#include "game/data/ships/ship_ids.h"
#include "game/data/ships/unit_progress.h"

namespace orbitfall {

class Player_Saved_Datas {
public:
    static constexpr int FirstId = ShipId::Kestrel, Count = 24;
    static constexpr std::array<int, 7> MaxLevelPerRanks = UnitProgress::MaxLevelPerRanks;
    static constexpr int MAX_RANK_INDEX = UnitProgress::MAX_RANK_INDEX;
    static constexpr std::array<int, 7> CardUpgrades = {0, 20, 50, 80, 250, 500, 800};  // cards that a rank takes
    static constexpr std::array<int, Count> StartRanks = {2, 2, 2, 2, 2, 2, 2, 2, 2, 2, 2, 2, 2, 2, 2, 2, 2, 2, 2, 2, 2, 2, 2, 2};

    static bool IsPlayerUnlocked(int id);  // a lent ship is not
    static void SetPlayerUnlocked(int id, PurchaseType type);
    static int GetPlayerRank(int id);
    static void SetPlayerRank(int id, int rank);
    static int GetPlayerLevel(int id);
    static void SetPlayerLevel(int id, int level);
    static int GetPlayerCards(int id);
    static void SetPlayerCards(int id, int cards);
    static int GetPlayerDefaultSkin(int id);  // the one that the player chose; -1: none yet
    static void SetPlayerDefaultSkin(int id, int skin);
    static int GetPlayerSkin(int id);         // the one that it wears now; a lent ship has that of its rank

    // --- the two battle slots
    static int GetPlayerUsed(int slot);
    static void SetPlayerUsed(int slot, int id);
    static void CheckDoubleIDShip();

    // --- tech upgrades, as saved; whoever needs them in a battle asks Tech_Datas
    static int GetTechStatPoints(int i);
    static void SetTechStatPoints(int i, int points);
    static int GetTechStatLevel(int i);
    static void SetTechStatLevel(int i, int level);
    static int GetTechLabLevel();
    static void SetTechLabLevel(int level);

    // --- prices
    // gems for the next rank, beside CardUpgrades; 0 if the ship is not owned, 9999 if there is none
    static int GetCostCraftPlayer(int id);
    static int GetUpgadeCostCoins(int id, int level);
    static int GetUpgradeCostGems(int id, int level);

    // --- the ship whose next rank is offered today; -1: none
    static inline Pref<int> IndexPlayerOffer{"IndexPlayerOffer", -1}, IndexPlayerRankOffer{"IndexPlayerRankOffer", -1};
    static inline Pref<int> LastShipUnlocked{"LastShipUnlocked", -1};  // until it was offered
    static void CheckOffer();

private:
    static void OfferPlayer(int id, int rank);
};

}  // namespace orbitfall
