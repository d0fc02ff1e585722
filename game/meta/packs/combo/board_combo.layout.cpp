/*
 * Builds the combo board and its small version over the map from the same parts: background, bay,
 * scroll list, cards and popup. Each builder makes a card, adds its pack component, stores it in
 * the board and ties buttons and carousel pages to the pack's methods. Texts, prices and positions
 * that depend on the offers stay blank here, because Board_Combo::SetPacks fills them when the
 * board is shown.
 */
#include <algorithm>

#include "engine/scene/templates.h"
#include "game/framework/base/my_library.h"
#include "game/meta/packs/combo/board_combo.h"
#include "game/meta/packs/supplies/free_supplies.h"
#include "game/ui/rewards/resource_bar.h"
#include "game/ui/screen/board_frame.h"
#include "game/ui/screen/safe_area.h"
#include "game/ui/screen/title.h"

namespace orbitfall {

constexpr float widthOfCards = 10.36f;
enum { RankB = 1, RankA = 2, RankX = 5 };

// Each card goes into cards and its height into heights at the same index, which SetPacks relies
// on. The position is left at zero, as SetPacks sets it. The countdown gets SetPacks too, so that
// the board can be laid out anew when the time is over.
static Node& AddCard(Board_Combo& board, float height, int rank, std::string_view name, const std::function<TimeLeft()>& left,
                     Vec2 light = {}) {
    OfferCard& card = AddOfferCard(*board.scrollView->parentView, {}, {widthOfCards, height}, rank, name, light);
    CountDown(*card.time, left, {board, &Board_Combo::SetPacks});
    board.cards.push_back(card.node);
    board.heights.push_back(height);
    return card.node;
}

static Label& AddLine(Node& card, float x, float y, float width, float height, float size) {
    // Here x is the left edge, while Heading wants the centre: 0.9 with a width of 4.1 gives 2.95.
    Label& line = Heading(card, "", {x + width / 2, y, -0.2}, {width, height}, size);
    line.side = Label::Side::Left;
    line.look.tint = Colour(0xffdf6cu);
    return line;
}

static void BuildTrialPack(Board_Combo& board) {
    Node& card = AddCard(board, 3.32f, RankB, "txt_combo_trial", &MyLibrary::GetDailyTimeSpanToReset, {-2.76f, -0.3f});
    ShipTrialPack& pack = card.Add<ShipTrialPack>();
    board.trial = pack;
    pack.ships = AddShipCarousel(card, {-2.76, -0.16, -0.1}, {4.6, 2.86}, 1.2f);
    // Name, rank and level follow the ship in the carousel, so they are filled by ShowShip and not
    // here.
    pack.ships->onPage = {pack, &ShipTrialPack::ShowShip};
    AddValueBurst(card, {-0.72, 0.4, -0.4}, 1.44f).Show(600);
    pack.rank = AddRankBadge(card, {0.46, 0.3, -0.2});
    pack.textName = AddLine(card, 0.9f, 0.3f, 4.1f, 0.6f, 0.46f);
    pack.textLevel = AddLine(card, 0.16f, -0.42f, 1.5f, 0.5f, 0.36f);
    TextButton(card, "btn_open_trial", "txt_open", "blue", {3.36, -0.86, -0.2}, {3, 1.16}, &ShipTrialPack::OnClickOpen);
}

static void BuildSalePack(Board_Combo& board) {
    Node& card = AddCard(board, 5.2f, RankX, "txt_name_pack", [] { return ComboRules::SecondsLeft(ComboRules::ShipPack); }, {-2.4f, -0.3f});
    ShipSalePack& pack = card.Add<ShipSalePack>();
    board.sale = pack;
    pack.ships = AddShipCarousel(card, {-2.5, -0.26, -0.1}, {5.1, 4.5}, 2.3f);
    pack.ships->onPage = {pack, &ShipSalePack::ShowShip};
    pack.textSale = AddValueBurst(card, {-0.5, 1.2, -0.4});
    pack.textName = AddLine(card, 0.52f, 1.2f, 4.4f, 0.9f, 0.7f);
    Label& extras = Text(card, "txt_coin_and_gem", {2.72, 0.62, -0.2}, 0.34f);
    extras.side = Label::Side::Left;
    extras.box = {4.4, 0.5};
    pack.ship = AddUnitCell(card, {1.22, -0.34, -0.2}, 1.22f);
    pack.ship->node.Get<Shape>()->Enable(false);
    // The badge hangs under the cell, so its place is counted from the cell's centre.
    pack.rank = AddRankBadge(pack.ship->node, {-0.56, 0.52, -0.3}, 0, 0.46f);
    pack.allBoxRewards = AddRewardRow(card, {2, -0.34, -0.2}, 3, 1.38f);
    pack.price = AddPrice(Button(card, "btn_buy_ship", "ui_button_green", {2.74, -1.78, -0.2}, {4.32, 1.36}, &ShipSalePack::OnClickBuy));
}

static void BuildDepot(Board_Combo& board) {
    Node& card = AddCard(board, 3.72f, RankA, "txt_supply_depot", [] { return ComboRules::SecondsLeft(ComboRules::ItemBuffet); });
    ItemBuffetPack& pack = card.Add<ItemBuffetPack>();
    board.depot = pack;
    Label& info = Paragraph(card, "txt_supply_depot_desc", {-1.6, 0.58, -0.2}, {6.5, 0.86}, 0.31f);
    info.side = Label::Side::Left;
    // The boxes stand 1.62 apart, at -4.14, -2.52, -0.9 and 0.72. The index given to the click is
    // also the index into the choices of the pack.
    for (int i = 0; i < int(pack.slots.size()); ++i) {
        BuffetBox& slot = AddBuffetBox(card, "btn_slot_" + std::to_string(i), {-4.14 + 1.62 * i, -0.82, -0.2}, 1.48f);
        slot.node.Get<ButtonEvents>()->eventClick.Add(pack, &ItemBuffetPack::OnClickChangeItems, i);
        Node& change = Picture(slot.node, "ui_button_slate", {0.56, 0.6, -0.4}, {0.56, 0.54}).node;
        // ItemBuffetPack::Refresh finds the mark by this name, to hide it on empty slots.
        change.name = "change";
        Fit(Picture(change, "white", {0, 0.03, -0.05}), "icon_swap", 0.36f);
        Clips& clips = slot.node.Add<Clips>();
        clips.isRealTime = true;
        // Rests for 1.2 seconds, swells by 7 percent and is back at full size at 1.6, where the
        // clip ends, so the loop has no jump.
        clips.Add("Beat", 1.6f).Scale(slot.node, {{0, 1}, {1.2f, 1}, {1.34f, 1.07f, Ease::OutQuad}, {1.6f, 1, Ease::InOutSine}}).Loop();
        pack.slots[size_t(i)] = slot;
    }
    AddValueBurst(card, {3.36, 0.5, -0.3}, 1.6f).Show(ComboRules::saleValues[0]);
    pack.price = AddPrice(Button(card, "btn_buy_items", "ui_button_green", {3.36, -0.94, -0.2}, {3, 1.36}, &ItemBuffetPack::OnClickBuy));
}

static void BuildFleet(Node& node, Board_Combo& board, float depth) {
    Node& bay = Holder(node, {0, 0, depth});
    board.bay = bay;
    Light(bay, "fx_glow", {0, -0.4f, 0.2f}, {12, 7}, Colour(0x6a4dffu, 0.5f));
    for (int slot : {0, 1}) {
        // The second ship stands higher, smaller and a little further back than the first. Both
        // sizes are multiplied by the scale that ShowBay gives the bay.
        board.fleet[size_t(slot)] = Holder(bay, {slot ? 2.3f : -2.1f, slot ? 0.5f : -0.2f, slot ? 0.1f : 0});
        board.fleet[size_t(slot)]->SetLocalScale(slot ? 2 : 2.4f);
    }
}

// The bar below is home's menu, or a way back to the map.
static void BuildCombo(Node& node, Board_Combo& board, float foot) {
    // Greater depth lies further back: the vista at 6, the cover at 5.5, the bay at 4.5, and the
    // cards in front of them.
    constexpr float depth = 6, bar = 1.42f;
    node.layer = InterfaceLayer;
    BuildVista(node, depth);
    Cover(node, Colour(0x0d0b2cu, 0.5f), depth - 0.5f);  // no press reaches the map
    // The list fills what is left between the bars. With a safe area from 10 to -10 and a foot of
    // 2.38 it reaches from 8.58 to -7.62, so it is 16.2 high around 0.48.
    const float top = SafeArea::top() - bar, low = SafeArea::bot() + foot;
    BuildFleet(node, board, depth - 1.5f);
    board.scrollView = ScrollList(node, {0, (top + low) / 2}, {widthOfCards + 0.4f, top - low});
    // The list must exist by now, since the cards are put under its parentView. Trial, sale, depot
    // and supplies have to be added in this order, because SetPacks matches its flags to the cards
    // by index.
    BuildTrialPack(board);
    BuildSalePack(board);
    BuildDepot(board);
    FreeSupplies& supplies = AddFreeSupplies(*board.scrollView->parentView, {});
    // The supplies are not made by AddCard, so they enter both lists here.
    board.cards.push_back(supplies.node);
    board.heights.push_back(FreeSupplies::Size.y);
    BuildResourceBar(node);
    board.popupItemSelect = AddPopup<Popup_SelectItemCombo>(node, BuildSelectItemCombo);
}

static void BuildBoardCombo(Node& node) {
    constexpr float menu = 2.38f;
    BuildCombo(node, node.Add<Board_Combo>(), menu);
}

static void BuildBoardMiniCombo(Node& node) {
    // The list ends above the foot, whose height is kept free for BuildFoot.
    BuildCombo(node, node.Add<Board_MiniCombo>(), BoardFoot::Height);
    BuildFoot(node);
}

void AddComboBoards() {
    Templates::Add("Boards/Board_Combo", BuildBoardCombo);
    Templates::Add("Boards/Board_MiniCombo", BuildBoardMiniCombo);
}

}  // namespace orbitfall
