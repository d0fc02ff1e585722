/*
 * Declares the gems component and the function that puts it on a page.
 */
#pragma once

#include "game/ui/screen/board_frame.h"

namespace orbitfall {

// Gems.
class Board_ShopGems : public Component {
public:
    void Shown() override;
};

void BuildShopGems(const BoardFrame& page);

}  // namespace orbitfall
