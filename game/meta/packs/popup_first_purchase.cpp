/*
 * Tells of the bonus on the next gem purchase, with the time left for it, and leads to the gems
 * tab of the shop. The three labels are built empty and filled at each opening, so the amount and
 * the wording follow the state of that moment.
 */
#include "game/meta/packs/popup_first_purchase.h"

#include "engine/draw/text_language.h"
#include "game/framework/base/language_manager.h"
#include "game/framework/base/my_library.h"
#include "game/ui/ways.h"
#include "game/ui/widgets/living_text.h"

namespace orbitfall {

void Popup_FirstPurchase::Shown() {
    // The amount is a fraction: 0.5 is passed on as 50.
    textXGems->SetText(PercentText(FirstPurchaseAmount() * 100));
    textDesc->SetText(Say(IsPaid ? "txt_discount_gem_pack" : "txt_firstpurchase_desc"));
    CountDown(*textTimeFirstPurchase, &GemShopRules::BonusSecondsLeft).format = &MyLibrary::SecondsToStringHHMMSS;
}

void Popup_FirstPurchase::OnPressedButtonGo() {
    // This popup goes off the board first, and only then is the shop opened.
    OffBoard();
    ShopWay::Open(ShopTab::Gems);
}

static void BuildFirstPurchase(Node& node) {
    Popup_FirstPurchase& popup = node.Add<Popup_FirstPurchase>();
    Node& panel = BuildPopup(node, {9.2, 9.6}, "txt_gems");
    AddRays(panel, {0, 1.9, -0.1}, 8);
    Fit(Picture(panel, "white", {0, 1.9, -0.2}), "icon_gems_6", 3.8f);
    popup.textXGems = Heading(panel, "", {0, 0.2, -0.3}, {6, 1.3}, 1.2f);
    popup.textXGems->look.tint = Gold;
    popup.textDesc = Paragraph(panel, "", {0, -1.15, -0.3}, {8, 1.1}, 0.4f);
    Picture(panel, "icon_time", {-1.3, -2.15, -0.3}, {0.6, 0.6});
    popup.textTimeFirstPurchase = Text(panel, "", {0.3, -2.15, -0.3}, 0.5f);
    popup.textTimeFirstPurchase->look.tint = Colour(0xffdf6cu);
    TextButton(panel, "btn_go", "txt_gotoshop", "gold", {0, -3.6, -0.3}, {5.4, 1.5}, &Popup_FirstPurchase::OnPressedButtonGo);
}

// Whoever opens the popup must use this very name.
void AddFirstPurchase() { Templates::Add("Boards/Popup_Common/Popup_FirstPurchase", BuildFirstPurchase); }

}  // namespace orbitfall
