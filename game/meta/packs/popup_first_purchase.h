#pragma once

#include "game/data/offers/gem_shop_rules.h"
#include "game/ui/popup.h"

namespace orbitfall {

// Tells of the gems that the next purchase brings beside its own, and leads there.
class Popup_FirstPurchase : public Popup, public GemShopRules {
public:
    Own<Label> textTimeFirstPurchase, textXGems, textDesc;
    void Shown() override;
    void OnPressedButtonGo();
};

void AddFirstPurchase();

}  // namespace orbitfall
