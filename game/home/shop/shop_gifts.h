#pragma once

#include "game/ui/screen/board_frame.h"

namespace orbitfall {

// Bundles at a good price, each for a limited time.
class Shop_Gifts : public Component {
public:
    void Shown() override;
};

void BuildShopGifts(const BoardFrame& page);

}  // namespace orbitfall
