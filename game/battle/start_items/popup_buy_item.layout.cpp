/*
 * Lays out the buy popup and stores its pieces in the Popup_BuyItem component. The texts for item,
 * count and video reward start empty here, and SetPopup and Refresh fill them once an item is
 * chosen.
 */
#include "game/battle/start_items/popup_buy_item.h"

#include "game/ui/widgets/marks.h"

namespace orbitfall {

static void BuildBuyItem(Node& node) {
    Popup_BuyItem& popup = node.Add<Popup_BuyItem>();
    Node& panel = BuildPopup(node, {9, 8.6}, "txt_buyitems");
    Picture(panel, "ui_slot_c", {0, 2.1, -0.1}, {2.7, 2.7});
    popup.iconItemRenderer = Picture(panel, "icon_booster_0", {0, 2.15, -0.2});
    popup.boxNumberRenderer = Picture(panel, "ui_pill", {1.3, 1.1, -0.3});
    popup.boxNumberRenderer->anchor = {1, 0.5f};
    popup.textNumber = Text(panel, "", {0.945, 1.1, -0.4}, 0.34f);
    popup.textInfo = Paragraph(panel, "", {0, 0.1, -0.1}, {7.8, 0.9}, 0.4f);
    // The number names the button and is also what its press passes on: 3 gives btn_buy_3 and
    // OnPressedButtonBuyItems(3).
    const auto buy = [&panel](At at, int number) {
        return Ref(AddPrice(Button(panel, "btn_buy_" + std::to_string(number), "ui_button_green", at, {4, 1.4},
                                   &Popup_BuyItem::OnPressedButtonBuyItems, number)));
    };
    popup.priceOne = buy({0, -1.25, -0.1}, 1);
    // Mirrors the free button at -2.2; Refresh moves this one to x 0 while that button is hidden.
    popup.priceMore = buy({2.2, -3, -0.1}, Popup_BuyItem::addNumber2);
    ButtonEvents& free = Button(panel, "btn_free", "ui_button_blue", {-2.2, -3, -0.1}, {4, 1.4}, &Popup_BuyItem::OnPressedButtonFreeItems);
    popup.btnFree = free.node;
    Caption(free, "txt_free", 0.46f).node.SetLocalPosition(Vec2{0, 0.24f});
    ShowVideo(free.node);
    popup.textLabelCostFree = Text(free.node, "", {0, -0.32, -0.1}, 0.32f);
    popup.popupNotice = AddNotice(node);
}

Popup_BuyItem& AddBuyItem(Node& board) { return AddPopup<Popup_BuyItem>(board, BuildBuyItem); }

}  // namespace orbitfall
