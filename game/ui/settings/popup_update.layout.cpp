#include "game/ui/settings/popup_update.h"

namespace orbitfall {

void BuildPopupUpdate(Node& node) {
    Popup_Update& popup = node.Add<Popup_Update>();
    Node& panel = BuildPopup(node, {9.4, 6.4}, "txt_updateavailable", false);
    popup.textUpdate = Paragraph(panel, "txt_remindedupdate", {0, 0.9, -0.1}, {8.2, 2.6}, 0.42f);
    ButtonEvents& later = Button(panel, "ui_button_slate", {-2.2, -1.8, -0.1}, {4.1, 1.4}, &Popup_Update::OnPressedButtonLater);
    ButtonEvents& update = Button(panel, "ui_button_gold", {2.2, -1.8, -0.1}, {4.1, 1.4}, &Popup_Update::OnPressedButtonUpdate);
    later.node.name = "btn_later";
    update.node.name = "btn_update";
    Caption(later, "txt_later");
    Caption(update, "txt_update");
    popup.btnLater = later.node;
    popup.btnExit = later.node;
    popup.btnUpdate = update.node;
}

}  // namespace orbitfall
