#include "game/battle/begin/board_talents.h"

namespace orbitfall {

static Board_Talents::Entry BuildTalentEntry(Node& under, At at, int talent) {
    // The talent itself is bound to the button, not its place in the grid, so OnClickTalent still
    // finds the right entry when Shown moves the buttons.
    ButtonEvents& button =
        Button(under, "btn_talent_" + std::to_string(talent), "ui_slot_s", at, {1.52, 1.52}, &Board_Talents::OnClickTalent, talent);
    Sprite& icon = Icon(button, Board_Talents::PictureOf(talent), 1.2f);
    Label& name = Text(button.node, "", {0, -1.08, -0.1}, 0.32f);
    name.box = {2.36, 0.6};
    name.smallest = 0.24f;
    return {talent, button.node, *button.node.Get<Sprite>(), icon, name};
}

// A small battle over the land that waits.
static void BuildTalentWindow(Node& upper, Board_Talents& board, At at) {
    Node& window = Holder(upper, at);
    const Vec2 size{9.72, 6.28};
    // Both this land and the white ship picture below are replaced in Shown, by the current
    // stage's ground and the ship in use.
    board.land = window.Add<LandWindow>(size, std::vector<std::string_view>{"white"});
    board.land->edge = Colour(0x5c57b8u);
    Node& ship = Holder(window, {0, -1.8, -0.2});
    board.ship = Picture(ship, "white", {0, 0});
    std::vector<Ref<Node>> enemies;
    for (const Vec2 place : {Vec2{-3.5f, 1.4f}, Vec2{-1.8f, 2}, Vec2{0, 1.7f}, Vec2{1.8f, 2}, Vec2{3.5f, 1.4f}}) {
        Node& enemy = Holder(window, {place.x, place.y, -0.1});
        Picture(enemy, "enemy_hive_wasp", {0, 0}, {1.2, 1.2});
        enemies.push_back(enemy);
    }
    // The demo gets the nodes of the ship and the five enemies, so these must be built first.
    board.demo = AddTalentDemo(window, {0, -1.8, -0.3}, ship, 3.5f, enemies);
}

// The upper half tells about the chosen one, the lower half holds them all.
Board_Talents& BuildBoardTalents(Node& under, At at, float exitHeight) {
    Node& node = Holder(under, at);
    Board_Talents& board = node.Add<Board_Talents>();
    Node& upper = Holder(node);
    board.parentTopUiTalent = upper;
    Picture(upper, "ui_panel", {0, 0.44, 0.4}, {10.36, 14.56});
    TitleRibbon(upper, "txt_talent", {0, 7.72, -0.4}, 7);
    BuildTalentWindow(upper, board, {0, 3.8});
    board.textTalentSelectedName = Heading(upper, "", {0, 0.06, -0.2}, {9.4, 0.8}, 0.66f);
    board.textTalentSelectedName->foot = Gold;
    board.textTalentSelectedInfo = Paragraph(upper, "", {0, -0.66, -0.2}, {9.4, 0.9}, 0.38f);

    Node& lower = Holder(node);
    board.parentBotUiTalent = lower;
    board.talentSelect = Picture(lower, "ui_chosen", {0, 0, -0.3}, {1.76, 1.76}).node;
    const std::vector<TalentSort> sorted = Tech_Talent::allTalentSort();
    for (int i = 0; i < int(board.entries.size()); ++i) {
        // Entry 0 is the empty choice, so entry i takes sorted item i - 1 and the list must hold
        // at least Count items. Taking off startIndex turns a stat number into the board's own
        // count from 0.
        const int talent = i == 0 ? Board_Talents::None : sorted[size_t(i - 1)].indexTalent - Tech_Talent::startIndex;
        board.entries[size_t(i)] = BuildTalentEntry(lower, Board_Talents::PlaceOf(i), talent);
    }
    ButtonEvents& exit = Button(lower, "btn_back", "ui_button_gold", {0, exitHeight}, {5.8, 1.75}, &Board_Talents::OnPressedButtonExit);
    Caption(exit, "txt_ok", 0.74f);
    // ShowLesson puts its marker on this button once a talent is chosen.
    board.btnExit = exit.node;
    node.Add<PopupOrder>();
    node.Hide();
    return board;
}

}  // namespace orbitfall
