#include "game/ui/popup_notices.h"

namespace orbitfall {

void BuildNotice(Node& node) {
    Popup_Notices& notice = *node.Get<Popup_Notices>();
    Node& panel = BuildPopup(node, {8.8, 6.4}, "");
    notice.textHeader = *panel.Find("header")->Get<Label>();
    notice.textInfo = Paragraph(panel, "", {0, 0.85, -0.1}, {7.6, 2.9});
    TextButton(panel, "btn_confirm", "txt_ok", "gold", {0, -1.95, -0.1}, {4.4, 1.4}, &Popup_Notices::OnPressedButtonConfirm);
}

// Two gears that work into each other.
void BuildComingSoon(Node& node) {
    Popup_Notices& notice = node.Add<Popup_Notices>();
    BuildNotice(node);
    notice.textInfo->node.SetLocalPosition(Vec2{0, -0.25f});
    notice.textInfo->box.y = 1.2f;
    Node& panel = *notice.textInfo->node.Parent();
    Node &large = Picture(panel, "icon_gear", {-0.42, 1.38, -0.1}, {1.5, 1.5}).node, &small = Picture(panel, "icon_gear", {0.72, 1.68, -0.1}, {1, 1}).node;
    Clips& clips = large.Add<Clips>();
    clips.isRealTime = true;
    clips.first = "Work";
    clips.Add("Work", 6).Turn(large, {{0, 0}, {6, 360}}).Turn(small, {{0, 22.f}, {6, -518.f}}).Loop();
}

}  // namespace orbitfall
