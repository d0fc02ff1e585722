/*
 * Builds the energy board: two goods cells side by side and a strip for premium below them.
 * Amounts and the price come from EnergyShopRules, so the cells show the same constants that the
 * rules hold.
 */
#include "engine/scene/templates.h"
#include "game/meta/packs/supplies/board_shop_energy.h"
#include "game/ui/offers/goods_cell.h"

namespace orbitfall {

static void BuildBoardShopEnergy(Node& node) {
    constexpr Vec2 cell{4.2f, 4.4f};
    // Cells 4.2 wide at -2.2 and 2.2 leave 0.2 between them.
    constexpr float side = 2.2f;
    const auto amount = [](int energy) { return "<sprite=icon_energy> +" + std::to_string(energy); };
    Board_ShopEnergy& board = node.Add<Board_ShopEnergy>();
    Node& panel = BuildPopup(node, {9.4, 8.4}, "txt_energy");

    board.bought = AddGoodsCell(panel, {-side, 0.9, -0.1}, cell, "btn_buy_energy", &Board_ShopEnergy::OnPressedButtonBuyEnergy);
    board.bought->Show({.picture = "icon_energy", .size = 0.9f, .rank = 4, .amount = amount(EnergyShopRules::GetValueBuyEnergy)});
    board.bought->price->SetPrice({.Gems = EnergyShopRules::GetCostBuyEnergy});
    board.free = AddGoodsCell(panel, {side, 0.9, -0.1}, cell, "btn_free_energy", &Board_ShopEnergy::OnPressedButtonFreeEnergy);
    board.free->Show({.picture = "icon_video", .size = 0.8f, .rank = 2, .amount = amount(EnergyShopRules::GetValueFreeEnergy)});
    // No price is set, because Board_ShopEnergy::Shown puts the countdown into this text.
    board.free->price->SetPrice({});

    Node& premium = Picture(panel, "ui_offer_ss", {0, -2.6, -0.1}, {8.6, 1.9}).node;
    // The whole strip is kept as one node, so Shown can hide it for members together with its text
    // and button.
    board.premium = premium;
    Fit(Picture(premium, "white", {-3.3, 0, -0.1}), "icon_premium", 1.5f);
    Paragraph(premium, "txt_energy_premium", {-0.55, 0, -0.1}, {3.7, 1.5}, 0.38f);
    TextButton(premium, "btn_premium", "txt_open", "blue", {2.7, 0, -0.1}, {2.7, 1.16}, &Board_ShopEnergy::OnPressedButtonBuyPremiumPack);
}

void AddEnergyShop() {
    Templates::Add("Boards/Board_ShopEnergy", BuildBoardShopEnergy);
    // Both names share one builder, so a change to the layout reaches both.
    Templates::Add("Boards/Popup_Common/Popup_BuyEnergy", BuildBoardShopEnergy);  // for boards that show it as their own
}

}  // namespace orbitfall
