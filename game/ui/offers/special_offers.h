#pragma once

#include "game/data/offers/gift_pack_rules.h"
#include "game/ui/popup.h"

namespace orbitfall {

// A button for each special pack that is on sale, with the time that is left. They take the places in turn; who finds none stays away.
class SpecialOffers : public Component, public GiftPackRules {
public:
    struct Entry {
        Own<Node> button;
        Own<Label> time;
        LazyPopup<Popup> popup;
    };
    std::vector<Entry> entries;  // by offer
    std::vector<Vec2> places;

    void Shown() override;
    void OnPressed(int offer);

private:
    Routine Refresh();
};
SpecialOffers& AddSpecialOffers(Node& under, const std::vector<Vec2>& places);

}  // namespace orbitfall
