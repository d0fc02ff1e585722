#pragma once

#include "game/data/offers/gift_pack_rules.h"
#include "game/ui/offers/offer_card.h"
#include "game/ui/offers/reward_row.h"
#include "game/ui/popup.h"

namespace orbitfall {

class HomeShip;

// Shows a ship, and by turns what it becomes at full power. A press does it at once.
class DemoPlayer : public Component {
public:
    Own<HomeShip> ship;
    Own<Clips> anim;
    void Shown() override;
    void OnPressedButtonPlaySuper();

private:
    Routine Alternate(bool isSuper);
    Running turns;
};

// One of the special packs. It closes when it is bought or over.
class Gift_Pack : public Popup, public GiftPackRules {
public:
    int packIndex = 0;
    Own<RewardRow> parentRewards;
    Own<ValueBurst> burst;
    struct Price {
        Own<Node> button;
        Own<Label> textPrice, textAddPremium;  // the latter where days of membership come with it
    };
    std::vector<Price> prices;

    void Shown() override;
    void OnPressedButtonBuy(int price);

private:
    Purchase OrderOf(int price) const { return packIndex == Beginner ? BeginnerOrder(price == 1) : GetSpecial(packIndex).Order(); }
    Routine Watch();
    void OnPurchased(const Granted& granted);
    void OnRewardsClosed();
    bool isBought = false;
};

void AddGiftPacks();

}  // namespace orbitfall
