// The 24 ships, and what levels, tech upgrades, items and the abilities picked for a battle make of them. A ship's index is its id
// less 10001.
#pragma once

#include <map>
#include <span>
#include <string_view>
#include <vector>

#include "game/data/ships/player_weapon_datas.h"
#include "game/data/ships/ship_ids.h"
#include "game/data/ships/unit_progress.h"

namespace orbitfall {

struct Player_Info {
    int id;
    std::string_view Sprite;
    float Star;    // its class, up to 5 in halves
    bool Actived;  // in the game
};

class Player_Get_Datas : public Player_Weapon_Datas {
public:
    static constexpr int Count = 24;
    static constexpr std::array<std::string_view, 7> listRankStrings = {"C", "B", "A", "S", "SS", "X", "XS"};

    // --- the ships
    static std::span<const Player_Info> GetListPlayers();  // by index
    static const std::vector<int>& GetListAllIdPlayers();
    static const std::vector<int>& GetListAllIdPlayerActived();
    static std::vector<int> GetAllShipNoUnlock();
    static bool IsUnlockedAll();
    static constexpr std::array<int, 4> listLegendaryPlayers = {ShipId::Manta, ShipId::Diadem, ShipId::Arbalest, ShipId::Kraken};
    static inline const std::map<int, int> listStarToTryLegendaryPlayers = {
        {ShipId::Manta, 100}, {ShipId::Diadem, 100}, {ShipId::Arbalest, 100}, {ShipId::Kraken, 100}};
    static inline const std::map<int, int> listStarToBuyLegendaryPlayers = {
        {ShipId::Manta, 200}, {ShipId::Diadem, 200}, {ShipId::Arbalest, 200}, {ShipId::Kraken, 200}};

    // --- cards and prices
    static std::vector<Cards> GetListCards(int number, int count, bool unlocked);
    static int GetRandomPlayerCard(bool unlocked);
    static int GetCostUnlockPlayer(int id);      // gems; -1: sold for money only
    static int GetTimeStarUnlocks(int id);       // seconds
    static int GetCostStarUnlockPlayer(int id);  // 0: not for stars; the largest number: no longer
    static bool IsOpenBoardPlayer();             // the ship board was opened once
    static void SetIsOpenBoardPlayer(bool on);
    static int GetCostReborn(int countReborn);   // gems for the revive of that number, from 1
    static int GetCostReborn2(int countReborn);
    static int GetMaxRebornCount(int vipLevel);  // -1: no limit
    static bool IsRichCountry();                 // decided once

    // --- parts of a stage's enemies that its three missions ask for
    using Missions = std::array<float, 3>;
    static Missions GetKillPercentMissionComplete(int mode);
    static Missions GetBranchPercent1(int mode);
    static Missions GetBranchPercent2(int mode) { return GetKillPercentMissionComplete(mode); }
    static Missions GetBranchPercent3(int mode) { return GetBranchPercent1(mode); }

    // --- health
    static float GetStartHp();
    static float GetHpStatPercent();
    static float GetGainHpItem();
    static float GetGainHpItemAddOverTime();
    static float GetGainHpItemAddTime() { return 5; }
    static float GetHpRecoverSpeed();
    static float TimeToImmuneOneHit();  // seconds between shields

    // --- cannons
    static float stepLevel(int level);
    static float GetMainCannonDamage(int shipIndex);
    static float GetMainCannonStatPercent();
    static float GetMainCannonRate(int shipIndex);  // seconds between shots
    static float GetMainCannonRatePercent();
    static float GetMainCannonCritPercent();
    static float GetWingCannonDamage(int shipIndex);
    static float GetWingCannonStatPercent();
    static float GetWingCannonDamageByBase(int shipIndex);
    static float GetWingCannonDamageByTech(int shipIndex);
    static float AddPowerPercentWhenHpBelow30();
    static float KillPercentWhenEnemyHpBelow30();

    // --- magnet, overdrive, secret weapon
    static float GetMagnetRange();
    static float GetMagnetStatPercent();
    static float GetPercentDropFreeOverDriveEvery30Seconds() { return 1; }
    static float GetTimeFreeOverdrive();  // seconds between drops
    static float GainHpPercentWhenUseOverDrive();
    static float GetSecretWeaponDamage();
    static float GetSecretWeaponStatPercent();
    static float GetSecretWeaponDuration();

    // --- talents
    static float GetTalentBombDamage();
    static float GetTalentRocketDamage();
    static float GetTalentStunDamage();
    static float GetTalentStunRanger();
    static float GetTalentInvisibleRanger();
    static float GetTalentLaserDamage();
    static float GetTalentMegaBombDamage();
    static float GetTalentInvisible2Ranger();
    static float GetMaxChargeDuration();
    static int GetMaxCountRockets();

    // --- power levels
    static int GetMaxPowerUpPoints();
    static int GetStartPowerUpPoints();  // uses up the start item: ask once a battle

    static constexpr float TimeResetInvincible = 3, TimeCanActiveInvincible = 10, TouchRanger = 15, stepCommon = 0.18f, StartHp = 2500,
        BaseHpRecoverSpeed = 0.01f, StartMagnetRange = 3, PercentFreeOverDrive = 0.1f, StartSecretWeaponDamage = 688,
        StartSecretWeaponDuration = 5, StartMaxDuration = 5, shipCloneLifeTime = 3, forceFieldDuration = 4.8f, p21_zoneDuration = 2;
    static constexpr std::array<float, 3> shipCloneDamage = {1.35f, 1.6f, 1.86f};  // of the wing cannons, from rank 2
    static constexpr Missions PercentToCompleteMissions222 = {0.2f, 0.6f, 0.98f};

    // What an ability does, by its number.
    static constexpr float abi5GainHp = 0.3f, abi7AddPlayerStartHp = 1, abi8AddDodgeRate = 50, abi9ReduceREDDmg = 0.2f,
        abi10ReduceREDDmg = 0.4f, abi11AddWingCannonDmg = 1, abi14ReduceCooldown = 0.68f, abi17AddPowerPerKill = 0.03f,
        abi19ReduceEnemyShotRate = 0.35f, abi20AddDmgSkillDrone = 1, abi21AddDmgDrone = 2.5f, abi22AddAgilityRate = 75,
        abi23AddItemRate = 2.5f, abi24CritRate = 10, abi25AddDroneShotRate = 2.5f, abi26AddDmgMelee = 2.9f, abi27AddDmgMelee = 1,
        abi29Amount = 0.5f, abi30Rate = 100, abi30Amount = 0.68f, abi31Rate = 0.9f, abi32Rate = 100, abi34Rate = 100,
        abi32Amount = 20000;

    static constexpr std::array<int, Count> PlayerStarCosts{}, PlayerTimeStars{};  // no ship is sold for stars
    static constexpr std::array<int, Count> PlayerCosts = {
        0, 0, 1050, 3150, -1, 3850, 4550, 2450, 2450, -1, 3850, -1, 3150, 4550, 4550, -1, 4550, 2450, -1, 4550, -1, 4550, -1, -1};
    static constexpr std::array<float, Count> StartMainCannonDamages = {
        4500, 220, 2680, 8000, 710, 1650, 255, 800, 500, 95, 336, 3000, 2350, 400, 515, 3000, 2689, 1800, 100, 2250, 100, 2800, 110, 3300};
    static constexpr std::array<float, Count> StartMainCannonRate = {
        4.8f, 6.8f, 4.8f, 5.8f, 4.8f, 4.8f, 5, 4.8f, 4.8f, 4.8f, 4.8f, 4.8f,
        6.8f, 10.5f, 4.8f, 10.5f, 5.6f, 4.8f, 12, 7.5f, 9, 10.5f, 9, 10.5f};
    static constexpr std::array<float, Count> StartWingCannonDamages = {
        218, 75, 186, 118, 236, 309, 365, 99, 165, 725, 230, 2800, 595, 800, 265, 2150, 589, 345, 250, 435, 1650, 686, 400, 820};
};

}  // namespace orbitfall
