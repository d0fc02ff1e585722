#include "game/battle/revive/board_reborn.h"
#include "game/battle/start_items/panel_items.h"
#include "game/data/ships/player_get_datas.h"

namespace orbitfall {

static Label& RebornCounter(Node& row, std::string_view icon, float x) {
    Node& node = Holder(row, {x, 0});
    Picture(node, "ui_pill", {0, 0}, {2.9, 0.66});
    Picture(node, icon, {-1.15, 0, -0.1}, {0.62, 0.62});
    return Text(node, "", {0.2, 0, -0.1}, 0.38f);
}

static PriceTag& RebornForPrice(Node& row, std::string_view name, void (Board_Reborn::*go)()) {
    PriceTag& price = AddPrice(Button(row, name, "ui_button_gold", {2.05, 0, -0.1}, {3.9, 1.35}, go));
    price.onMissing = {*row.GetAbove<Board_Reborn>(), &Board_Reborn::TellMissing};
    return price;
}

static void BuildProgress(Node& row, Board_Reborn& board) {
    ProgressBar& bar = AddBar(row, {0, 0}, {6.2, 0.42}, "ui_fill_gold");
    board.progress = bar;
    bar.pace = 0.6f;
    Picture(row, "icon_elite", {3.35, 0.05, -0.1}, {0.8, 0.8});
    bar.point = Picture(bar.node, "ship_kestrel_1", {0, 0, -0.3}, {0.62, 0.74}).node;
    bar.point->SetLocalAngle(-90);
}

static void BuildShips(Node& list, Board_Reborn& board) {
    for (int i = 0; i < Player_Get_Datas::Count; ++i) {
        UnitCell& cell = AddUnitCell(list, {1.36 * (i % 6 - 2.5), 2.01 - 1.34 * (i / 6), -0.1}, 1.2f);
        cell.node.Get<ButtonEvents>()->eventClick.Add(board, &Board_Reborn::OnClickCell, i);
        board.cells.push_back(cell);
    }
}

static void BuildWays(Node& row, Board_Reborn& board) {
    board.btnContinueFree =
        TextButton(row, "btn_reborn", "txt_continue", "gold", {0, 0, -0.1}, {5, 1.35}, &Board_Reborn::OnPressedButtonContinueFree);
    board.btnContinueByAds =
        TextButton(row, "btn_reborn_video", "txt_continue", "green", {-2.05, 0, -0.1}, {3.9, 1.35},
                   &Board_Reborn::OnPressedButtonContinueByAds);
    ShowVideo(*board.btnContinueByAds);
    board.costGems = RebornForPrice(row, "btn_reborn_gems", &Board_Reborn::OnPressedButtonContinueByGems);
    board.costEnergy = RebornForPrice(row, "btn_reborn_energy", &Board_Reborn::OnPressedButtonContinueByEnergy);
    board.btnContinueByGems = board.costGems->node;
    board.btnContinueByEnergy = board.costEnergy->node;
    Node& gift = Holder(*board.btnContinueByGems, {1.6, 0.6, -0.2});
    board.addPA = gift;
    Picture(gift, "icon_overdrive", {0, 0}, {0.66, 0.66});
    Text(gift, "+1", {0.1, -0.15, -0.1}, 0.32f);
}

static void BuildReborn(Node& node) {
    Board_Reborn& board = node.Add<Board_Reborn>();
    Cover(node, Ink.Faded(0.7f), 1);
    Node& panel = Holder(node);
    AddEntrance(node, panel);
    board.background = Picture(panel, "ui_panel", {0, 0}, {8.9, 8});
    board.textReborn = TitleRibbon(panel, "", {0, 4, -0.2}, 6.7f).text;
    board.header = board.textReborn->node;
    const auto block = [&](float height) -> Node& {
        Node& part = Holder(panel, {0, 0, -0.1});
        board.blocks.push_back({part, height});
        return part;
    };

    Node& counters = block(0.95f);
    board.textGems = RebornCounter(counters, "icon_gem", -1.7f);
    board.textEnergy = RebornCounter(counters, "icon_energy", 1.7f);
    Node& progress = block(0.95f);
    board.parenProcess = progress;
    BuildProgress(progress, board);
    Node& slots = block(2.2f);
    board.parentBackup = slots;
    board.slotChosen = AddUnitCell(slots, {-1.15, 0, -0.1}, 2);
    board.slotAlive = AddUnitCell(slots, {1.25, -0.2, -0.1}, 1.6f);
    Node& info = block(1.2f);
    board.textInfo = info;
    Paragraph(info, "txt_reborn_desc", {0, 0}, {7.6, 1}, 0.4f);
    Node& list = block(5.5f);
    board.parentCells = list;
    BuildShips(list, board);
    Node& items = block(2.1f);
    board.parentItems = items;
    BuildRebornItems(items, {0, 0.1}).popupScript = AddBuyItem(node);
    Node& ways = block(1.5f);
    BuildWays(ways, board);

    Node &offer = block(1.2f), &end = block(1.15f);
    board.btnPremium = offer;
    Node& premium = TextButton(offer, "btn_premium", "txt_premium", "violet", {0, 0}, {4.6, 1.05}, &Board_Reborn::OnPressedButtonPremium);
    Picture(premium, "icon_premium", {-1.75, 0.05, -0.1}, {0.7, 0.7});
    board.btnExit = end;
    TextButton(end, "btn_giveup", "txt_giveup", "slate", {0, 0}, {4, 1}, &Board_Reborn::OnPressedButtonBack);
    board.popupNotice = AddNotice(node);
    ButtonEvents::HearAllFingers(node);
}

void AddRebornBoard() {
    Templates::Add("Boards/Board_Reborn", BuildReborn);
    AddRebornOffer();
}

}  // namespace orbitfall
