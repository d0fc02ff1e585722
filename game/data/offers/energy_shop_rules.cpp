#include "game/data/offers/energy_shop_rules.h"

#include <algorithm>

#include "game/data/price.h"
#include "game/framework/base/my_library.h"

namespace orbitfall {

constexpr const char* keyFreeEnergy = "TimeFreeEnergy";

bool EnergyShopRules::BuyEnergy() {
    if (!Pay({.Gems = GetCostBuyEnergy})) return false;
    Stock::Add(Reward::Energy, GetValueBuyEnergy);
    return true;
}

double EnergyShopRules::SecondsLeft() {
    return MyLibrary::IsSaved(keyFreeEnergy) ? std::max(0., timeAds - MyLibrary::SecondsSince(keyFreeEnergy)) : 0;
}

bool EnergyShopRules::CollectFreeEnergy() {
    if (SecondsLeft() > 0) return false;
    MyLibrary::UpdateSystemTimeSaved(keyFreeEnergy);
    Stock::Add(Reward::Energy, GetValueFreeEnergy);
    return true;
}

}  // namespace orbitfall
