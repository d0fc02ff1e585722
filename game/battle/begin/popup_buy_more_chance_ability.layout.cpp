#include "game/battle/begin/popup_buy_more_chance_ability.h"
#include "game/framework/base/language_manager.h"

namespace orbitfall {

// What is got above, its price below.
static ButtonEvents& BuildOffer(Node& panel, std::string_view name, std::string_view picture, At at, std::string_view gets, std::string_view price) {
    ButtonEvents& button = Button(panel, name, picture, at, {3.8, 1.75});
    Text(button.node, gets, {0, 0.36, -0.1}, 0.52f).node.name = "gets";
    Text(button.node, price, {0, -0.32, -0.1}, 0.4f);
    return button;
}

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

    const auto gems = [](int price) { return Format("<sprite=1> {0}", price); };
    ButtonEvents& one = BuildOffer(panel, "btn_buy", "ui_button_green", {0, -1.35, -0.1}, Popup::onePick, gems(Popup::CostItems[0]));
    one.eventClick.Add(popup, &Popup::OnPressedButtonBuyItems, 1);
    popup.iconBtnBuyRenderer = *one.node.Get<Sprite>();
    const std::string picks = Format("+{0} <sprite=15>", Popup::addNumber2);
    ButtonEvents& three = BuildOffer(panel, "btn_buy_3", "ui_button_gold", {0, -3.35, -0.1}, picks, gems(Popup::CostItems[1]));
    three.eventClick.Add(popup, &Popup::OnPressedButtonBuyItems, Popup::addNumber2);
    popup.iconBtnBuyRenderer2 = *three.node.Get<Sprite>();
    popup.btnBuy2 = three.node;
    ButtonEvents& free = BuildOffer(panel, "btn_free", "ui_button_blue", {-2.1, -3.35, -0.1}, Popup::onePick, "");
    free.eventClick.Add(popup, &Popup::OnPressedButtonFreeItems);
    popup.iconBtnBuyRendererFree = *free.node.Get<Sprite>();
    popup.btnFree = free.node;
    popup.textLabelCostFree = *free.node.Find("gets")->Get<Label>();
    Picture(free.node, "icon_video", {-0.95, -0.3, -0.2}, {0.55, 0.55});
    Text(free.node, "txt_free", {0.3, -0.32, -0.1}, 0.38f);
    popup.popupNotice = AddNotice(node);
}

Popup_BuyMoreChanceAbility& AddPicksPopup(Node& board) {
    return AddPopup<Popup_BuyMoreChanceAbility>(board, BuildPicks);
}

}  // namespace orbitfall
