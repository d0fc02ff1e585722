#include "game/online/profile/popup_ban.h"

#include "game/ui/settings/board_setting.h"

namespace orbitfall {

void Popup_Ban::OnPressedButtonFanpage() { Popup_Community::OpenPage(); }
void Popup_Ban::OnPressedButtonMail() { Board_Setting::SendMail(); }

static void BuildBanNotice(Node& node) {
    node.Add<Popup_Ban>();
    Node& panel = BuildPopup(node, {9.2, 7}, "txt_accountlocked");
    Picture(panel, "icon_lock", {0, 1.8, -0.1}, {1.4, 1.5});
    Paragraph(panel, "txt_accountlocked_desc", {0, -0.1, -0.1}, {8, 1.8}, 0.42f);
    TextButton(panel, "btn_page", "txt_fanpage", "blue", {-2.15, -2.2, -0.1}, {4, 1.4}, &Popup_Ban::OnPressedButtonFanpage);
    TextButton(panel, "btn_mail", "txt_support", "gold", {2.15, -2.2, -0.1}, {4, 1.4}, &Popup_Ban::OnPressedButtonMail);
}

Popup_Ban& AddBanNotice(Node& board) { return AddPopup<Popup_Ban>(board, BuildBanNotice); }

}  // namespace orbitfall
