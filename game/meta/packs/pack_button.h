#pragma once

#include "game/data/offers/gift_pack_rules.h"
#include "game/ui/offers/offer_card.h"
#include "game/ui/offers/reward_row.h"

namespace orbitfall {

// One pack across the screen: what it holds, what that is worth, and its price.
class Pack_Button : public Component {
public:
    GiftPackRules::Pack pack;
    Own<OfferCard> card;
    Own<RewardRow> rewards;
    Own<ValueBurst> burst;
    Own<Sprite> button;
    Own<Label> textPrice;
    Call<const GiftPackRules::Pack&> callback;

    void SetInfo(const GiftPackRules::Pack& newPack);                           // sold for money
    void SetInfo(const GiftPackRules::Pack& newPack, std::string_view price, std::string_view colour);
    void OnPressedButtonBuy() { callback(pack); }
};
Pack_Button& AddPackButton(Node& under, At at, Vec2 size);

// Ticked: that offer no longer comes by itself today.
class HideForToday : public Component {
public:
    int offer = 0;
    Own<Sprite> tick;
    void Shown() override;
    void OnPressed();
};
HideForToday& AddHideForToday(Node& under, At at, int offer);

void AddPackPopups();

}  // namespace orbitfall
