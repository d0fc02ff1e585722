// A bundle of rewards: what packs hold, what missions pay, what passes give. Its fields stand in the order of the kinds.
#pragma once

#include <array>
#include <span>
#include <vector>

namespace orbitfall {

// The kinds, where a number is wanted.
struct Reward {
    enum Kind {
        Coins, Gems, Item0, Item1, Item2, Item3, Overdrive, Energy,
        DeviceC, DeviceB, DeviceA, DeviceS, DeviceSS,
        DroneExp, DroneCards, PlayerCards,
        Key0, Key1, Key2, WingCoins, VipPoint, TimeRewards, ArenaMedal, PvPMedal,
        TryDrone, TryShip, Premium, EventCoins,
        Count
    };
    static constexpr bool IsItem(int kind) { return kind >= Item0 && kind <= Item3; }
    static constexpr bool IsDevice(int kind) { return kind >= DeviceC && kind <= DeviceSS; }
    static constexpr bool IsCards(int kind) { return kind == DroneCards || kind == PlayerCards; }
};

struct Shop_Pack {
    int Gcoins = 0, Gems = 0, Item0 = 0, Item1 = 0, Item2 = 0, Item3 = 0, Overdrive = 0, Energy = 0;
    int DeviceC = 0, DeviceB = 0, DeviceA = 0, DeviceS = 0, DeviceSS = 0;  // new devices of that rank
    int DroneExp = 0, DroneCards = 0, PlayerCards = 0;
    int Key0 = 0, Key1 = 0, Key2 = 0, WingCoins = 0, VipPoint = 0, TimeRewards = 0, ArenaMedal = 0, PvPMedal = 0;
    int TryDrone = 0, TryShip = 0, Premium = 0;            // loans, and days of membership
    int EventCoins = 0;
    int multipleBonus = 0;  // shown as "+{0}%", never granted

    static constexpr int KindCount = Reward::Count;
    int& At(int index);                                        // of all amounts
    static int GetValueByIndex(const Shop_Pack& pack, int index);  // 0 for any other index
    static std::vector<int> GetListIndexRewards(const Shop_Pack& pack);  // the kinds it holds
    static void AddPacks(Shop_Pack& toPack, const Shop_Pack& addPack);
    // Kinds drawn for a box of daily quests, with repetition.
    static std::vector<int> GetListIndexRandomRewards(const Shop_Pack& box, int numberRewards, int typeBox);

    // --- the fixed rewards of the game
    static const Shop_Pack PremiumDailyRewards, FreeGift;
    static const std::array<Shop_Pack, 3> PackSpec, PackDaily, PackDailyVideo;
    static const std::array<Shop_Pack, 5> PackWeekly;
    static const std::array<Shop_Pack, 20> allFightBossRewards;                // by boss
    static const std::array<Shop_Pack, 7> allVipRewards, allVipRewardsFree;    // by VIP level

    // Premium members are never offered energy: these give them gems instead.
    static Shop_Pack BoxRewards(int typeBox);
    static std::array<Shop_Pack, 2> allBattlePassPacks(int level);             // free, and on the VIP track; 30 levels
    static Shop_Pack allLogInRewards(int day);                                 // 30 days
};

}  // namespace orbitfall
