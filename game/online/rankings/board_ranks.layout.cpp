/*
 * Builds the campaign ranking's board with its popups and registers it as a template. The timer
 * and the contest parts belong to the board itself, while the list and its two notes hang from one
 * holder that is revealed only once the room is loaded. Board_Ranks uses its parts without asking
 * whether they are there, so each has to be assigned here.
 */
#include <algorithm>

#include "engine/scene/templates.h"
#include "game/online/rankings/board_ranks.h"
#include "game/ui/screen/board_frame.h"

namespace orbitfall {

static void BuildInfo(Node& node) {
    node.Add<Popup>();
    Node& panel = BuildPopup(node, {9.4, 7}, "txt_ranks");
    Paragraph(panel, "txt_rankings_info", {0, -0.2, -0.1}, {8, 5}, 0.46f);
}

static void BuildJoin(Node& node) {
    Popup_Notices& popup = node.Add<Popup_Notices>();
    Node& panel = BuildPopup(node, {9.8, 10.4}, "");
    // The header is built empty and then found by its name, since its text arrives with the
    // question.
    popup.textHeader = *panel.Find("header")->Get<Label>();
    popup.textInfo = Paragraph(panel, "", {0, 2.9, -0.1}, {8.8, 3}, 0.44f);
    // Board_Ranks::Shown looks for this table below the popup to fill in the rewards.
    AddPlaceTable(panel, {0, -0.7f, -0.1}, 9.1f);
    TextButton(panel, "btn_confirm", "txt_join", "gold", {0, -3.8, -0.1}, {4.8, 1.5}, &Popup_Notices::OnPressedButtonConfirm);
}

static void BuildBoardRanks(Node& node) {
    Board_Ranks& board = node.Add<Board_Ranks>();
    BoardFrame frame = BuildFrame(node, "txt_ranks", "violet", 0.5f);
    // On wide screens the content stops growing at 10.7; a room 12 wide still gives 10.7.
    const float top = frame.room.max.y, low = frame.room.min.y, width = std::min(frame.room.Size().x, 10.7f);
    for (const int side : {-1, 1}) Fit(Picture(node, "icon_trophy", {3.7f * float(side), top + 0.2f, -0.1}), "icon_trophy", 1.3f);
    IconButton(node, "btn_rules", "icon_info", "blue", {width / 2 - 0.6f, top - 0.75f, -0.2}, {1.04, 1}, &Board_Ranks::OnPressedButtonInfo);
    board.textTimer = Text(node, "", {0, top - 0.75f, -0.1}, 0.46f);
    // Keeps the text clear of the info button: it ends at width / 2 - 1.4, and the button begins
    // at width / 2 - 1.12.
    board.textTimer->box = {width - 2.8f, 0};
    board.textTimer->smallest = 0.28f;
    const float head = top - 2;
    BuildContest(node, board, {0, (top + low) / 2}, width);
    Node& ranks = Holder(node);
    board.parentRanks = ranks;
    Picture(ranks, "ui_panel", {0, (head + 0.5f + low) / 2, 0.1}, {width + 0.2f, head + 0.5f - low});
    // Each note has one half of the width. At 10.7 the right one is centred at 2.675 and 4.75
    // wide, from 0.3 to 5.05, which leaves 0.6 between the two.
    const auto note = [&](float side) -> Label& {
        Label& label = Text(ranks, "", {side * width / 4, head, -0.1}, 0.34f);
        label.side = side < 0 ? Label::Side::Left : Label::Side::Right;
        label.box = {width / 2 - 0.6f, 0.5f};
        label.smallest = 0.2f;
        return label;
    };
    board.textRoom = note(-1);
    board.textSeasonTime = note(1);
    board.textSeasonTime->look.tint = Colour(0xaab6eau);
    board.ranks = AddRankList(ranks, frame.List(head - 0.4f));
    ButtonEvents& rewards = FootButton(frame.foot, "btn_rewards", "gold", frame.foot.Rest(), &WeekBoard::OnPressedButtonRewards);
    Caption(rewards, "txt_rewards", 0.74f);
    board.popupInfo = AddPopup<Popup>(node, BuildInfo);
    board.popupRewards = AddPlaceRewards(node);
    board.popupFirstOpen = AddPopup<Popup_Notices>(node, BuildJoin);
    board.popupNoCoins = AddNotice(node);
    board.popupSummaryRewards = BuildSeasonRewards(node);
}

void AddRanksBoard() { Templates::Add("Boards/Board_Ranks", BuildBoardRanks); }

}  // namespace orbitfall
