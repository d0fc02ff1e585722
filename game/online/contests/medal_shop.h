#pragma once

#include <array>

#include "game/data/offers/medal_shop_rules.h"
#include "game/meta/daily/events/popup_exchange.h"
#include "game/ui/offers/goods_cell.h"

namespace orbitfall {

// What medals buy, over the board where they are won.
class MedalShop : public Popup, public MedalShopRules {
public:
    using MedalShopRules::MedalShopRules;
    std::array<Own<GoodsCell>, Cells> cells;
    Own<Label> textMedal, textTimeReset;
    Own<Popup_Exchange> popupExchange;

    void Shown() override;
    void OnClickItem(int cell);

private:
    void ShowAll();
    void ShowMedals();
    void OnTimer();
    void OnExchange(int count);
    int chosen = 0;        // the cell, and what lay in it then
    EventRewards chosenGoods{};
};
MedalShop& AddMedalShop(Node& board, MedalShopRules::Medals medals);

}  // namespace orbitfall
