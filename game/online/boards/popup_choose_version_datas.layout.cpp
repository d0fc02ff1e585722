/*
 * Builds the popup with its two cards and hands their labels and badges to the sides that Setup
 * writes to later. Both cards come from one function, which differs by isServer in place, colours,
 * words and button. At the end come the two clips that Choose plays by name.
 */
#include "game/online/boards/popup_choose_version_datas.h"

namespace orbitfall {

static Label& BuildSaved(Node& card, std::string_view icon, float y) {
    Node& plate = Picture(card, "ui_pill", {0, y, -0.1}, {4.24f, 0.78f}).node;
    Fit(Picture(plate, "white", {-1.56, 0, -0.1}), icon, 0.62f);
    Label& number = Text(plate, "", {1.8, 0, -0.1}, 0.46f);
    number.side = Label::Side::Right;
    number.rim = 0;
    return number;
}

static void BuildSave(Node& panel, Popup_ChooseVersionDatas::Side& side, bool isServer) {
    // Two holders: the outer one keeps the column, at x -2.54 or 2.54, and the inner one is the
    // card that moves. So Setup can bring a fallen card back by setting its local position to
    // zero.
    Node& card = Holder(Holder(panel, {isServer ? -2.54 : 2.54, -0.55, -0.1}));
    side.card = card;
    Picture(card, isServer ? "ui_offer_a" : "ui_offer_s", {0, 0}, {4.9f, 10.3f});
    Light(card, "fx_glow", {0, 3.7, -0.05}, {4.6, 4.6}, isServer ? Colour(0x9ce0ffu, 0.5f) : Colour(0xb98affu, 0.5f));
    Sprite& art = Picture(card, "white", {0, 3.7, -0.1});
    Fit(art, isServer ? "account_cloud" : "account_phone", isServer ? 2.1f : 1.9f);
    if (!isServer) art.node.SetLocalAngle(6);
    Heading(card, isServer ? "txt_on_server" : "txt_on_device", {0, 2.1, -0.1}, {4.5, 0.6}, 0.46f);
    side.textVersion = Paragraph(card, "", {0, 1.6, -0.1}, {4.4, 0.5}, 0.35f);
    side.textVersion->look.tint = isServer ? Colour(0xdfe4ffu) : Colour(0xffdf6cu);
    side.textGems = BuildSaved(card, "icon_gem", 0.9f);
    side.textCoins = BuildSaved(card, "icon_coin", 0);
    side.textStars = BuildSaved(card, "icon_star", -0.9f);

    Node& vip = Picture(card, "ui_pill", {0, -2.16, -0.1}, {4.24f, 1.5f}).node;
    side.badge = Picture(vip, "vip_0", {-1.1, 0.02, -0.1});
    side.badge->node.SetLocalScale(0.58f);
    Clips& clips = side.badge->node.Add<Clips>();
    clips.isRealTime = true;
    // Ends at 0.58, the scale set above, so the badge rests at the same size whether or not the
    // clip has run.
    clips.Add("Action", 0.5f).Scale(side.badge->node, {{0, 0.4f}, {0.25f, 0.68f, Ease::OutQuad}, {0.5f, 0.58f, Ease::InOutSine}});
    side.textVipLvl = Text(vip, "", {1.8, 0, -0.1}, 0.5f);
    side.textVipLvl->side = Label::Side::Right;
    side.textVipLvl->rim = 0;
    TextButton(card, isServer ? "btn_server" : "btn_device", "txt_keepthis", isServer ? "blue" : "violet", {0, -4, -0.1}, {4.24, 1.32},
               isServer ? &Popup_ChooseVersionDatas::OnPressedButtonChooseDataOnServer
                        : &Popup_ChooseVersionDatas::OnPressedButtonChooseDataOnDevice);
}

void BuildPopupChooseVersionDatas(Node& node) {
    Popup_ChooseVersionDatas& popup = node.Add<Popup_ChooseVersionDatas>();
    Node& panel = BuildPopup(node, {10.44, 13}, "txt_chooseversion", false);
    Paragraph(panel, "txt_chooseversion_desc", {0, 5.4, -0.1}, {9.4, 1.05}, 0.38f);
    // The order must match Setup, which takes side 0 for the server's save.
    for (const bool isServer : {true, false}) BuildSave(panel, popup.sides[isServer ? 0 : 1], isServer);

    // What is lost falls out of the screen.
    for (const size_t lost : {size_t(0), size_t(1)}) {
        // The clip is named after the side that falls: keeping the device's save plays
        // "LoseServer", which moves card 0. The card rises by 0.4 until 0.12 s and has dropped to
        // -22 at 0.55 s. The popup fades from 0.45 s to 0.6 s, and only then does OffBoard close
        // it.
        Node& card = *popup.sides[lost].card;
        popup.anim->Add(lost ? "LoseDevice" : "LoseServer", 0.6f)
            .Show(0, *node.Find("shield"))
            .MoveBy(card, {{0, {0, 0}}, {0.12f, {0, 0.4f}, Ease::OutQuad}, {0.55f, {0, -22}, Ease::InQuad}})
            .Turn(card, {{0, 0}, {0.55f, lost ? -25.f : 25.f}})
            .Fade(node, {{0, 1}, {0.45f, 1}, {0.6f, 0}})
            .Call(0.6f, &PopupPanel::OffBoard);
    }
}

}  // namespace orbitfall
