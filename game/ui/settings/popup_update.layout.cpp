/*
 * Builds the update popup with its two buttons at equal distances from the middle, which
 * SetOnlyUpdate relies on when it places them.
 */
#include "game/ui/settings/popup_update.h"

namespace orbitfall {

void BuildPopupUpdate(Node& node) {
    Popup_Update& popup = node.Add<Popup_Update>();
    Node& panel = BuildPopup(node, {9.4, 6.4}, "txt_updateavailable", false);
    popup.textUpdate = Paragraph(panel, "txt_remindedupdate", {0, 0.9, -0.1}, {8.2, 2.6}, 0.42f);
    popup.btnLater =
        TextButton(panel, "btn_later", "txt_later", "slate", {-2.2, -1.8, -0.1}, {4.1, 1.4}, &Popup_Update::OnPressedButtonLater);
    popup.btnUpdate =
        TextButton(panel, "btn_update", "txt_update", "gold", {2.2, -1.8, -0.1}, {4.1, 1.4}, &Popup_Update::OnPressedButtonUpdate);
    // Leaving by the exit button is the same as choosing later, so one node serves as both.
    popup.btnExit = popup.btnLater;
}

}  // namespace orbitfall
