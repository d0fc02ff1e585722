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

    void Created() override;
    void Shown() override;
    void OnPressedButtonBuyEnergy();
    void OnPressedButtonFreeEnergy();
    void OnPressedButtonBuyPremiumPack();

private:
    void Refresh();
    void GiveFreeEnergy();
    void OnPremium();
    LazyPopup<PopupPanel> premiumPack{"Boards/Popup_Common/Pack_Premium"};
};

void AddEnergyShop();

}  // namespace orbitfall
