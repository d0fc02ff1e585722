/*
 * Builds the three popups of the rating: the stars, the question before the store and the offer of
 * support. They share no state here; Popup_Rate opens the other two when OK is pressed.
 */
#include "engine/store/store.h"
#include "game/ui/settings/popup_rate.h"

namespace orbitfall {

void BuildPopupRate(Node& node) {
    Popup_Rate& popup = node.Add<Popup_Rate>();
    Node& panel = BuildPopup(node, {9.4, 7.8}, "txt_rateus");
    popup.textRate = Paragraph(panel, "", {0, 1.9, -0.1}, {8.2, 2}, 0.42f);
    for (int i = 0; i < 5; ++i) {
        // The middle star, i = 2, sits at x = 0 and the outer ones at -3.3 and 3.3. The handler
        // gets i + 1, so the presses give ratings 1 to 5 and never 0.
        ButtonEvents& place =
            Button(panel, Key("star_", i + 1), "icon_star", {1.65 * (i - 2), -0.25, -0.1}, {1.5, 1.5}, &Popup_Rate::SetRate, i + 1);
        // The button's own picture is the unlit star. The lit one lies on top as its child, so
        // hiding it leaves the button in place to be pressed again.
        Look& look = place.node.Get<Sprite>()->look;
        look.grey = 1;
        look.tint = Colour(0x6a68a8u);
        popup.stars[size_t(i)] = Picture(place.node, "icon_star", {0, 0, -0.1}, {1.5, 1.5}).node;
    }
    popup.buttonOk = TextButton(panel, "btn_ok", "txt_ok", "gold", {0, -2.55, -0.1}, {4.4, 1.4}, &Popup_Rate::OnOk);
}

void BuildPopupConfirmRate(Node& node) {
    node.Add<Popup_ConfirmRate>();
    Node& panel = BuildPopup(node, {9.4, 9.4}, "txt_confirmrate");
    // The stars form a low arch: i = 0 and 4 are raised by 0, since i % 4 is 0 for both, 1 and 3
    // by 0.12, and the middle one by 0.2.
    for (int i = 0; i < 5; ++i) Picture(panel, "icon_star", {1.3 * (i - 2), 2.9 + (i == 2 ? 0.2 : i % 4 ? 0.12 : 0), -0.1}, {1.2, 1.2});
    Paragraph(panel, "txt_confirmrate_desc", {0, 0.95, -0.1}, {8.2, 2}, 0.42f);
    TextButton(panel, "btn_rate", "txt_ratenow", "gold", {0, -1.25, -0.1}, {5.4, 1.5}, &Popup_ConfirmRate::OnOk);
    TextButton(panel, "btn_notnow", "txt_notnow", "slate", {-2.2, -3.25, -0.1}, {4.1, 1.3}, &Popup_ConfirmRate::OnClickDecline);
    TextButton(panel, "btn_feedback", "txt_feedback", "blue", {2.2, -3.25, -0.1}, {4.1, 1.3}, &Popup_ConfirmRate::OnClickFeedback);
}

void BuildPopupRateSupport(Node& node) {
    node.Add<Popup_Support>();
    Node& panel = BuildPopup(node, {9.4, 6.6}, "txt_ratesupport");
    Paragraph(panel, "txt_ratesupport_desc", {0, 1, -0.1}, {8.2, 2.6}, 0.42f);
    TextButton(panel, "btn_page", "txt_fanpage", "blue", {-2.2, -1.85, -0.1}, {4.1, 1.4}, &Popup_Support::GoToFanpage);
    TextButton(panel, "btn_group", "txt_fangroup", "blue", {2.2, -1.85, -0.1}, {4.1, 1.4}, &Popup_Support::GoToGroup);
}

}  // namespace orbitfall
