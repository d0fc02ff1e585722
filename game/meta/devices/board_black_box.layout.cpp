#include "engine/scene/templates.h"
#include "game/framework/popup_order.h"
#include "game/meta/devices/board_black_box.h"
#include "game/meta/hangar/parts/hangar_parts.h"

namespace orbitfall {

// --- the chamber

// The four are drawn into the core, which shakes and flashes.
static void BuildMachine(Node& node, Board_BlackBox& board, float middle) {
    Node& machine = Holder(node, {0, middle, 2});
    Picture(machine, "fusion_machine", {0, 0});
    Sprite& glow = Picture(machine, "fx_glow", {0, 0, -0.1}, {4, 4});
    glow.look.tint = Colour(0xb98affu, 0.8f);
    glow.look.isLight = true;
    Sprite& core = Picture(machine, "ui_slot_none", {0, 0, -0.2}, {1.68, 1.68});
    Text(core.node, "?", {0, 0, -0.1}, 1.1f).look.tint = Colour(0xc8a0ffu);
    Sprite& flash = Picture(machine, "fx_glow", {0, 0, -2}, {30, 30});
    flash.look.isLight = true;
    flash.node.opacity = 0;

    Clips& clips = machine.Add<Clips>();
    clips.isRealTime = true;
    board.animatorFusion = clips;
    Clip &setup = clips.Add("Setup", 0.2f), &fusion = clips.Add("Fusion", 1.2f);
    for (size_t place = 0; place < FusionRules::Places; ++place) {
        const Vec2 at{place % 2 ? 3.56f : -3.56f, place < 2 ? 1.5f : -1.5f};
        DeviceCell& cell = AddDeviceCell(machine, Vec3(at, -0.5f), 1.58f);
        cell.node.name = "place_" + std::to_string(place);
        cell.node.Get<ButtonEvents>()->eventClick.Add(board, &Board_BlackBox::OnPressedButtonPlace, int(place));
        cell.canAdd = true;
        board.listCellFusions[place] = cell;
        const float start = 0.1f * float(place);
        fusion.Move(cell.node, {{start, at}, {start + 0.35f, {0, 0}, Ease::InQuad}})
            .Scale(cell.node, {{start, 1}, {start + 0.35f, 0.2f, Ease::InQuad}, {start + 0.36f, 0}});
        setup.Move(cell.node, {{0, at}}).Scale(cell.node, {{0, 0.6f}, {0.2f, 1, Ease::OutBack}});
    }
    for (int i = 0; i < 8; ++i) fusion.MoveBy(core.node, {{0.6f + 0.06f * float(i), {i % 2 ? 0.08f : -0.08f, 0}}});
    fusion.MoveBy(core.node, {{1.1f, {0, 0}}})
        .Scale(glow.node, {{0, 1}, {1, 1.9f, Ease::InQuad}, {1.2f, 1}})
        .Fade(flash.node, {{0.95f, 0}, {1.05f, 1}, {1.2f, 0}})
        .Call(1.05f, &Board_BlackBox::ShowResult);
    setup.Fade(flash.node, {{0, 0}}).Scale(glow.node, {{0, 1}});
}

static void BuildChances(Node& node, Board_BlackBox& board, At at, float width) {
    Node& panel = Picture(node, "ui_panel", at, {width, 1.78}).node;
    Label& title = Text(panel, "txt_fusionquality", {0, 0.42, -0.1}, 0.34f);
    title.box = {width - 0.8f, 0.5};
    title.side = Label::Side::Left;
    Node& node2 = Holder(panel, {0, -0.2, -0.1});
    ChanceBar& bar = node2.Add<ChanceBar>();
    bar.width = width - 0.8f;
    for (size_t rank = 0; rank < bar.parts.size(); ++rank) {
        ChanceBar::Part& part = bar.parts[rank];
        part.plate = Picture(node2, RankPicture("ui_rank_", int(rank)), {0, 0}, {1, 0.56});
        part.node = part.plate->node;
        part.text = Text(*part.node, "", {0, 0.01, -0.05}, 0.32f);
        part.text->smallest = 0.13f;
    }
    Label& hint = Paragraph(node2, "txt_fusion_info", {0, 0, -0.05}, {width - 0.8f, 0.6}, 0.34f);
    hint.side = Label::Side::Left;
    bar.hint = hint.node;
    board.chanceBar = bar;
}

static void BuildResult(Node& node) {
    FusionResult& result = node.Add<FusionResult>();
    node.SetLocalPosition(Vec3{0, 0, -4});
    Cover(node, Colour(0x0d0b2cu, 0.86f), 1);
    Node& panel = Holder(node);
    AddRays(panel, {0, 2.6, 0.5}, 14);
    result.device = AddNewDevice(panel);
    result.btnExit = IconButton(panel, "btn_exit", "icon_check", "gold", {0, -5}, {4.2, 1.5}, &PopupPanel::OnPressedButtonExit);
    AddPopupClips(node, panel);
}

static void BuildBoardFusion(Node& node) {
    Board_BlackBox& board = node.Add<Board_BlackBox>();
    BoardFrame frame = BuildEdges(node, "txt_fusion");
    const float top = frame.room.max.y, width = std::min(frame.room.Size().x, 10.36f);
    BuildBay(node, "lab", top - 4.34f);
    BuildMachine(node, board, top - 2.34f);
    BuildChances(node, board, {0, top - 5.86f}, width);
    board.filter = AddDeviceFilter(node, {0, top - 7.4f}, width);
    board.list = AddDeviceList(frame, top - 8.05f);

    Node& sell = FootButton(frame.foot, "btn_sell", "blue", 2.6f, &Board_BlackBox::OnPressedButtonSell).node;
    Fit(Picture(sell, "white", {-0.78, 0.06, -0.1}), "icon_coin", 0.62f);
    Label& words = Heading(sell, "txt_sell", {0.34, 0.05, -0.1}, {1.62, 0.7}, 0.4f);
    words.isLeaning = false;
    words.smallest = 0.19f;
    const float rest = frame.foot.Rest();
    board.btnFusion = FootButton(frame.foot, "btn_fuse", "gold", rest, &Board_BlackBox::OnPressedButtonFusion);
    Node& fuse = board.btnFusion->node;
    Fit(Picture(fuse, "white", {0.9 - rest / 2, 0.06, -0.1}), "icon_fusion", 0.86f);
    board.textFusion = Heading(fuse, "", {0.4, 0.05, -0.1}, {rest - 2, 0.9}, 0.54f);
    board.popupAttention = AddNotice(node);
    board.result = AddPopup<FusionResult>(node, BuildResult);
}

// --- the sale

static Node& BuildRanks(Node& node, At at, float width) {
    Node& row = Holder(node, at);
    const float pitch = width / 6;
    for (int sign = 0; sign < 6; ++sign) {
        ButtonEvents& button = Button(row, "btn_rank_" + std::to_string(sign), "ui_button_slate", {pitch * (float(sign) - 2.5f), 0},
                                      {pitch - 0.1f, 1}, &Board_SellDevices::OnPressedButtonFilterRanks, sign);
        if (sign) AddRankBadge(button.node, {0, 0.05, -0.1}, sign - 1, 0.6f);
        else Caption(button, "txt_filter_0", 0.34f);
    }
    return row;
}

static void BuildBoardSell(Node& node) {
    Board_SellDevices& board = node.Add<Board_SellDevices>();
    BoardFrame frame = BuildFrame(node, "txt_sell", "blue");
    const float top = frame.room.max.y, width = std::min(frame.room.Size().x, 10.36f);
    board.filter = AddDeviceFilter(node, {0, top - 0.5f}, width);
    board.ranks = BuildRanks(node, {0, top - 1.65f}, width);
    board.list = AddDeviceList(frame, top - 2.3f);
    board.textNone = Text(node, "", {0, top - 3.6f, -0.1}, 0.42f);
    ButtonEvents& all = FootButton(frame.foot, "btn_all", "blue", 3.2f, &Board_SellDevices::OnPressedButtonSelectAll);
    board.textLabelSelectAll = Caption(all, "", 0.36f);
    const float rest = frame.foot.Rest();
    board.btnSell = FootButton(frame.foot, "btn_sell_now", "gold", rest, &Board_SellDevices::OnPressedButtonTradeOff);
    Node& sell = board.btnSell->node;
    Heading(sell, "txt_sell", {0, 0.36, -0.1}, {rest - 0.8f, 0.5}, 0.32f).isLeaning = false;
    board.textTradeOff = Text(sell, "", {0, -0.22, -0.1}, 0.54f);
    board.popupConfirmTradeOff = AddNotice(node);
}

void AddFusionBoards() {
    Templates::Add("Boards/Board_BlackBox", BuildBoardFusion);
    Templates::Add("Boards/Board_SellDevices", BuildBoardSell);
}

}  // namespace orbitfall
