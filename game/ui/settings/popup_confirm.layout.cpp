/*
 * Builds the question empty, since Confirm fills in both texts at each use. The title label is
 * looked up as "header" in the panel, and the cancel button doubles as the exit button.
 */
#include "game/ui/settings/popup_confirm.h"

namespace orbitfall {

void BuildPopupConfirm(Node& node) {
    Popup_Confirm& popup = node.Add<Popup_Confirm>();
    Node& panel = BuildPopup(node, {9, 6.4}, "", false);
    popup.titleText = *panel.Find("header")->Get<Label>();
    popup.describeText = Paragraph(panel, "", {0, 0.85, -0.1}, {7.8, 2.9}, 0.42f);
    popup.btnExit = TextButton(panel, "btn_cancel", "txt_cancel", "slate", {-2.1, -1.85, -0.1}, {3.9, 1.4}, &Popup_Confirm::OnCancel);
    TextButton(panel, "btn_ok", "txt_ok", "gold", {2.1, -1.85, -0.1}, {3.9, 1.4}, &Popup_Confirm::OnOk);
}

}  // namespace orbitfall
