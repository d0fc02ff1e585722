#pragma once

#include "game/data/ships/ship_trial.h"
#include "game/ui/lists/scroll_view_fixed.h"
#include "game/ui/make.h"

namespace orbitfall {

// Ships to page through, each in the look of its rank.
class ShipCarousel : public Component {
public:
    Own<ScrollViewFixed> scrollViewHorizontal;
    Own<Node> btnPrev, btnNext, parentIndicators;
    float scale = 1;
    Call<> onPage;

    void SetShips(const std::vector<ShipTrial>& newShips, int first);  // keeps its page while there is one
    const ShipTrial& Current() const { return ships[size_t(page)]; }
    void OnPressedButtonPage(int step) { scrollViewHorizontal->LerpToScreen(page + step); }
    void OnChangeScreen(int newPage);

private:
    std::vector<ShipTrial> ships;
    int page = -1;
};
ShipCarousel& AddShipCarousel(Node& card, At at, Vec2 size, float scale);

}  // namespace orbitfall
