#pragma once

#include "game/data/grant.h"
#include "game/data/offers/coin_shop_rules.h"
#include "game/ui/screen/board_frame.h"

namespace orbitfall {

class GoodsCell;

// Coins, for gems and for money.
class Board_ShopCoins : public Component, public CoinShopRules {
public:
    std::array<Own<GoodsCell>, 6> allShopcells;
    std::array<Own<GoodsCell>, 3> allShopIAPCells;
    Own<Label> textTimeBonus, textVipPoints;  // beside the headings
    Own<ScrollView> scrollView;

    void Shown() override;
    void Refresh();
    void OnClickBuy(int cell);
    void OnClickPurchaseIAPPacks(int pack);

private:
    void OnPurchased(const Granted& granted);
    int packBought = 0;
};

void BuildShopCoins(const BoardFrame& page);

}  // namespace orbitfall
