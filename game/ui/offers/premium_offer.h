#pragma once

#include "game/ui/popup.h"

namespace orbitfall {

// The offer of premium membership, for those who lead there.
class PremiumOffer : public PopupPanel {
public:
    Call<bool> callback;  // told once it has closed: whether the player became a member there
};

// Over the board of that node:
//   OfferPremium(node, {*this, &Board_Reborn::OnPremium});
void OfferPremium(Node& from, const Call<bool>& callback = {});

}  // namespace orbitfall
