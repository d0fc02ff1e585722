#pragma once

#include "game/data/offers/premium_rules.h"
#include "game/ui/offers/premium_offer.h"
#include "game/ui/widgets/price_tag.h"
#include "game/ui/widgets/progress_bar.h"

namespace orbitfall {

// The membership: what it brings, and the ways to it.
class Premium_Pack : public PremiumOffer, public PremiumRules {
public:
    Own<Label> textHeader;
    Own<Node> crest, parent, parentButtons;          // the latter is not for those who are members for ever
    Own<Node> packVideo, packWeek;                   // share one place
    Own<Node> firstWeek;                             // has a tag until one was bought
    std::array<Own<PriceTag>, 3> prices;             // by pack
    Own<ProgressBar> videos;
    Own<Node> btnFree;

    void Shown() override;
    void OffBoard() override;

    void OnPressedButtonFreePremium();
    void OnPressedButtonBuy(int pack);

private:
    void Refresh();
    void OnVideo();
    Routine Celebrate();
    void OnPurchased(const Granted& granted);
    void Leave() { OnPressedButtonExit(); }

    bool purchased = false;  // in this showing
    int pack = 0;            // asked for last
};

void AddPremiumPack();

}  // namespace orbitfall
