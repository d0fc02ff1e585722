#include "game/data/ships/droid_data_balance.h"

#include <algorithm>

#include "engine/store/store.h"
#include "game/data/game_datas.h"
#include "game/data/price.h"
#include "game/data/tech/item_rules.h"
#include "game/data/tech/tech_datas.h"

namespace orbitfall {

float Droid_Data_Balance::GetDroidTimeOut(int id) {
    return id > 100 && id <= 100 + int(DroidTimeOut.size()) ? DroidTimeOut[size_t(id - 101)] : 15;
}

float Droid_Data_Balance::GetBaseDamage(int id) {
    return BaseDamages[size_t(id - 101)] * (1 + ItemRules::GetStatValue(id, 1) / 100) * (1 + GrowthPerLevel * float(GetDroidLevel(id)));
}

int Droid_Data_Balance::GetUnlockCost(int id) { return UnlockCosts[size_t(id - 101)]; }
int Droid_Data_Balance::GetUnlockStarCost(int id) { return UnlockStarCosts[size_t(id - 101)]; }
int Droid_Data_Balance::GetUpgadeCostCoins(int id, int level) { return Tech_Datas::GetDroidUpgradePrice(id - 101, level); }
int Droid_Data_Balance::GetUpgradeCostGems(int id, int level) { return Tech_Datas::GetUpgradeDroidPriceGem(id - 101, level); }
int Droid_Data_Balance::GetDroidRank(int id) { return StartRanks[size_t(id - 101)]; }
int Droid_Data_Balance::GetDroidLevel(int id) { return std::clamp(Store::Get(Key("DROID_LEVEL", id), 0), 0, MaxLevelUpgrade); }
void Droid_Data_Balance::SetDroidLevel(int id, int level) { Store::Set(Key("DROID_LEVEL", id), level); }
bool Droid_Data_Balance::IsBought(int id) { return GameDatas::IsEverythingUnlocked() || Store::Get(Key("DROID_UNLOCKED", id), 0) == 1; }
void Droid_Data_Balance::SetBought(int id) { Store::Set(Key("DROID_UNLOCKED", id), 1); }

bool Droid_Data_Balance::AddLevel(int id, bool isForGems) {
    const int level = GetDroidLevel(id);
    const Shop_Pack price = isForGems ? Shop_Pack{.Gems = GetUpgradeCostGems(id, level)}
        : Shop_Pack{.Gcoins = GetUpgadeCostCoins(id, level)};
    if (!IsBought(id) || level >= MaxLevelUpgrade || !Pay(price)) return false;
    SetDroidLevel(id, level + 1);
    return true;
}

bool Droid_Data_Balance::HasStars(int id) { return GameDatas::StarCount >= GetUnlockStarCost(id); }

bool Droid_Data_Balance::Buy(int id) {
    if (IsBought(id) || !HasStars(id) || GetUnlockCost(id) == 0 || !Pay({.Gems = GetUnlockCost(id)})) return false;
    SetBought(id);
    return true;
}

}  // namespace orbitfall
