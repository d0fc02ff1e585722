#include "game/framework/base/my_library.h"
#include "game/meta/hangar/loans/loan_popups.h"
#include "game/meta/hangar/parts/hangar_parts.h"
#include "game/ui/widgets/living_text.h"

namespace orbitfall {

constexpr Colour LoanGreen{0x4dffb0u};

// Where a ship stands that is not in the hangar.
static void BuildStand(Node& under, At at, float width, Colour colour) {
    Sprite& shine = Picture(under, "fx_glow", at, {width * 1.5f, width * 0.5f});
    shine.look.tint = colour.Faded(0.7f);
    shine.look.isLight = true;
    Sprite& rim = Picture(under, "fx_ring", {at.x, at.y, at.z - 0.01f}, {width, width * 0.24f});
    rim.look.tint = colour;
    rim.look.isLight = true;
}

static void BuildTryShip(Node& node) {
    constexpr float platform = -1.4f;
    Popup_TryShip& popup = node.Add<Popup_TryShip>();
    node.layer = InterfaceLayer;
    Cover(node, Colour(0x171544u), 1);
    Node& panel = Holder(node);
    Node& stand = BuildBay(Holder(panel, {0, 0, 0.9f - DepthOfBay}), "hangar", platform);
    Sprite& dusk = Picture(panel, "ui_fade", {0, 5.7, 0.65}, {15, 1.6});  // the gate's upper edge
    dusk.look.tint = Colour(0x171544u);
    dusk.node.SetLocalAngle(180);
    AddRays(stand, {0, 2.4, 0.1}, 13);
    Node& ship = Holder(stand, {0, 2.9, -0.1});
    ship.SetLocalScale(3.7f);
    popup.parentTrialShips = ship;

    popup.textHeader = TitleRibbon(panel, "txt_tryship", {0, 7.5, -0.2}, 8, "green").text;
    popup.textName = Heading(panel, "", {0, 6.05, -0.2}, {9.4, 1.2}, 1.12f);
    popup.textName->foot = Colour(0xb9f5cfu);
    Picture(panel, "ui_panel", {0, -4.6, 0.1}, {10, 3.3});
    Ribbon& time = TitleRibbon(panel, "", {0, -3.02, -0.2}, 8.4f, "green");
    popup.textTrialTime = time.text;
    Heading(panel, "txt_rank", {-2.9, -4.4, -0.1}, {2.6, 0.7}, 0.46f).isLeaning = false;
    popup.rank = AddRankBadge(panel, {-1.05, -4.4, -0.1}, 0, 0.84f);
    Picture(panel, "white", {0, -4.4, -0.1}, {0.04, 0.94}).look.tint = Colour(0x5c57b8u);
    popup.textLevel = Text(panel, "", {2.4, -4.4, -0.1}, 0.5f);
    popup.textInfo = Paragraph(panel, "txt_tryship_desc", {0, -5.6, -0.1}, {9.2, 0.7}, 0.36f);
    popup.textInfo->look.tint = Colour(0xaab6eau);
    popup.btnExit = TextButton(panel, "btn_ok", "txt_ok", "gold", {0, -7.6, -0.2}, {6.4, 1.72}, &PopupPanel::OnPressedButtonExit);

    // It comes down onto the platform; how long it stays is told last.
    Clips& clips = panel.Add<Clips>();
    clips.isRealTime = true;
    clips.first = "Land";
    clips.Add("Land", 1.1f)
        .Move(ship, {{0, {0, 13}}, {0.7f, {0, 2.9f}, Ease::OutBack}})
        .Stretch(time.node, {{0, {0.01f, 1}}, {0.8f, {0.01f, 1}}, {1.1f, {1, 1}, Ease::OutBack}});
    AddPopupClips(node, Holder(node));
}

static void BuildTrialExpried(Node& node) {
    Popup_TrialExpried& popup = node.Add<Popup_TrialExpried>();
    Node& panel = BuildPopup(node, {9.4, 10}, "txt_loan_over");
    panel.Find("header")->Get<Ribbon>()->plate->picture = &Pictures::Get("ui_header_green");
    popup.textHeader = *panel.Find("header")->Get<Label>();
    Picture(panel, "ui_row", {0, 1.84, -0.05}, {8.6, 4.7});
    BuildStand(panel, {0, 0.3, -0.1}, 4, LoanGreen);
    Node& ship = Holder(panel, {0, 2, -0.2});
    ship.SetLocalScale(2.1f);
    popup.parentTrialShips = ship;
    popup.textName = Heading(panel, "", {0, -1, -0.1}, {8, 0.7}, 0.62f);
    popup.textName->look.tint = Colour(0xffdf6cu);
    popup.textInfo = Paragraph(panel, "txt_loan_over_desc", {0, -2, -0.1}, {8.2, 1.1}, 0.38f);
    TextButton(panel, "btn_hangar", "txt_gotohangar", "gold", {0, -3.74, -0.1}, {6.2, 1.5}, &Popup_Notices::OnPressedButtonConfirm);
}

static void BuildShipSale(Node& node) {
    constexpr int value = 600;
    Popup_ShipSalePack& popup = node.Add<Popup_ShipSalePack>();
    Node& panel = BuildPopup(node, {10, 13.3}, "");
    Node& header = *panel.Find("header");
    header.Get<Ribbon>()->plate->picture = &Pictures::Get("ui_header_green");
    popup.textName = *header.Get<Label>();
    popup.card = AddOfferCard(panel, {0, 0, -0.02}, {10, 13.3}, 3, "", {0, 2.4});
    BuildStand(panel, {0, -0.2, -0.2}, 5.4f, White);
    Node& ship = Holder(panel, {0, 2.3, -0.3});
    ship.SetLocalScale(3.2f);
    popup.parentPlayers = ship;
    AddValueBurst(panel, {3.3, 4.6, -0.4}, 2.5f).Show(value);
    popup.rankMark = AddRankBadge(panel, {-3.84, 5, -0.4}, 3, 1.2f);
    popup.textLevel = Text(panel, "", {-3.84, 3.9, -0.4}, 0.46f);
    Paragraph(panel, "txt_loan_offer_desc", {0, -2.1, -0.2}, {8.6, 1.2}, 0.4f);
    popup.textTimer = Text(panel, "", {0, -3.36, -0.2}, 0.4f);
    CountDown(*popup.textTimer, &MyLibrary::GetDailyTimeSpanToReset).format = [](TimeLeft left) {
        return "<sprite=icon_time> <color=#ffdf6c>" + MyLibrary::GetStringTimeSpanNoChar(left) + "</color>";
    };
    ButtonEvents& buy = Button(panel, "btn_buy", "ui_button_green", {0, -4.96, -0.2}, {6.2, 1.84}, &Popup_ShipSalePack::OnPressedButtonBuy);
    popup.btnBuy = buy.node;
    popup.textPrice = Caption(buy, "", 0.8f);
    popup.textPrice->node.SetLocalPosition(Vec2{0, 0.24f});
}

void AddLoanPopups() {
    Templates::Add("Boards/Popup_Common/Popup_TryShip", BuildTryShip);
    Templates::Add("Boards/Popup_Common/Popup_TrialExpried", BuildTrialExpried);
    Templates::Add("Boards/Popup_Common/Popup_UnlockShip", BuildShipSale);
}

}  // namespace orbitfall
