/*
 * Fills the cards of the combo board, stacks those that have something to sell, and carries a
 * purchase through to its presentation. SetPacks asks each pack through its SetPack whether it has
 * an offer, then lays out the cards and gives spare room to the bay with the player's ships. The
 * packs know their board by GetAbove and send purchases to its Buy. After payment the rewards are
 * shown, then each new ship or drone, and at last SetPacks runs again.
 */
#include "game/meta/packs/combo/board_combo.h"

#include <algorithm>

#include "engine/draw/text_language.h"
#include "game/data/ships/player_saved_datas.h"
#include "game/data/ships/unit_progress.h"
#include "game/data/ships/unit_rules.h"
#include "game/framework/base/events.h"
#include "game/framework/base/language_manager.h"
#include "game/meta/hangar/feast/popup_new_player.h"
#include "game/meta/hangar/loans/loan_popups.h"
#include "game/ui/language_text.h"
#include "game/ui/offers/reward_cover.h"
#include "game/ui/rewards/data_shop.h"
#include "game/ui/rewards/iap_manager.h"
#include "game/ui/screen/home_figures.h"
#include "game/ui/ways.h"
#include "game/ui/widgets/living_text.h"

namespace orbitfall {

static void ShowPrice(PriceTag& price, int product) {
    price.SetMoney(IAP_Manager::GetPriceText(product));
    ShowVipPoints(price.node, IAP_Manager::GetVipPoint(product));
}

// --- ships that were lent

bool ShipTrialPack::SetPack() {
    // The result decides whether the card is shown. The carousel is left alone when there are no
    // trials, as ShowShip needs a current ship.
    const std::vector<ShipTrial> packs = ComboRules::GetTrialPacks();
    if (!packs.empty()) ships->SetShips(packs, 0);
    return !packs.empty();
}

void ShipTrialPack::ShowShip() {
    const ShipTrial& ship = ships->Current();
    rank->Show(ship.Rank);
    textName->SetText(UpperCase(Say("txt_unlockship", UnitRules::GetName(ship.ID))));
    textLevel->SetText(LevelText(ship.Level));
}

void ShipTrialPack::OnClickOpen() {
    const ShipTrial& ship = ships->Current();
    LoanOffer(node).SetPopup(ship.ID, ship.Rank, {*node.GetAbove<Board_Combo>(), &Board_Combo::SetPacks});
}

// --- ships with coins and gems

bool ShipSalePack::SetPack() {
    const ComboRules::Offer offer = ComboRules::GetOffer(ComboRules::ShipPack);
    if (offer.ships.empty()) return false;
    level = offer.level;
    std::vector<ShipTrial> packs;
    for (const int id : offer.ships) packs.push_back({id, ComboRules::GetSaleRank(id, level)});
    textSale->Show(ComboRules::saleValues[size_t(level)]);
    // The last index is passed, 2 for three ships, where the trial pack passes 0.
    ships->SetShips(packs, int(packs.size()) - 1);
    return true;
}

void ShipSalePack::ShowShip() {
    const ShipTrial& sold = ships->Current();
    const Purchase purchase = ComboRules::ShipToBuy(sold.ID, level);
    textName->SetText(UpperCase(UnitRules::GetName(sold.ID)));
    rank->Show(sold.Rank);
    std::string picture(DataShopPack::listSpritePlayers(sold.ID - ShipId::Kestrel));
    // The last character of the picture's name is a digit for the rank: the lowest rank gives '1',
    // two ranks above it '3'. The name was copied into a string first, so the table keeps its own.
    picture.back() = char('0' + sold.Rank - UnitProgress::LowestRank + 1);
    ship->Show({.picture = picture, .rank = sold.Rank});
    allBoxRewards->Show(purchase.pack);
    ShowPrice(*price, purchase.product);
}

// Worked out anew from the current ship and level, just as in ShowShip, so what is bought matches
// the price on the card.
void ShipSalePack::OnClickBuy() { node.GetAbove<Board_Combo>()->Buy(ComboRules::ShipToBuy(ships->Current().ID, level)); }

// --- the pack that the player fills

bool ItemBuffetPack::SetPack() {
    drones = ComboRules::GetOffer(ComboRules::ItemBuffet).drones;
    if (drones.empty()) return false;
    // This has to come before Refresh, which asks OfItems for the choices again.
    BuffetRules::OfItems().DropMissing(drones);
    Refresh();
    return true;
}

void ItemBuffetPack::Refresh() {
    const BuffetRules pack = BuffetRules::OfItems();
    const std::vector<int> choices = pack.Choices();
    for (size_t i = 0; i < slots.size(); ++i) {
        const bool isEmpty = choices[i] == BuffetRules::Empty;
        slots[i]->Show(pack, choices[i]);
        slots[i]->node.Find("change")->Show(!isEmpty);
        if (isEmpty) slots[i]->node.Get<Clips>()->Play("Beat");
        else slots[i]->node.Get<Clips>()->Stop();
    }
    // The plate is green only when all is chosen, the same test that OnClickBuy makes before it
    // buys.
    price->plate = pack.IsFull() ? "ui_button_green" : "ui_button_slate";
    ShowPrice(*price, pack.product);
}

void ItemBuffetPack::OnClickChangeItems(int slot) {
    Board_Combo& board = *node.GetAbove<Board_Combo>();
    board.popupItemSelect->onConfirmed = {*this, [this] { SetPack(); }};  // a new cycle may have begun
    board.popupItemSelect->SetPopupItems(BuffetRules::OfItems(), slot, drones);
}

void ItemBuffetPack::OnClickBuy() {
    const BuffetRules pack = BuffetRules::OfItems();
    if (pack.IsFull()) node.GetAbove<Board_Combo>()->Buy(pack.ToBuy());
}

// --- the board

void Board_Combo::Created() { Listen<EventID::NewDay>(*this, &Board_Combo::SetPacks); }

// What is off lets the others move up, and on long screens they stand further apart.
void Board_Combo::SetPacks() {
    // A new day or a countdown can call this while the board is inactive. Nothing is lost, since
    // Shown calls it again.
    if (!node.IsActive()) return;
    ComboRules::GetOffer(ShipBuffet);  // its time runs, too
    // These stand in the order of cards and heights. The free supplies have no offer to ask for,
    // so the last is true and count below is never zero.
    const bool areShown[] = {trial->SetPack(), sale->SetPack(), depot->SetPack(), true};
    constexpr float smallest = 0.14f, largest = 1.2f, roomOfBay = 5;
    const float height = scrollView->boxBound->Bounds().Size().y;
    float space = height, length = 0;
    int count = 0;
    for (size_t i = 0; i < cards.size(); ++i) {
        cards[i]->Show(areShown[i]);
        if (areShown[i]) space -= heights[i], ++count;
    }
    const bool hasBay = space >= roomOfBay;
    // The space left is shared among the cards: 1 left for four cards gives 0.25. Cards too tall
    // for the view leave less than nothing, and the gap stays at 0.14. From 5 upwards the cards
    // close up to 0.3 and the rest goes to the bay.
    const float gap = hasBay ? 0.3f : std::clamp(space / float(count), smallest, largest);
    length = gap / 2;
    for (size_t i = 0; i < cards.size(); ++i) {
        if (!areShown[i]) continue;
        // Cards hang down from zero and are placed by their centres. With a gap of 0.3, a first
        // card 4 high has its centre at -2.15, and the next one begins at -4.45.
        cards[i]->SetLocalPosition(Vec2{0, -length - heights[i] / 2});
        length += heights[i] + gap;
    }
    scrollView->SetContent(length);
    // With a bay, the four cards at most take 1.35 for gaps out of the 5 or more, so at least 3.65
    // is passed on.
    ShowBay(hasBay ? height - length : 0);
}

// The player's ships wait there, as large as the room lets them be.
void Board_Combo::ShowBay(float room) {
    constexpr float full = 6, most = 1.3f;
    bay->Show(room > 0);
    // A room of 3 halves the bay, and from 7.8 on it stays at 1.3 times its size.
    bay->SetLocalScale(std::min(room / full, most));
    bay->SetLocalPosition(Vec2{0, scrollView->boxBound->Bounds().min.y + room * 0.5f});
    for (int slot : {0, 1}) ShowHomeUnit(*fleet[size_t(slot)], Player_Saved_Datas::GetPlayerUsed(slot));
}

void Board_Combo::OnPressedButtonBack() {
    // With the popup open, the first press closes only that, and the next one leaves the board.
    if (popupItemSelect->node.IsShown()) popupItemSelect->OnPressedButtonExit();
    else Leave();
}

void Board_Combo::Leave() { Post<EventID::OpenBoard>({BoardID::BoardHome, LoadBoardMode::Single}); }
void Board_MiniCombo::Leave() { Post<EventID::CloseBoard>(BoardID::BoardMiniCombo); }
void Board_MiniCombo::CloseBoard() {
    ComboWay::onExit();
    Board::CloseBoard();
}

void Board_Combo::Buy(const Purchase& purchase) {
    // Names left over from a purchase that never came to its end must not be presented with this
    // one. Only ships and drones are noted, as other rewards have no presentation of their own.
    newcomers.clear();
    for (const Purchase::Choice& choice : purchase.choices)
        if (BuffetRules::IsShip(choice.id) || BuffetRules::IsDrone(choice.id)) newcomers.push_back(choice.id);
    IAP_Manager::Buy(node, purchase, {*this, &Board_Combo::OnPaid});
}

// From here PresentNext and Present call each other through the callbacks of the popups, until
// newcomers is empty.
void Board_Combo::OnPaid(const Granted& granted) { ShowRewards(node, granted, {*this, &Board_Combo::PresentNext}); }

// One after the other; then the cards show what is left.
Routine Board_Combo::Present() {
    co_await RealSeconds(0.2f);
    if (newcomers.empty()) {
        SetPacks();
        co_return;
    }
    // Taken off the list before it is shown, so the next round goes on with another. Of two
    // newcomers the second comes first, and the third round refreshes the cards.
    const int id = newcomers.back();
    newcomers.pop_back();
    ShowNewUnit(node, id, {*this, &Board_Combo::PresentNext});
}

}  // namespace orbitfall
