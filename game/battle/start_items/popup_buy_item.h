#pragma once

#include "game/ui/widgets/price_tag.h"

namespace orbitfall {

// Sells start items for gems, or gives one for a video.
class Popup_BuyItem : public PopupPanel {
public:
    static constexpr int addNumber2 = 3;  // in a pack
    static constexpr int reloadTime = 3;      // seconds between two videos

    Own<Label> textInfo, textNumber, textLabelCostFree;
    Own<Sprite> iconItemRenderer, boxNumberRenderer;
    Own<PriceTag> priceOne, priceMore;
    Own<Node> btnFree;
    Own<Popup_Notices> popupNotice;

    void SetPopup(int item, const Call<>& exit);
    void OnPressedButtonBuyItems(int number);
    void OnPressedButtonFreeItems();
    void OffBoard() override;

    void Created() override;

private:
    void Refresh();
    void Add(int number);
    void OnVideoEnded(bool isSeen);
    void EndWaiting();

    int itemIndex = 0;
    Call<> exit_;
    bool waiting = false;                 // for the next video
};

Popup_BuyItem& AddBuyItem(Node& board);

}  // namespace orbitfall
