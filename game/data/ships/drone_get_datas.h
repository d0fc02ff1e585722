// The 12 drones (20001 to 20012): their tables, and what ranks, levels and the abilities picked for a battle make of them.
#pragma once

#include "game/data/ships/ship_ids.h"
#include "game/data/ships/unit_progress.h"

namespace orbitfall {

class Drone_Get_Datas {
public:
    static constexpr int FirstId = DroneId::Spike, CountDrones = 12;
    static constexpr int MAX_RANK_INDEX = UnitProgress::MAX_RANK_INDEX;
    static constexpr std::array<int, 7> MaxLevelPerRanks = UnitProgress::MaxLevelPerRanks;
    static constexpr std::array<int, 7> CardUpgrades = {0, 10, 20, 80, 250, 350, 500};  // cards that a rank takes

    // --- in a battle
    static float GetBaseDamage(int id, int rank = -1);  // -1: the drone's own
    static float GetDroneSkillDamage(int id);
    static float GetDroneSkillAttackDuration(int id);   // seconds
    static float GetDroneAbilityCooldown(int slot);     // seconds; asking for the first one ever makes the next ones longer

    // --- prices
    // gems for the next rank, beside CardUpgrades; 0 if not owned, 9999 if there is none
    static int GetCostCraftDrone(int id);
    static int GetUpgadeCostCoins(int id, int level);
    static int GetUpgradeCostGems(int id, int level);
    static int GetUpgradeCostExp(int level);
    static bool IsNoStarUnlock(int id) { return id > DroneId::Orbit; }
    static bool IsCanUnlockIAP(int id) { return id == DroneId::Broom; }
    static bool IsNoUnlockGem(int id) { return id == DroneId::Broom; }
    static int GetTimeStarUnlocks(int id);              // seconds
    static int GetUnlockNowCost(int id);                // gems
    static int GetUnlockStarCost(int id);               // 0: not for stars; the largest number: no longer
    static bool IsOpenBoardDrone();                     // the drone board was opened once
    static void SetIsOpenBoardDrone(bool on);
    static std::vector<Cards> GetListCards(int number, int count, bool unlocked);

    // --- by index, which is the id less 20001
    static constexpr std::array<int, CountDrones> StartRanks = {2, 2, 2, 2, 2, 2, 2, 2, 2, 2, 2, 2};
    static constexpr std::array<int, CountDrones> UnlockNowCosts = {200, 500, 1500, 2500, 3500, 3500, 4000, 5500, 5500, 4500, 2500, 5500};
    static constexpr std::array<float, CountDrones> BaseDamages = {450, 600, 6000, 135, 935, 315, 650, 1200, 248, 650, 1200, 2650};
    static constexpr std::array<float, CountDrones> StartDroneSkillDamages = {
        556, 10000, 5600, 710, 1999, 2650, 933, 5500, 1085, 7200, 1868, 1199};
    static constexpr std::array<int, CountDrones> PlayerTimeStars = {0, 432000};
    static constexpr std::array<int, CountDrones> UnlockStarCosts = {0, 50};
    static constexpr std::array<float, CountDrones> allAbiDroneCooldown = {90, 90, 90, 90, 110, 100, 110, 100, 90, 90, 90, 90};

    // --- the drones' weapons: seconds, units a second, and numbers of the object pool
    static constexpr float d1_shotRate = 0.3f, d1_shotSpeed = 18;
    static constexpr int d1_idBlt = 80012;
    static constexpr float d2_turnRate = 0.5f, d2_shotRate = 0.1f, d2_shotSpeed = 18;
    static constexpr int d2_idBlt = 80013, d2_turnNumber = 3;
    static constexpr float d3_shotRate = 2, d3_shotSpeed = 24;
    static constexpr int d3_idBlt = 80014, d3_turnNumber = 3;
    static constexpr float d4_shotRate = 3;
    static constexpr int d4_turnNumber = 3;
    static constexpr float d5_turnRate = 0.68f, d5_shotRate = 0.1f, d5_shotSpeed = 18;
    static constexpr int d5_idBlt = 86001, d5_turnNumber = 5;
    static constexpr float d6_turnRate = 0.12f, d6_shotRate = 0.12f, d6_shotSpeed = 25;
    static constexpr int d6_idBlt = 86005, d6_turnNumber = 1;
    static constexpr float d8_turnRate = 1, d8_shotRate = 1, d8_shotSpeed = 18;
    static constexpr int d8_idBlt = 86012, d8_turnNumber = 1;
    static constexpr float d10_turnRate = 0.12f, d10_shotRate = 0.12f, d10_shotSpeed = 25;
    static constexpr int d10_idBlt = 86013, d10_turnNumber = 3;
    static constexpr float d11_turnRate = 0.68f, d11_shotRate = 0.1f, d11_shotSpeed = 18;
    static constexpr int d11_idBlt = 86017, d11_turnNumber = 1;
    static constexpr float d12_turnRate = 1, d12_shotRate = 1, d12_shotSpeed = 18;
    static constexpr int d12_idBlt = 86022, d12_turnNumber = 1;
};

}  // namespace orbitfall
