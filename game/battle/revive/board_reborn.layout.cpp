#include "game/battle/revive/board_reborn.h"
#include "game/battle/start_items/panel_items.h"
#include "game/data/ships/player_get_datas.h"

namespace orbitfall {

static Board_Reborn::Cell RebornCell(Node& under, At at, float size) {
    ButtonEvents& button = Button(under, "ui_slot_b", at, {size, size});
    Node& node = button.node;
    Label& level = Text(node, "", {-size * 0.28f, -size * 0.3f, -0.2}, 0.28f);
    Label& status = Text(node, "", {size * 0.22f, size * 0.32f, -0.2}, 0.28f);
    Node& lock = Picture(node, "icon_lock", {0, 0, -0.2}, {size * 0.4f, size * 0.4f}).node;
    return {node, lock, *node.Get<Sprite>(), Picture(node, "white", {0, 0, -0.1}), level, status};
}

static Board_Reborn::Counter RebornCounter(Node& row, std::string_view icon, float x) {
    Node& node = Holder(row, {x, 0});
    Picture(node, "ui_pill", {0, 0}, {2.9, 0.66});
    Picture(node, icon, {-1.15, 0, -0.1}, {0.62, 0.62});
    return {node, Text(node, "", {0.2, 0, -0.1}, 0.38f)};
}

static Node& RebornWay(Node& row, std::string_view name, std::string_view frame, Vec2 size, float x, void (Board_Reborn::*go)(), Own<Label>* cost) {
    ButtonEvents& button = Button(row, name, frame, {x, 0, -0.1}, size, go);
    Label& caption = Caption(button, "txt_continue", 0.42f);
    caption.box.x = 2.4f;  // as long as beside the picture of a video
    if (!cost) return button.node;
    caption.node.SetLocalPosition(Vec2{0, 0.3f});
    caption.box.y = 0.5f;
    Picture(button.node, "ui_pill", {0, -0.3, -0.05}, {1.8, 0.5});
    *cost = Text(button.node, "", {0, -0.31, -0.1}, 0.36f);
    return button.node;
}

static void BuildProgress(Node& row, Board_Reborn& board) {
    const float length = Board_Reborn::barLength;
    Picture(row, "ui_bar", {0, 0}, {length + 0.3f, 0.42});
    Sprite& fill = Picture(row, "ui_fill_gold", {-length / 2, 0, -0.05}, {0, 0.26});
    fill.anchor = {0, 0.5f};
    board.fillRenderer = fill;
    Picture(row, "icon_elite", {length / 2 + 0.35, 0.05, -0.1}, {0.8, 0.8});
    Sprite& ship = Picture(row, "ship_kestrel_1", {-length / 2, 0, -0.2}, {0.62, 0.74});
    ship.node.SetLocalAngle(-90);
    board.handler = ship.node;
}

static void BuildShips(Node& list, Board_Reborn& board) {
    Sprite& selected = Picture(list, "ui_slot_ss", {0, 0, -0.05}, {1.46, 1.46});
    selected.look.tint = Colour(0xffc94au);
    board.cellSelected = selected.node;
    for (int i = 0; i < Player_Get_Datas::Count; ++i) {
        board.cells.push_back(RebornCell(list, {1.34 * (i % 6 - 2.5), 2.01 - 1.34 * (i / 6), -0.1}, 1.24f));
        board.cells.back().node->Get<ButtonEvents>()->eventClick.Add(board, &Board_Reborn::OnClickCell, i);
    }
}

static void BuildWays(Node& row, Board_Reborn& board) {
    const Vec2 half{3.9f, 1.35f};
    board.btnContinueFree = RebornWay(row, "btn_reborn", "ui_button_gold", {5, 1.35}, 0, &Board_Reborn::OnPressedButtonContinueFree, nullptr);
    board.objPremium = Text(*board.btnContinueFree, "txt_premium", {1.5, 0.68, -0.2}, 0.34f).node;
    board.btnContinueByAds = RebornWay(row, "btn_reborn_video", "ui_button_green", half, -2.05f, &Board_Reborn::OnPressedButtonContinueByAds, nullptr);
    board.btnContinueByAds->GetBelow<Label>()->node.SetLocalPosition(Vec2{0.4f, 0.05f});
    Picture(*board.btnContinueByAds, "icon_video", {-1.25, 0.05, -0.1}, {0.8, 0.8});
    board.btnContinueByGems =
        RebornWay(row, "btn_reborn_gems", "ui_button_gold", half, 2.05f, &Board_Reborn::OnPressedButtonContinueByGems, &board.textCost);
    board.btnContinueByEnergy =
        RebornWay(row, "btn_reborn_energy", "ui_button_gold", half, 2.05f, &Board_Reborn::OnPressedButtonContinueByEnergy, &board.textCostEnergy);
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
    board.gems = RebornCounter(counters, "icon_gem", -1.7f);
    board.energy = RebornCounter(counters, "icon_energy", 1.7f);
    Node& progress = block(0.95f);
    board.parenProcess = progress;
    BuildProgress(progress, board);
    Node& slots = block(2.2f);
    board.parentBackup = slots;
    board.slotChosen = RebornCell(slots, {-1.15, 0, -0.1}, 2);
    board.slotAlive = RebornCell(slots, {1.25, -0.2, -0.1}, 1.6f);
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
}

void AddRebornBoard() {
    Templates::Add("Boards/Board_Reborn", BuildReborn);
    AddRebornOffer();
}

}  // namespace orbitfall
