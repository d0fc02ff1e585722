#include "game/battle/begin/board_talents.h"

namespace orbitfall {

static Board_Talents::Entry BuildTalentEntry(Node& under, At at, int talent) {
    ButtonEvents& button =
        Button(under, "btn_talent_" + std::to_string(talent), "ui_slot_s", at, {1.9, 1.9}, &Board_Talents::OnClickTalent, talent);
    Sprite& icon = Picture(button.node, Board_Talents::PictureOf(talent), {0, 0, -0.1}, {1.35, 1.35});
    Label& name = Text(button.node, "", {0, -1.24, -0.1}, 0.32f);
    name.box = {2.35, 0.66};
    name.smallest = 0.24f;
    return {talent, button.node, icon, name};
}

// A small battle over the land that waits.
static void BuildTalentWindow(Node& upper, Board_Talents& board, At at) {
    Node& window = Holder(upper, at);
    const Vec2 size{9.3, 5.2};
    board.land = window.Add<LandWindow>(size, std::vector<std::string_view>{"white"});
    board.land->edge = Colour(0x5c57b8u);
    Node& ship = Holder(window, {0, -1.5, -0.2});
    board.ship = Picture(ship, "white", {0, 0});
    std::vector<Ref<Node>> enemies;
    for (const Vec2 place : {Vec2{-3.2f, 1.1f}, Vec2{-1.65f, 1.6f}, Vec2{0, 1.3f}, Vec2{1.65f, 1.6f}, Vec2{3.2f, 1.1f}}) {
        Node& enemy = Holder(window, {place.x, place.y, -0.1});
        Picture(enemy, "enemy_hive_wasp", {0, 0}, {1.2, 1.2});
        enemies.push_back(enemy);
    }
    board.demo = AddTalentDemo(window, {0, -1.5, -0.3}, ship, 2.9f, enemies);
}

// The upper half tells about the chosen one, the lower half holds them all.
Board_Talents& BuildBoardTalents(Node& under, At at) {
    Node& node = Holder(under, at);
    Board_Talents& board = node.Add<Board_Talents>();
    Node& upper = Holder(node);
    board.parentTopUiTalent = upper;
    Picture(upper, "ui_panel", {0, 4.1, 0.1}, {10.3, 7.6});
    TitleRibbon(upper, "txt_talent", {0, 7.92, -0.4}, 7);
    BuildTalentWindow(upper, board, {0, 4.9});
    Label& name = Heading(upper, "", {0, 1.8, -0.2}, {8.6, 0.7}, 0.56f);
    name.foot = Gold;
    board.textTalentSelectedName = name;
    board.textTalentSelectedInfo = Paragraph(upper, "", {0, 1, -0.2}, {9.2, 0.8}, 0.36f);

    Node& lower = Holder(node);
    board.parentBotUiTalent = lower;
    Picture(lower, "ui_panel", {0, -3, 0.1}, {10.3, 6.6});
    Sprite& frame = Picture(lower, "fx_glow", {0, 0, 0.05}, {3.6, 3.6});
    frame.look.tint = Gold;
    frame.look.isLight = true;
    board.talentSelect = frame.node;
    const std::vector<TalentSort> sorted = Tech_Talent::allTalentSort();
    for (int i = 0; i < int(board.entries.size()); ++i) {
        const int talent = i == 0 ? Board_Talents::None : sorted[size_t(i - 1)].indexTalent - Tech_Talent::startIndex;
        board.entries[size_t(i)] = BuildTalentEntry(lower, Board_Talents::PlaceOf(i), talent);
    }
    board.btnExit = TextButton(lower, "btn_back", "txt_ok", "gold", {0, -7.6}, {4.6, 1.4}, &Board_Talents::OnPressedButtonExit);
    node.Add<PopupOrder>();
    node.Hide();
    return board;
}

}  // namespace orbitfall
