#include "game/ui/settings/popup_confirm.h"

namespace orbitfall {

void BuildPopupConfirm(Node& node) {
    Popup_Confirm& popup = node.Add<Popup_Confirm>();
    Node& panel = BuildPopup(node, {9, 6.4}, "", false);
    popup.titleText = *panel.Find("header")->Get<Label>();
    popup.describeText = Paragraph(panel, "", {0, 0.85, -0.1}, {7.8, 2.9}, 0.42f);
    ButtonEvents& cancel = Button(panel, "ui_button_slate", {-2.1, -1.85, -0.1}, {3.9, 1.4}, &Popup_Confirm::OnCancel);
    Caption(cancel, "txt_cancel");
    popup.btnExit = cancel.node;
    Caption(Button(panel, "ui_button_gold", {2.1, -1.85, -0.1}, {3.9, 1.4}, &Popup_Confirm::OnOk), "txt_ok");
}

}  // namespace orbitfall
