#include "engine/scene/templates.h"
#include "game/battle/hud/board_reborn.h"
#include "game/data/player_get_datas.h"
#include "game/ui/popup_notices.h"

namespace orbitfall {

static Board_Reborn::Cell RebornCell(Node& under, At at, float size) {
    ButtonEvents& button = Button(under, "ui_slot_b", at, {size, size});
    Node& node = button.node;
    Label& level = Text(node, "", {-size * 0.28f, -size * 0.3f, -0.2}, 0.28f);
    Label& status = Text(node, "", {size * 0.24f, size * 0.32f, -0.2}, 0.28f);
    return {node, *node.Get<Sprite>(), Picture(node, "white", {0, 0, -0.1}), level, status};
}

static void BuildReborn(Node& node) {
    Board_Reborn& board = node.Add<Board_Reborn>();
    Cover(node, Ink.Faded(0.7f), 1);
    Node& panel = Holder(node);
    board.parentBoard = panel;
    Picture(panel, "ui_panel", {0, 0}, {8.6, 8});
    Picture(panel, "ui_header_violet", {0, 4, -0.1}, {6.2, 0.9});
    board.textReborn = Heading(panel, "", {0, 4, -0.2}, {5.4, 0.8}, 0.56f);
    Picture(panel, "icon_gem", {-2.9, 2.95, -0.1}, {0.6, 0.6});
    board.textGems = Text(panel, "", {-1.6, 2.95, -0.1}, 0.38f);
    Picture(panel, "icon_energy", {1, 2.95, -0.1}, {0.6, 0.6});
    board.textEnergy = Text(panel, "", {2.2, 2.95, -0.1}, 0.38f);
    board.slotChosen = RebornCell(panel, {-1.2, 1.4, -0.1}, 2.1f);
    board.slotAlive = RebornCell(panel, {1.3, 1.15, -0.1}, 1.6f);
    Paragraph(panel, "txt_reborn_desc", {0, -0.2, -0.1}, {7.4, 0.8}, 0.34f);
    ButtonEvents& go = Button(panel, "ui_button_gold", {0, -1.45, -0.1}, {4.8, 1.5}, &Board_Reborn::OnPressedButtonContinue);
    go.node.name = "btn_reborn";
    Caption(go, "txt_reborn", 0.48f).node.SetLocalPosition(Vec2{0, 0.28f});
    board.textCost = Text(go.node, "", {0, -0.34, -0.1}, 0.38f);
    ButtonEvents& exit = Button(panel, "ui_button_slate", {0, -3, -0.1}, {4, 1}, &Board_Reborn::OnPressedButtonBack);
    exit.node.name = "btn_giveup";
    Caption(exit, "txt_giveup", 0.4f);
    board.btnExit = exit.node;

    Node& list = Holder(node, {0, -4.6});
    board.parentCells = list;
    Picture(list, "ui_panel", {0, 0}, {8.6, 7});
    Sprite& selected = Picture(list, "ui_slot_ss", {0, 0, -0.05}, {1.46, 1.46});
    selected.look.tint = Colour(0xffc94au);
    board.cellSelected = selected.node;
    for (int i = 0; i < Player_Get_Datas::Count; ++i) {
        board.cells.push_back(RebornCell(list, {-3.3 + 1.32 * (i % 6), 2.4 - 1.6 * (i / 6), -0.1}, 1.24f));
        board.cells.back().node->Get<ButtonEvents>()->eventClick.Add(board, &Board_Reborn::OnClickCell, i);
    }
    board.popupNotice = AddNotice(node);
}

void AddRebornBoard() { Templates::Add("Boards/Board_Reborn", BuildReborn); }

}  // namespace orbitfall
