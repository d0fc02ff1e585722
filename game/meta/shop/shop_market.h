#pragma once

#include "game/data/offers/big_shop_rules.h"
#include "game/ui/popup_notices.h"
#include "game/ui/screen/board_frame.h"

namespace orbitfall {

class GoodsCell;
class PriceTag;
class UnboxingBoxDevice;

// The shop's market: nine things that change from time to time.
class Board_BigShop : public Component, public BigShopRules {
public:
    static constexpr int Cells = Groups * Places;

    std::array<Own<GoodsCell>, Cells> cells;       // group by group
    std::array<Own<Node>, Groups> headers;
    Own<ScrollView> scrollView;
    Own<Label> textTimer, textGroup1;
    Own<PriceTag> costReset;
    Own<Clips> btnResetAnim;
    Own<Popup_Notices> popupConfirmBuy;
    Own<Sprite> iconPopupDevice;
    Own<Label> textPopupCost;
    Own<UnboxingBoxDevice> unboxing;

    void Created() override;
    void Shown() override;
    void OnClickBuy(int cell);
    void OnPressedButtonResetShop();

private:
    void ShowCell(int cell);
    void ShowCost();
    void OnTimer();
    Routine Redraw();                              // the cells flip over, one after the other
    void AskForBox();
    void Take();
    void Give();
    void OpenBox(const Granted& granted);
    Routine FocusDevice();

    std::array<Offer, Cells> shown;                // what the player sees is what a press buys
    std::array<bool, Cells> isVideoBox{};          // the next free one asks for a video
    Offer asked;                                   // by the last press
    Running drawing;
};

void BuildShopMarket(const BoardFrame& page);

}  // namespace orbitfall
