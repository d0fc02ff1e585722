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

// The upper half tells about the chosen one, the lower half holds them all.
Board_Talents& BuildBoardTalents(Node& under, At at) {
    Node& node = Holder(under, at);
    Board_Talents& board = node.Add<Board_Talents>();
    Node& upper = Holder(node);
    board.parentTopUiTalent = upper;
    Picture(upper, "ui_panel", {0, 4.3}, {9.6, 6});
    TitleRibbon(upper, "txt_talent", {0, 7.32, -0.2}, 7);
    Sprite& glow = Picture(upper, "fx_glow", {0, 5.2, -0.1}, {6, 6});
    glow.look.tint = Colour(0x9455ffu);
    glow.look.isLight = true;
    Sprite& demo = Picture(upper, "icon_back", {0, 5.2, -0.2}, {2.8, 2.8});
    board.demo = demo;
    Clips& hover = demo.node.Add<Clips>();
    hover.first = "Float";
    hover.Add("Float", 2.4f).MoveBy(demo.node, {{0, {0, 0}}, {1.2f, {0, 0.18f}, Ease::InOutSine}, {2.4f, {0, 0}, Ease::InOutSine}}).Loop();
    Label& name = Heading(upper, "", {0, 3.1, -0.2}, {8.6, 0.8}, 0.6f);
    name.foot = Gold;
    board.textTalentSelectedName = name;
    board.textTalentSelectedInfo = Paragraph(upper, "", {0, 2.2, -0.2}, {8.4, 1}, 0.4f);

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
