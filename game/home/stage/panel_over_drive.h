#pragma once

#include "game/framework/base/events.h"
#include "game/ui/marker.h"
#include "game/ui/widgets/price_tag.h"

namespace orbitfall {

// The stock of overdrives, and the way to more of them. The first one is a gift.
class Panel_OverDrive : public Component {
public:
    Own<Label> textOverDrive, textPowerCount, textUnlock;
    Own<Sprite> boxNumberRenderer;
    Own<PriceTag> price;
    Own<Node> content, parentBuyItems, parentUnlock;  // the last one while the player's lab knows no overdrive

    static bool IsIntroduced();  // to new players it is not shown yet

    void Shown() override;
    void OnPressedButtonBuyPowerUp();
    void OnPressedButtonUpgrade();

private:
    void Refresh();
    void OnResourceChanged(TypeResource changed);

    Marker efxFocusButton{Marker::ButtonGlow};
};

Panel_OverDrive& BuildOverDrive(Node& under, At at);

}  // namespace orbitfall
