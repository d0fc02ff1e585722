/*
 * Builds the popup that sells picks: gems and free picks on top, then the offer for one, and below
 * it the offer for three beside the free video button. Each buy button carries its number of
 * picks, which OnPressedButtonBuyItems uses both to find the price and to add the picks.
 */
#include "game/battle/begin/popup_buy_more_chance_ability.h"
#include "game/framework/base/language_manager.h"
#include "game/ui/widgets/marks.h"

namespace orbitfall {

static void BuildPicks(Node& node) {
    using Popup = Popup_BuyMoreChanceAbility;
    Popup& popup = node.Add<Popup>();
    Node& panel = BuildPopup(node, {9, 9}, "txt_ability_picks");
    Picture(panel, "ui_pill", {2.9, 3.3, -0.1}, {2.3, 0.66});
    Picture(panel, "icon_gem", {1.95, 3.3, -0.2}, {0.7, 0.7});
    popup.textGems = Text(panel, "", {3.1, 3.29, -0.2}, 0.38f);
    Picture(panel, "icon_pick", {-0.7, 2.2, -0.1}, {1.7, 1.7});
    popup.textNumber = Text(panel, "", {0.85, 2.2, -0.1}, 0.9f);
    Paragraph(panel, "txt_ability_picks_desc", {0, 0.45, -0.1}, {8, 1.5}, 0.38f);

    const Vec2 size{3.8, 1.75};
    popup.priceOne = AddPrice(Button(panel, "btn_buy", "ui_button_green", {0, -1.35, -0.1}, size, &Popup::OnPressedButtonBuyItems, 1));
    popup.priceMore = AddPrice(Button(panel, "btn_buy_3", "ui_button_gold", {0, -3.35, -0.1}, size, &Popup::OnPressedButtonBuyItems,
                                      Popup::addNumber2));
    // Price and bound number must agree: CostItems[0] belongs to the button that passes 1,
    // CostItems[1] to the one that passes addNumber2.
    popup.priceOne->SetPrice({.Gems = Popup::CostItems[0]}, Popup::onePick);
    popup.priceMore->SetPrice({.Gems = Popup::CostItems[1]}, Format("+{0} <sprite=15>", Popup::addNumber2));
    // Overlaps the larger offer until Refresh moves that one to x = 2.1; with a width of 3.8 the
    // two then leave a gap of 0.4.
    ButtonEvents& free = Button(panel, "btn_free", "ui_button_blue", {-2.1, -3.35, -0.1}, size, &Popup::OnPressedButtonFreeItems);
    ShowVideo(free.node);
    // This is the button's own sprite, so Refresh hides the whole button through its node.
    popup.iconBtnBuyRendererFree = *free.node.Get<Sprite>();
    popup.textLabelCostFree = Text(free.node, Popup::onePick, {0, 0.36, -0.1}, 0.42f);
    Text(free.node, "txt_free", {0, -0.32, -0.1}, 0.46f);
    popup.popupNotice = AddNotice(node);
}

Popup_BuyMoreChanceAbility& AddPicksPopup(Node& board) {
    return AddPopup<Popup_BuyMoreChanceAbility>(board, BuildPicks);
}

}  // namespace orbitfall
