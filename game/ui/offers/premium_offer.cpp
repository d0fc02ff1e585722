/*
 * Opens the premium offer over the board of a node; while it is already shown, a further call
 * changes nothing and its callback is dropped.
 */
#include "game/ui/offers/premium_offer.h"

namespace orbitfall {

void OfferPremium(Node& from, const Call<bool>& callback) {
    PremiumOffer& offer = PopupOver<PremiumOffer>(BoardOf(from), "Boards/Popup_Common/Pack_Premium");
    if (offer.node.IsShown()) return;
    offer.callback = callback;
    offer.node.Show();
}

}  // namespace orbitfall
