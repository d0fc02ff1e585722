/*
 * Lays out the community popup with an icon, a text and two buttons side by side; both buttons are
 * 4.1 wide at -2.2 and 2.2, which leaves 0.3 between them.
 */
#include "game/ui/settings/popup_community.h"

namespace orbitfall {

void BuildPopupCommunity(Node& node) {
    node.Add<Popup_Community>();
    Node& panel = BuildPopup(node, {9.4, 8}, "txt_community");
    Picture(panel, "icon_people", {0, 2.35, -0.1}, {1.7, 1.7});
    Paragraph(panel, "txt_community_desc", {0, 0.5, -0.1}, {8.2, 1.7}, 0.42f);
    TextButton(panel, "btn_page", "txt_fanpage", "blue", {-2.2, -2.45, -0.1}, {4.1, 1.5}, &Popup_Community::OnPressedButtonFanpage);
    TextButton(panel, "btn_group", "txt_fangroup", "blue", {2.2, -2.45, -0.1}, {4.1, 1.5}, &Popup_Community::OnPressedButtonFBGroup);
}

}  // namespace orbitfall
