#include "game/ui/rewards/shop_cell.h"

#include "game/data/offers/vip_rules.h"
#include "game/framework/base/language_manager.h"
#include "game/ui/popup.h"

namespace orbitfall {

void Shop_Cell::SetInfomations(int newId, std::string_view values, std::string_view cost, std::string_view bonus, const Call<int>& click) {
    id = newId;
    onClick = click;
    textValues->SetText(values);
    textCost->SetText(cost);
    textBonus->SetText(bonus);
    textBonus->node.Parent()->Show(!bonus.empty());
}

void Shop_Cell::SetVipPoint(int points) {
    textVipPoint->SetText(points ? VipPrices::TextOf(points) : "");
}

void Shop_Cell::SetFirstPurchaseValue(int more) {
    textFirstPurchaseValue->SetText(Format("+{0}", more));
    textFirstPurchaseValue->node.Parent()->Show(more > 0);
}

Shop_Cell& GemCell(Node& under, At at) {
    Node& node = Holder(under, at);
    node.layer = InterfaceLayer;
    Shop_Cell& cell = node.Add<Shop_Cell>();
    Picture(node, "ui_row", {0, 0}, {8, 1.8});
    Picture(node, "icon_gem", {-3.1, 0, -0.1}, {1.3, 1.3});
    Label& values = Text(node, "", {-2.2, 0.28, -0.1}, 0.6f);
    values.side = Label::Side::Left;
    cell.textValues = values;
    Label& vip = Text(node, "", {-2.2, -0.45, -0.1}, 0.3f);
    vip.side = Label::Side::Left;
    vip.look.tint = Colour(0xaab6eau);
    cell.textVipPoint = vip;
    Node& more = Holder(node, {0.75, 0.28, -0.1});
    Picture(more, "ui_pill", {0, 0}, {1.7, 0.6});
    Label& value = Text(more, "", {0, 0, -0.1}, 0.36f);
    value.look.tint = Gold;
    cell.textFirstPurchaseValue = value;

    cell.textCost =
        Caption(Button(node, "btn_buy", "ui_button_green", {2.75, -0.05, -0.1}, {2.2, 1.1}, &Shop_Cell::OnPressedButtonBuy), "", 0.46f);
    Node& ribbon = Holder(node, {2.75, 0.85, -0.3});
    Picture(ribbon, "ui_fill_red", {0, 0}, {2.5, 0.42});
    Label& bonus = Text(ribbon, "", {0, 0, -0.1}, 0.3f);
    bonus.box = {2.3, 0.42};
    bonus.smallest = 0.2f;
    cell.textBonus = bonus;
    return cell;
}

}  // namespace orbitfall
