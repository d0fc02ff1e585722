#pragma once

#include "game/ui/popup_notices.h"

namespace orbitfall {

// Sells picks: each takes one ability more into a battle.
class Popup_BuyMoreChanceAbility : public PopupPanel {
public:
    static constexpr std::array CostItems{90, 150};  // gems for one pick, and for three
    static constexpr int addNumber2 = 3;
    static constexpr const char* onePick = "+1 <sprite=15>";

    Own<Label> textNumber, textGems, textLabelCostFree;
    Own<Sprite> iconBtnBuyRenderer, iconBtnBuyRenderer2, iconBtnBuyRendererFree;
    Own<Node> btnFree, btnBuy2;
    Own<Popup_Notices> popupNotice;
    LazyPopup<PopupPanel> popupIAP{"Boards/Board_RebornIAP"};

    void SetPopup(int picksInUse, const Call<>& exitAction);  // these are still saved, but spoken for
    void Refresh();
    void OnPressedButtonExit() override;
    void OnPressedButtonBuyItems(int number);
    void OnPressedButtonFreeItems();
    void Created() override;

private:
    void AddPicks(int picks);
    void OnVideo(bool isRewarded);
    Routine IECounter();

    int inUse = 0;
    Call<> exit;
    bool waiting = false;  // after a video
    Running counter;
};

Popup_BuyMoreChanceAbility& AddPicksPopup(Node& board);

}  // namespace orbitfall
