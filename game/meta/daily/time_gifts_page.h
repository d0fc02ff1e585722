#pragma once

#include "game/data/daily/time_gifts.h"
#include "game/meta/daily/popup_buy_speed.h"
#include "game/ui/offers/reward_row.h"
#include "game/ui/widgets/progress_bar.h"

namespace orbitfall {

// What has gathered while the player was away.
class TimeGiftsPage : public Component, public TimeGifts {
public:
    Own<Label> textTimer, textTimeMax, textNothing;
    Own<ProgressBar> bar;
    Own<RewardRow> gifts;
    struct Rate {
        Own<Label> text;
        Own<Node> lock;
        int vipLevel;
    };
    std::vector<Rate> rates;        // of coins, drone experience and items
    Own<Label> textPriceXSpeed;
    Own<Node> btnXSpeed, btnCollect, btnCollectX2;
    float besideDouble = 0;         // where the plain button stands then; alone it stands in the middle
    LazyPopup<Popup_BuySpeed> popupBuySpeed{"Boards/Popup_Common/Popup_BuySpeed"};

    void Shown() override;
    void Frame() override;
    void OnPressedButtonCollectGifts() { CollectGifts(1); }
    void OnPressedButtonCollectGiftsX2();
    void OnPressedButtonXSpeed();

private:
    void Refresh();
    void CollectDouble() { CollectGifts(2); }
    void CollectGifts(int times);
    double nextLook = 0;
    Shop_Pack shown;
};

TimeGiftsPage& BuildTimeGifts(Node& under, const Box& room);

}  // namespace orbitfall
