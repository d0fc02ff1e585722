#pragma once

#include <array>

#include "game/data/grant.h"
#include "game/ui/popup_notices.h"
#include "game/ui/rewards/shop_cell.h"

namespace orbitfall {

// Gems for those who lack them for a revive.
class Board_Reborn_IAP : public PopupBoard {
public:
    static constexpr int Packs = 9, PerGroup = 3;
    static constexpr std::array<int, Packs> allIdProducts{7, 8, 9, 39, 40, 41, 1, 3, 4};

    std::array<Ref<Shop_Cell>, Packs> allShopcells;
    std::array<Ref<Node>, 3> allGroups;  // the first special packs, those on sale, and the usual ones
    Own<Node> header;                    // how long and how often the special packs can be had
    Own<Label> textGems, textTimePurchaseLimit, textCountSpecialQuantity;
    Own<Popup_Notices> popupReachVip;

    void Shown() override;
    void Frame() override;
    void OnPurchased(const Granted& granted);

private:
    void SetCells();
    void ShowGroup(int group);
    void OnClickBuy(int cell);
    void CloseIfUsedUp();

    bool isWithBonus = false;
    int shownGroup = 2, indexPurchase = 0;
};

void AddRebornOffer();

}  // namespace orbitfall
