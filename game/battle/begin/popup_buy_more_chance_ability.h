#pragma once

#include "game/ui/widgets/price_tag.h"

namespace orbitfall {

// Sells picks: each takes one ability more into a battle.
class Popup_BuyMoreChanceAbility : public PopupPanel {
public:
    static constexpr std::array CostItems{90, 150};  // gems for one pick, and for three
    static constexpr int addNumber2 = 3;
    static constexpr const char* onePick = "+1 <sprite=15>";

    Own<Label> textNumber, textGems, textLabelCostFree;
    Own<PriceTag> priceOne, priceMore;
    Own<Sprite> iconBtnBuyRendererFree;
    Own<Popup_Notices> popupNotice;

    void SetPopup(int picksInUse, const Call<>& exitAction);  // these are still saved, but spoken for
    void Refresh();
    void OnPressedButtonExit() override;
    void OnPressedButtonBuyItems(int number);
    void OnPressedButtonFreeItems();
    void Created() override;

private:
    void AddPicks(int picks);
    void OnVideo(bool isRewarded);
    void EndWaiting();

    int inUse = 0;
    Call<> exit;
    bool waiting = false;  // after a video
};

Popup_BuyMoreChanceAbility& AddPicksPopup(Node& board);

}  // namespace orbitfall
