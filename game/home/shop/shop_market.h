#pragma once

#include "game/ui/screen/board_frame.h"

namespace orbitfall {

// Goods that change every few hours.
class Board_BigShop : public Component {
public:
    void Shown() override;
};

void BuildShopMarket(const BoardFrame& page);

}  // namespace orbitfall
