#pragma once

#include <functional>

#include "game/data/passes/exchange.h"
#include "game/ui/popup.h"
#include "game/ui/rewards/box_rewards.h"
#include "game/ui/slider.h"

namespace orbitfall {

// How much of one thing, for coins of an event or for medals.
class Popup_Exchange : public PopupPanel {
public:
    Own<Label> textCoins, textStock, textCost;
    Own<Box_Rewards> boxReward;
    Own<Slider> slider;
    Own<Node> parentSlider, btnBuy;

    void SetPopup(const EventRewards& reward, int left, int coins, std::string_view coinIcon, const Call<int>& buy);
    void OnPressedButtonStep(int by);
    void OnPressedButtonBuy();
    void OnChange(float value);

private:
    bool IsPayable() const { return count * reward.price <= coins; }
    EventRewards reward{};
    std::string icon;
    Call<int> buy;
    int count = 1, left = 0, coins = 0;
};
Popup_Exchange& AddExchange(Node& board);

}  // namespace orbitfall
