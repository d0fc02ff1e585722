/*
 * Lays ships side by side in a clipped strip and keeps the arrows and page marks in step with it.
 * SetShips fills the strip and picks a page; the scroll view reports page changes to
 * OnChangeScreen, which alone stores the page. Until that has run once the page is -1, and Current
 * must not be called.
 */
#include "game/meta/packs/combo/ship_carousel.h"

#include "game/data/ships/unit_progress.h"
#include "game/ui/lists/scroll_view.h"
#include "game/ui/offers/offer_card.h"
#include "game/ui/screen/home_figures.h"

namespace orbitfall {

// The inner holder takes the scale and the ship, while the page itself takes the position.
static void BuildShipPage(Node& page) { Holder(page); }

void ShipCarousel::SetShips(const std::vector<ShipTrial>& newShips, int first) {
    ships = newShips;
    Node& pages = *scrollViewHorizontal->moveParent;
    // Done only while the strip has no child, so that later calls reuse its entries.
    if (!pages.ChildCount()) pages.Make(BuildShipPage);
    for (int i = 0; i < int(ships.size()); ++i) {
        Node& place = ListEntry(pages, i);
        place.SetLocalPosition(Vec2{scrollViewHorizontal->twoObjectsDistance * float(i), 0});
        place.Child(0).SetLocalScale(scale);
        ShowHomeUnit(place.Child(0), ships[size_t(i)].ID, ships[size_t(i)].Rank - UnitProgress::LowestRank + 1);
    }
    HideEntries(pages, int(ships.size()));
    scrollViewHorizontal->indexMaxScreens = int(ships.size()) - 1;
    // Page 2 stays with three ships, but with two it gives way to first, as does the -1 of the
    // beginning.
    scrollViewHorizontal->SetToScreen(page < 0 || page >= int(ships.size()) ? first : page, false);
}

// The arrows vanish at the ends because a press adds its step without a check of its own. onPage
// comes last, so a listener that asks for Current gets the new ship.
void ShipCarousel::OnChangeScreen(int newPage) {
    page = newPage;
    btnPrev->Show(page > 0);
    btnNext->Show(page + 1 < int(ships.size()));
    ShowPages(*parentIndicators, int(ships.size()), page);
    onPage();
}

ShipCarousel& AddShipCarousel(Node& card, At at, Vec2 size, float scale) {
    Node& node = Holder(card, at);
    ShipCarousel& carousel = node.Add<ShipCarousel>();
    carousel.scale = scale;
    Node& view = Holder(node);
    view.Add<ClipArea>(size);
    ScrollViewFixed& scroll = view.Add<ScrollViewFixed>();
    carousel.scrollViewHorizontal = scroll;
    scroll.moveParent = Holder(view);
    // One page is as wide as the clipped view, so the neighbours rest just outside it.
    scroll.twoObjectsDistance = size.x;
    scroll.workField = size * 0.5f;
    scroll.onChangedScreen.Add(carousel, &ShipCarousel::OnChangeScreen);
    const Vec2 corner{size.x / 2 - 0.42f, 0.62f - size.y / 2};
    carousel.btnPrev = IconButton(node, "btn_previous", "icon_back", "blue", {-corner.x, corner.y, -0.5}, {0.78, 0.92},
                                  &ShipCarousel::OnPressedButtonPage, -1);
    carousel.btnNext = IconButton(node, "btn_following", "icon_next", "blue", {corner.x, corner.y, -0.5}, {0.78, 0.92},
                                  &ShipCarousel::OnPressedButtonPage, 1);
    carousel.parentIndicators = Holder(node, {0, 0.2f - size.y / 2, -0.5});
    return carousel;
}

}  // namespace orbitfall
