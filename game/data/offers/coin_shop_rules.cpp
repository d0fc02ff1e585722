#include "game/data/offers/coin_shop_rules.h"

#include "engine/draw/text_language.h"
#include "game/data/offers/purchases.h"
#include "game/data/offers/spin_rules.h"
#include "game/data/price.h"
#include "game/data/tech/tech_datas.h"

namespace orbitfall {

double CoinShopRules::BonusSecondsLeft() {
    return SpinRules::IsIndexActived(SpinRules::CoinsForGems) ? SpinRules::SecondsLeft() : 0;
}

int CoinShopRules::BonusOf(int cell) {
    return SpinRules::IsIndexActived(SpinRules::CoinsForGems) ? int(allValues[size_t(cell)]) * SpinRules::coinsForGems / 100 : 0;
}

std::string CoinShopRules::SaleTag() {
    return SpinRules::IsIndexActived(SpinRules::CoinsForGems) ? "+" + PercentText(SpinRules::coinsForGems) : std::string();
}

Granted CoinShopRules::Buy(int cell) {
    const int coins = int(allValues[size_t(cell)]) + BonusOf(cell);
    return Pay({.Gems = int(allCosts[size_t(cell)])}) ? Grant(Reward::Coins, coins) : Granted();
}

int CoinShopRules::BonusOfPack(int pack) {
    const bool isDoubled = pack == int(allIAPValues.size()) - 1 && Tech_Datas::GetTechLabLevel() >= lvBigSale;
    return isDoubled ? int(allIAPValues[size_t(pack)]) : 0;
}

Purchase CoinShopRules::Offer(int pack) {
    return {.product = startIndexIAP + pack, .pack = {.Gcoins = int(allIAPValues[size_t(pack)]) + BonusOfPack(pack)}};
}

}  // namespace orbitfall
