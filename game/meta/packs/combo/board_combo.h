// Packs of things that go together, one card each: ships that were lent, ships with coins and gems, a pack that the player fills, and
// free supplies. Home and the campaign's map show the same.
#pragma once

#include "game/data/offers/combo_rules.h"
#include "game/framework/base/board.h"
#include "game/meta/packs/combo/popup_select_item_combo.h"
#include "game/meta/packs/combo/ship_carousel.h"
#include "game/ui/lists/scroll_view.h"
#include "game/ui/offers/offer_card.h"
#include "game/ui/offers/reward_row.h"
#include "game/ui/widgets/price_tag.h"

namespace orbitfall {

// Ships that were lent and can be kept until the day ends.
class ShipTrialPack : public Component {
public:
    Own<ShipCarousel> ships;
    Own<RankBadge> rank;
    Own<Label> textName, textLevel;
    bool SetPack();                       // false: there is nothing to sell
    void ShowShip();
    void OnClickOpen();
};

// Ships with coins and gems.
class ShipSalePack : public Component {
public:
    Own<ShipCarousel> ships;
    Own<Label> textName;
    Own<ValueBurst> textSale;
    Own<RewardRow> allBoxRewards;         // beside the ship's own
    Own<UnitCell> ship;
    Own<RankBadge> rank;
    Own<PriceTag> price;
    int level = 0;
    bool SetPack();
    void ShowShip();
    void OnClickBuy();
};

// Four rewards of one's own choice.
class ItemBuffetPack : public Component {
public:
    std::array<Own<BuffetBox>, 4> slots;
    Own<PriceTag> price;
    std::vector<int> drones;              // on offer
    bool SetPack();
    void Refresh();
    void OnClickChangeItems(int slot);
    void OnClickBuy();
};

class Board_Combo : public Board, public ComboRules {
public:
    std::vector<Own<Node>> cards;         // from top to bottom; the last one always stands there
    std::vector<float> heights;
    Own<ShipTrialPack> trial;
    Own<ShipSalePack> sale;
    Own<ItemBuffetPack> depot;
    Own<Popup_SelectItemCombo> popupItemSelect;
    Own<ScrollView> scrollView;
    Own<Node> bay;                        // stands open where no card is
    std::array<Own<Node>, 2> fleet;       // the player's ships, in it

    void Created() override;
    void Shown() override { SetPacks(); }
    void OnPressedButtonBack() override;

    void SetPacks();
    void Buy(const Purchase& purchase);   // and presents what came with it

protected:
    virtual void Leave();

private:
    void ShowBay(float room);
    void OnPaid(const Granted& granted);
    void PresentNext() { Start(Present()); }
    Routine Present();

    std::vector<int> newcomers;           // ships and drones of the purchase
};

// The same over the map.
class Board_MiniCombo : public Board_Combo {
public:
    void CloseBoard() override;

protected:
    void Leave() override;
};

void AddComboBoards();

}  // namespace orbitfall
