/*
 * Looks once a second whether the offer is over and shows a popup, whose callback then resets the
 * offer.
 */
#include "game/home/stage/inrerest_watch.h"

#include "game/data/stages/map_rules.h"

namespace orbitfall {

Routine InrerestWatch::Watch() {
    while (true) {
        co_await Seconds(1);
        if (!MapRules::IsSpecInrerestOver()) continue;
        Popup& popup = popupSpecInrerestExpired.In(node);
        // An open popup already has its callback and is left alone.
        if (popup.node.IsShown()) continue;
        popup.animEventCallback = {*this, &InrerestWatch::Reset};
        popup.node.Show();
    }
}

void InrerestWatch::Reset() {
    // First the reset, so that listeners see the state without the offer.
    MapRules::ResetSpecInrerest();
    onReset();
}

}  // namespace orbitfall
