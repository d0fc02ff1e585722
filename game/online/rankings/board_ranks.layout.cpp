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

static void BuildBoardRanks(Node& node) {
    Board_Ranks& board = node.Add<Board_Ranks>();
    BoardFrame frame = BuildFrame(node, "txt_ranks", "violet", 0.5f);
    const float top = frame.room.max.y, low = frame.room.min.y, width = std::min(frame.room.Size().x, 10.7f);
    for (const int side : {-1, 1}) Fit(Picture(node, "icon_trophy", {3.7f * float(side), top + 0.2f, -0.1}), "icon_trophy", 1.3f);
    board.textTimer = Text(node, "", {0, top - 0.5f, -0.1}, 0.4f);
    board.textRoom = Text(node, "", {0, top - 1.2f, -0.1}, 0.36f);
    BuildContest(node, board, {0, (top + low) / 2});
    Node& ranks = Holder(node);
    board.parentRanks = ranks;
    Picture(ranks, "ui_panel", {0, (top - 1.5f + low) / 2, 0.1}, {width + 0.2f, top - 1.5f - low});
    board.ranks = AddRankList(ranks, frame.List(top - 1.7f));
    ButtonEvents& rules = FootButton(frame.foot, "btn_rules", "blue", frame.foot.Rest(), &Board_Ranks::OnPressedButtonInfo);
    Caption(rules, "txt_rules");
    board.popupInfo = AddPopup<Popup>(node, BuildInfo);
    board.popupNoCoins = AddNotice(node);
    board.popupSummaryRewards = BuildSeasonRewards(node);
}

void AddRanksBoard() { Templates::Add("Boards/Board_Ranks", BuildBoardRanks); }

}  // namespace orbitfall
