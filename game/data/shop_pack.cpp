#include "game/data/shop_pack.h"

#include "engine/store/store.h"
#include "engine/time/random.h"
#include "game/data/game_datas.h"
#include "game/data/offers/energy_shop_rules.h"

namespace orbitfall {

static constexpr int Shop_Pack::*packFields[] = {
    &Shop_Pack::Gcoins, &Shop_Pack::Gems, &Shop_Pack::Item0, &Shop_Pack::Item1, &Shop_Pack::Item2, &Shop_Pack::Item3,
    &Shop_Pack::Overdrive, &Shop_Pack::Energy, &Shop_Pack::DeviceC, &Shop_Pack::DeviceB, &Shop_Pack::DeviceA, &Shop_Pack::DeviceS,
    &Shop_Pack::DeviceSS, &Shop_Pack::DroneExp, &Shop_Pack::DroneCards, &Shop_Pack::PlayerCards, &Shop_Pack::Key0, &Shop_Pack::Key1,
    &Shop_Pack::Key2, &Shop_Pack::WingCoins, &Shop_Pack::VipPoint, &Shop_Pack::TimeRewards, &Shop_Pack::ArenaMedal, &Shop_Pack::PvPMedal,
    &Shop_Pack::TryDrone, &Shop_Pack::TryShip, &Shop_Pack::Premium, &Shop_Pack::EventCoins,
};
static_assert(std::size(packFields) == Shop_Pack::KindCount);

int& Shop_Pack::At(int index) { return this->*packFields[index]; }

int Shop_Pack::GetValueByIndex(const Shop_Pack& pack, int index) { return index >= 0 && index < KindCount ? pack.*packFields[index] : 0; }

std::vector<int> Shop_Pack::GetListIndexRewards(const Shop_Pack& pack) {
    std::vector<int> kinds;
    for (int i = 0; i < KindCount; ++i)
        if (pack.*packFields[i] > 0) kinds.push_back(i);
    return kinds;
}

void Shop_Pack::AddPacks(Shop_Pack& toPack, const Shop_Pack& addPack) {
    for (int Shop_Pack::*field : packFields) toPack.*field += addPack.*field;
}

std::vector<int> Shop_Pack::GetListIndexRandomRewards(const Shop_Pack& box, int numberRewards, int typeBox) {
    std::vector<int> candidates = GetListIndexRewards(box), drawn;
    if (typeBox == 0 && box.DroneExp > 0) candidates.push_back(Reward::DroneExp);  // twice as likely in the first box
    while (int(drawn.size()) < numberRewards && !candidates.empty()) drawn.push_back(Random::Pick(candidates));
    return drawn;
}

// --- tables

const Shop_Pack Shop_Pack::PremiumDailyRewards = {.Gems = 300, .DroneCards = 20, .PlayerCards = 10};
const Shop_Pack Shop_Pack::FreeGift = {.Gems = 500, .Energy = 1000};

// What a box can hold; the quest board takes or replaces the amounts.
static constexpr Shop_Pack boxRewardsRoot[] = {
    {.Gcoins = 68, .Item0 = 1, .Item1 = 1, .Item2 = 1, .Item3 = 1, .Overdrive = 1, .Energy = 20, .DeviceC = 1, .DroneExp = 1, .WingCoins = 2},
    {.Gcoins = 68, .Gems = 1, .Item0 = 2, .Item1 = 2, .Item2 = 2, .Item3 = 2, .Overdrive = 2, .Energy = 2, .DeviceC = 2, .DeviceB = 1,
     .DroneExp = 1, .DroneCards = 1, .PlayerCards = 1, .WingCoins = 6, .VipPoint = 1},
    {.Gcoins = 68, .Gems = 1, .DeviceB = 1, .DeviceA = 1, .DroneExp = 1, .DroneCards = 5, .PlayerCards = 3, .WingCoins = 15, .VipPoint = 1},
};

const std::array<Shop_Pack, 3> Shop_Pack::PackSpec = {{
    {.Gcoins = 250000, .Gems = 3000, .Key1 = 60, .Key2 = 30, .multipleBonus = 12},
    {.Gcoins = 600000, .Gems = 6500, .Key2 = 60, .WingCoins = 280, .multipleBonus = 12},
    {.Gcoins = 99999, .Gems = 1200, .Key1 = 30, .multipleBonus = 12},
}};

const std::array<Shop_Pack, 5> Shop_Pack::PackWeekly = {{
    {.Gcoins = 25000, .Gems = 300, .Key1 = 25, .multipleBonus = 4},
    {.Gems = 2000, .Key1 = 180, .Key2 = 45, .multipleBonus = 5},
    {.Gems = 4900, .DeviceS = 1, .Key2 = 60, .WingCoins = 300, .multipleBonus = 6},
    {.Gems = 9999, .DeviceSS = 1, .Key2 = 120, .WingCoins = 666, .multipleBonus = 5},
    {.Gems = 29000, .DeviceSS = 2, .Key2 = 150, .WingCoins = 1500, .multipleBonus = 8},
}};

const std::array<Shop_Pack, 3> Shop_Pack::PackDaily = {{
    {.Gems = 30, .Overdrive = 3},
    {.DeviceB = 2, .Key0 = 30, .Key1 = 30, .WingCoins = 20, .multipleBonus = 2},
    {.DeviceA = 3, .Key1 = 30, .Key2 = 30, .WingCoins = 120, .multipleBonus = 3},
}};

const std::array<Shop_Pack, 3> Shop_Pack::PackDailyVideo = {{
    {.Gcoins = 3000, .Gems = 15},
    {.Gcoins = 5000, .Gems = 20, .PlayerCards = 2},
    {.Gcoins = 10000, .Gems = 25, .DroneCards = 3, .PlayerCards = 3},
}};

const std::array<Shop_Pack, 20> Shop_Pack::allFightBossRewards = {{
    {.Gems = 10, .DroneExp = 5000, .DroneCards = 6, .WingCoins = 6},
    {.Gems = 20, .DroneExp = 6500, .DroneCards = 8, .WingCoins = 6},
    {.Gems = 30, .DroneExp = 8000, .DroneCards = 8, .WingCoins = 8},
    {.Gems = 40, .DroneExp = 11000, .DroneCards = 9, .WingCoins = 8},
    {.Gems = 50, .DroneExp = 15000, .DroneCards = 9, .WingCoins = 9},
    {.Gems = 60, .DroneExp = 18000, .DroneCards = 10, .WingCoins = 9},
    {.Gems = 65, .DroneExp = 20000, .DroneCards = 10, .WingCoins = 9},
    {.Gems = 70, .DroneExp = 22000, .DroneCards = 10, .WingCoins = 10},
    {.Gems = 75, .DroneExp = 25000, .DroneCards = 11, .WingCoins = 10},
    {.Gems = 80, .DroneExp = 30000, .DroneCards = 11, .WingCoins = 10},
    {.Gems = 85, .DroneExp = 33000, .DroneCards = 12, .WingCoins = 11},
    {.Gems = 90, .DroneExp = 35000, .DroneCards = 12, .WingCoins = 11},
    {},
    {},
    {.Gems = 95, .DroneExp = 36000, .DroneCards = 12, .WingCoins = 11},
    {.Gems = 100, .DroneExp = 38000, .DroneCards = 12, .WingCoins = 12},
    {.Gems = 105, .DroneExp = 39000, .DroneCards = 15, .WingCoins = 12},
    {},
    {},
    {.Gems = 110, .DroneExp = 40000, .DroneCards = 15, .WingCoins = 15},
}};

const std::array<Shop_Pack, 7> Shop_Pack::allVipRewards = {{
    {},
    {.Gcoins = 20000, .DeviceB = 2, .PlayerCards = 20},
    {.Gcoins = 30000, .PlayerCards = 30, .Key1 = 60},
    {.Gcoins = 60000, .DeviceA = 1, .PlayerCards = 60, .WingCoins = 80},
    {.Gcoins = 80000, .DeviceS = 1, .PlayerCards = 80, .Key2 = 30},
    {.DeviceS = 1, .PlayerCards = 120, .Key2 = 60, .WingCoins = 150},
    {.Gcoins = 100000, .DeviceSS = 1, .PlayerCards = 200, .Key2 = 90},
}};

const std::array<Shop_Pack, 7> Shop_Pack::allVipRewardsFree = {{
    {},
    {.Gems = 15, .Key0 = 5},
    {.Gems = 20, .Key0 = 8},
    {.Gems = 25, .Key1 = 5},
    {.Gems = 30, .Key1 = 8, .WingCoins = 5},
    {.Gems = 40, .Key1 = 10, .WingCoins = 8},
    {.Gems = 50, .Key2 = 5, .WingCoins = 10},
}};

// Free, and on the VIP track.
static constexpr Shop_Pack battlePassPacks[30][2] = {
    {{.Gcoins = 3000}, {.Gcoins = 35000}},
    {{.Energy = 20}, {.DroneCards = 10}},
    {{.Overdrive = 1}, {.Item1 = 10}},
    {{.Gcoins = 5000}, {.Gems = 300}},
    {{.Energy = 20}, {.PlayerCards = 10}},
    {{.DroneExp = 5000}, {.Gcoins = 50000}},
    {{.Overdrive = 2}, {.Item0 = 10}},
    {{.Gems = 30}, {.Gems = 350}},
    {{.Item1 = 2}, {.Item2 = 10}},
    {{.DroneExp = 6000}, {.DroneCards = 15}},
    {{.Energy = 20}, {.Gems = 500}},
    {{.Item1 = 2}, {.Item0 = 10}},
    {{.DroneExp = 8000}, {.Gcoins = 90000}},
    {{.Item1 = 2}, {.PlayerCards = 20}},
    {{.Overdrive = 2}, {.DroneCards = 30}},
    {{.Gems = 100}, {.Gems = 500}},
    {{.Gcoins = 10000}, {.Gcoins = 50000}},
    {{.Energy = 20}, {.PlayerCards = 10}},
    {{.DroneExp = 5000}, {.Gcoins = 50000}},
    {{.Item0 = 1}, {.Item0 = 10}},
    {{.Gems = 30}, {.Gems = 350}},
    {{.Item3 = 1}, {.Item2 = 10}},
    {{.DroneExp = 6000}, {.DroneCards = 15}},
    {{.Energy = 20}, {.Gems = 500}},
    {{.Item2 = 1}, {.Item3 = 10}},
    {{.DroneExp = 8000}, {.Gcoins = 90000}},
    {{.Item1 = 2}, {.PlayerCards = 20}},
    {{.Overdrive = 2}, {.DroneCards = 30}},
    {{.Gcoins = 30000}, {.Gcoins = 200000}},
    {{.Gems = 100}, {.Gems = 1000}},
};

static constexpr Shop_Pack logInRewards[2][30] = {{
    {.Gems = 10, .TimeRewards = 1},
    {.Gems = 15, .Energy = 50, .VipPoint = 10},
    {.Gems = 10, .WingCoins = 15},
    {.Gems = 20, .Key1 = 5, .VipPoint = 5},
    {.Gems = 10, .TimeRewards = 1},
    {.Gems = 10, .WingCoins = 10},
    {.Gems = 30, .Key2 = 5, .VipPoint = 10},
    {.Gems = 10, .TimeRewards = 1},
    {.Gems = 15, .WingCoins = 15, .VipPoint = 5},
    {.Gems = 10, .Key0 = 10},
    {.Gems = 10, .Item0 = 5},
    {.Gems = 20, .Key1 = 10, .VipPoint = 5},
    {.Gems = 10, .TimeRewards = 1},
    {.Gems = 10, .WingCoins = 10},
    {.Gems = 30, .Key2 = 10, .VipPoint = 10},
    {.Gems = 10, .TimeRewards = 1},
    {.Gems = 15, .Key0 = 10, .VipPoint = 5},
    {.Gems = 10, .WingCoins = 15},
    {.Gems = 20, .Key1 = 10, .VipPoint = 5},
    {.Gems = 10, .TimeRewards = 1},
    {.Gems = 10, .WingCoins = 10},
    {.Gems = 30, .Key2 = 5, .VipPoint = 10},
    {.Gems = 10, .TimeRewards = 1},
    {.Gems = 15, .WingCoins = 15, .VipPoint = 5},
    {.Gems = 10, .Key0 = 10},
    {.Gems = 10, .Item0 = 5},
    {.Gems = 20, .Key1 = 10, .VipPoint = 5},
    {.Gems = 10, .TimeRewards = 1},
    {.Gems = 10, .WingCoins = 10},
    {.Gems = 30, .Key2 = 10, .VipPoint = 10},
}, {
    {.Gems = 10, .Key0 = 10},
    {.Gems = 15, .Item0 = 5, .VipPoint = 5},
    {.Gems = 10, .WingCoins = 15},
    {.Gems = 20, .Key0 = 5, .VipPoint = 5},
    {.Gems = 10, .Key1 = 5},
    {.Gems = 10, .WingCoins = 10},
    {.Gems = 30, .Key2 = 5, .VipPoint = 10},
    {.Gems = 10, .Item0 = 5},
    {.Gems = 15, .WingCoins = 15, .VipPoint = 5},
    {.Gems = 10, .Key0 = 10},
    {.Gems = 10, .TimeRewards = 1},
    {.Gems = 20, .Key1 = 10, .VipPoint = 5},
    {.Gems = 10, .Item0 = 5},
    {.Gems = 10, .WingCoins = 10},
    {.Gems = 30, .Key2 = 10, .VipPoint = 10},
    {.Gems = 10, .Key0 = 10},
    {.Gems = 15, .Item0 = 5, .VipPoint = 5},
    {.Gems = 10, .WingCoins = 15},
    {.Gems = 20, .Key0 = 10, .VipPoint = 5},
    {.Gems = 10, .Key1 = 5},
    {.Gems = 10, .WingCoins = 10},
    {.Gems = 30, .Key2 = 5, .VipPoint = 10},
    {.Gems = 10, .Item0 = 5},
    {.Gems = 15, .WingCoins = 15, .VipPoint = 5},
    {.Gems = 10, .Key0 = 10},
    {.Gems = 10, .Item0 = 5},
    {.Gems = 20, .Key1 = 10, .VipPoint = 5},
    {.Gems = 10, .TimeRewards = 1},
    {.Gems = 10, .WingCoins = 10},
    {.Gems = 30, .Key2 = 10, .VipPoint = 10},
}};

static Shop_Pack ForMembers(Shop_Pack pack) {
    if (pack.Energy > 0 && GameDatas::IsProVersion()) {
        pack.Gems += EnergyShopRules::GetExchangeGemsFromEnergy(pack.Energy);
        pack.Energy = 0;
    }
    return pack;
}

Shop_Pack Shop_Pack::BoxRewards(int typeBox) { return ForMembers(boxRewardsRoot[typeBox]); }

std::array<Shop_Pack, 2> Shop_Pack::allBattlePassPacks(int level) { return {ForMembers(battlePassPacks[level][0]), ForMembers(battlePassPacks[level][1])}; }

// The second calendar serves from the first reset on.
Shop_Pack Shop_Pack::allLogInRewards(int day) { return ForMembers(logInRewards[Store::Get("RESET_DAILY_GIFT_COUNT", 0) != 0][day]); }

}  // namespace orbitfall
