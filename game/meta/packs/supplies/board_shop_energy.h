#pragma once

#include "game/data/offers/energy_shop_rules.h"
#include "game/ui/popup.h"
#include "game/ui/ways.h"

namespace orbitfall {

class GoodsCell;

// What to do without energy, over any board: buy some, watch a video, or fly as a member, who needs none.
class Board_ShopEnergy : public PopupBoard, public EnergyShopRules, public EnergyShopWay {
public:
    Own<GoodsCell> bought, free;
    Own<Node> premium;

    void Shown() override;
    void OnPressedButtonBuyEnergy();
    void OnPressedButtonFreeEnergy();
    void OnPressedButtonBuyPremiumPack();

private:
    void Refresh();
    void GiveFreeEnergy();
    void OnPremium(bool);
};

void AddEnergyShop();

}  // namespace orbitfall
