#pragma once

#include "game/ui/screen/board_frame.h"

namespace orbitfall {

// Coins, for gems and for money.
class Board_ShopCoins : public Component {
public:
    void Shown() override;
};

void BuildShopCoins(const BoardFrame& page);

}  // namespace orbitfall
