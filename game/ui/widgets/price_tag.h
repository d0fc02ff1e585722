#pragma once

#include "game/data/price.h"
#include "game/ui/popup_notices.h"

namespace orbitfall {

// Makes a button cost something. It shows the price, is slate while that cannot be paid, and then answers a press itself: it says
// what is missing and leads there. The button's handler hears only of presses that can be paid:
//   board.price = AddPrice(Button(panel, "ui_button_green", {0, -2, -0.1}, {4, 1.34}, &Board_Mine::OnPressedButtonBuy));
//   board.price->SetPrice({.Gems = 200}, "+3 <sprite=15>");
//   void Board_Mine::OnPressedButtonBuy() { if (Pay(price->price)) ... }
class PriceTag : public Component {
public:
    PriceTag(Label& text, std::string_view plate) : text(text), plate(plate) {}

    Own<Label> text;
    std::string_view plate;  // of the button while it can be paid
    Shop_Pack price;
    bool isShort = false;  // of something that is shown elsewhere: it is slate, and the button's handler says what is missing
    Call<int> onMissing;  // the kind of reward that does not suffice; none: the usual answer

    // What one gets stands above the price, beside an old one that is struck out. Without a price, it stands alone.
    void SetPrice(const Shop_Pack& newPrice, std::string_view gets = {}, int before = 0);
    void SetMoney(std::string_view cost, std::string_view gets = {}, std::string_view before = {});
    void Refresh();

    void Created() override;
    void Shown() override;

private:
    void Write(std::string_view gets, const std::string& before, const std::string& now);
    void CheckPress(bool& isAllowed);
    void TellMissing(int kind);
    Routine TellStock(int kind);

    std::string written;
    Running telling;
    Ref<Popup_Notices> notice;
    LazyPopup<PopupPanel> gemOffer{"Boards/Popup_Common/Popup_BuyMoreGems"};
    LazyPopup<PopupPanel> coinOffer{"Boards/Popup_Common/Popup_BuyMoreCoins"};
};

PriceTag& AddPrice(ButtonEvents& button, float size = 0);  // 0: as the button is high

}  // namespace orbitfall
