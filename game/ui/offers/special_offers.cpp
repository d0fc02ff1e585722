/*
 * Shows a button for each special pack on sale and keeps its time up to date. AddSpecialOffers
 * builds one entry per offer, and Refresh, started by Shown, hands out the places again at each
 * round. When an offer ends, those after it move up without being told. A press opens the popup of
 * its offer over the board.
 */
#include "game/ui/offers/special_offers.h"

#include "game/framework/base/my_library.h"

namespace orbitfall {

void SpecialOffers::Shown() { Start(Refresh()); }

Routine SpecialOffers::Refresh() {
    while (true) {
        size_t taken = 0;
        // This order decides who gets a place first, while entries are indexed by offer number.
        // With two places and all three on sale, UnlockZone stays hidden.
        for (const int offer : {Beginner, DefeatBoss, UnlockZone}) {
            const Entry& entry = entries[size_t(offer)];
            const bool isShown = taken < places.size() && IsSpecOnSale(offer);
            entry.button->Show(isShown);
            if (!isShown) continue;
            entry.button->SetLocalPosition(places[taken++]);
            entry.time->SetText(MyLibrary::GetFullTimeStringNoChar(SpecSecondsLeft(offer)));
        }
        // Five rounds a second in real time, so the countdown goes on when game time stands still.
        co_await RealSeconds(0.2f);
    }
}

void SpecialOffers::OnPressed(int offer) {
    entries[size_t(offer)].popup.In(BoardOf(node)).node.Show();
}

SpecialOffers& AddSpecialOffers(Node& under, const std::vector<Vec2>& places) {
    // Names, icons and GiftPackRules::popups are read with the same offer number, so their order
    // must agree, and a further special needs an entry in each.
    constexpr std::string_view names[] = {"btn_pack_boss", "btn_pack_zone", "btn_pack_beginner"};
    constexpr std::string_view icons[] = {"icon_coins_4", "icon_gems_4", "icon_ship_card"};
    SpecialOffers& offers = Holder(under).Add<SpecialOffers>();
    offers.places = places;
    for (int offer = 0; offer < GiftPackRules::NumberSpecials; ++offer) {
        ButtonEvents& button = Button(offers.node, names[offer], "ui_button_red", {0, 0}, {1.22, 1.14}, &SpecialOffers::OnPressed, offer);
        Icon(button, icons[offer], 0.88f);
        Label& time = Text(button.node, "", {0, -0.76, -0.1}, 0.27f);
        time.box = {1.6f, 0.4f};
        time.smallest = 0.2f;
        time.look.tint = Colour(0xffdf6cu);
        offers.entries.push_back({button.node, time, LazyPopup<Popup>(GiftPackRules::popups[size_t(offer)])});
    }
    return offers;
}

}  // namespace orbitfall
