#pragma once

#include "engine/draw/label.h"
#include "engine/scene/signal.h"

namespace orbitfall {

// One thing for sale.
class Shop_Cell : public Component {
public:
    int id = 0;  // the owner's
    Call<int> onClick;
    Own<Label> textValues, textCost, textVipPoint;
    Own<Label> textBonus, textFirstPurchaseValue;  // the parents are their grounds

    void SetInfomations(int newId, std::string_view values, std::string_view cost, std::string_view bonus, const Call<int>& click);
    void SetVipPoint(int points);
    void SetFirstPurchaseValue(int more);  // 0: none
    void OnPressedButtonBuy() { onClick(id); }
};

Shop_Cell& GemCell(Node& under, At at);        // 8 units wide and 1.9 high

}  // namespace orbitfall
