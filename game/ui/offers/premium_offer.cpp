#include "game/ui/offers/premium_offer.h"

#include "game/ui/popup_notices.h"

namespace orbitfall {

void OfferPremium(Node& from, const Call<bool>& callback) {
    Node& board = BoardOf(from);
    PremiumOffer* offer = FindPopup<PremiumOffer>(board);
    if (!offer) offer = LazyPopup<PremiumOffer>("Boards/Popup_Common/Pack_Premium").In(board);
    if (!offer) return ComingSoon(board);
    if (offer->node.IsShown()) return;
    offer->callback = callback;
    offer->node.Show();
}

}  // namespace orbitfall
