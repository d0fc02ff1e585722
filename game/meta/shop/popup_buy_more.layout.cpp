#include "engine/scene/templates.h"
#include "game/meta/shop/popup_buy_more.h"
#include "game/meta/shop/shop_goods.h"
#include "game/ui/widgets/marks.h"

namespace orbitfall {

constexpr GoodsGrid gridOfPopup{9.1f};

static void BuildBuyMoreCoins(Node& node) {
    Popup_BuyMoreCoins& popup = node.Add<Popup_BuyMoreCoins>();
    Node& panel = BuildPopup(node, {9.8, 6.2}, "txt_notenoughcoins");
    for (int i = 0; i < int(popup.allCells.size()); ++i)
        popup.allCells[size_t(i)] = AddGoodsCell(panel, gridOfPopup.Place(i, -0.2f), gridOfPopup.Size(4.4f),
                                                 "btn_coin_pack_" + std::to_string(i), &Popup_BuyMoreCoins::OnPressedButtonBuyPack, i);
}

static void BuildBuyMoreGems(Node& node) {
    constexpr float height = 3.86f;
    Popup_BuyMoreGems& popup = node.Add<Popup_BuyMoreGems>();
    Node& panel = BuildPopup(node, {9.8, 10.4}, "txt_notenoughgems");
    popup.header = *SectionHeading(panel, "txt_gems", {0, 3.8, -0.1}, gridOfPopup.width).node.Parent();
    popup.textTimePurchaseLimit = SectionHeading(panel, "txt_shop_special", {0, 3.8, -0.1}, gridOfPopup.width);
    popup.headerSpecial = *popup.textTimePurchaseLimit->node.Parent();
    for (int i = 0; i < int(popup.allCells.size()); ++i)
        popup.allCells[size_t(i)] = AddGoodsCell(panel, gridOfPopup.Place(i, 1.36f), gridOfPopup.Size(height),
                                                 "btn_gems_" + std::to_string(i), &Popup_BuyMoreGems::OnPressedButtonGemPack, i);
    popup.combo = AddGoodsCell(panel, {0, -2.74}, {gridOfPopup.width, height}, "btn_gems_combo", &Popup_BuyMoreGems::OnPressedButtonComboPack);
}

void AddBuyMorePopups() {
    Templates::Add("Boards/Popup_Common/Popup_BuyMoreCoins", BuildBuyMoreCoins);
    Templates::Add("Boards/Popup_Common/Popup_BuyMoreGems", BuildBuyMoreGems);
}

}  // namespace orbitfall
