#include "game/ui/popup_notices.h"

namespace orbitfall {

void BuildNotice(Node& node) {
    Popup_Notices& notice = *node.Get<Popup_Notices>();
    Node& panel = BuildPopup(node, {8.8, 6.4}, "");
    notice.textHeader = *panel.Find("header")->Get<Label>();
    notice.textInfo = Paragraph(panel, "", {0, 0.85, -0.1}, {7.6, 2.9});
    TextButton(panel, "btn_confirm", "txt_ok", "gold", {0, -1.95, -0.1}, {4.4, 1.4}, &Popup_Notices::OnPressedButtonConfirm);
}

}  // namespace orbitfall
