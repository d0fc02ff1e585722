#include "game/home/stage/panel_over_drive.h"

namespace orbitfall {

Panel_OverDrive& BuildOverDrive(Node& under, At at) {
    Node& node = Holder(under, at);
    Panel_OverDrive& panel = node.Add<Panel_OverDrive>();
    Node& content = Holder(node);
    panel.content = content;
    Node& stock = Holder(content);
    panel.parentBuyItems = stock;
    Picture(stock, "ui_slot_a", {-0.75, 0}, {1.5, 1.5});
    Picture(stock, "icon_overdrive", {-0.75, 0.04, -0.1}, {1.08, 1.08});
    panel.textOverDrive = Paragraph(stock, "", {0, 1.2, -0.1}, {3.1, 0.55}, 0.34f);
    panel.boxNumberRenderer = Picture(stock, "ui_pill", {0, -0.52, -0.3});
    panel.boxNumberRenderer->anchor = {1, 0.5f};
    panel.textPowerCount = Text(stock, "", {-0.355, -0.52, -0.4}, 0.34f);
    panel.price = AddPrice(
        Button(stock, "btn_overdrive", "ui_button_green", {0.82, 0, -0.1}, {1.45, 1.1},
               &Panel_OverDrive::OnPressedButtonBuyPowerUp), 0.36f);

    Node& locked = Holder(content);
    panel.parentUnlock = locked;
    panel.textUnlock = Paragraph(locked, "", {0, 1.2, -0.1}, {3.1, 0.7}, 0.3f);
    Node& upgrade =
        Button(locked, "btn_unlock_overdrive", "ui_slot_c", {0, -0.08, -0.1}, {1.5, 1.5}, &Panel_OverDrive::OnPressedButtonUpgrade).node;
    Picture(upgrade, "icon_overdrive", {0, 0.04, -0.1}, {1.08, 1.08}).look.grey = 1;
    Picture(upgrade, "icon_lock", {0.5, -0.46, -0.2}, {0.62, 0.62});
    return panel;
}

}  // namespace orbitfall
