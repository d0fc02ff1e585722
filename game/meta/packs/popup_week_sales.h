#pragma once

#include "game/data/offers/gift_pack_rules.h"
#include "game/ui/popup.h"

namespace orbitfall {

class Pack_Button;

// The packs of this week. It closes with the last one.
class Popup_WeekSales : public Popup, public GiftPackRules {
public:
    std::array<Own<Pack_Button>, NumberSlots> allWeeklyPacks;

    void Shown() override;
    void Frame() override;
    void OnBuy(const Pack& pack);

private:
    Routine Watch();
    Routine ShowExit();
    void Refresh();
    void OnPurchased(const Granted& granted);
    float PlaceOf(int row) const;
    int countPacks = 0;
};

void AddWeekSales();

}  // namespace orbitfall
