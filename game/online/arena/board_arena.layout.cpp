#include <algorithm>

#include "engine/scene/templates.h"
#include "game/home/stage/enter_battle.h"
#include "game/online/arena/board_arena.h"
#include "game/ui/screen/board_frame.h"

namespace orbitfall {

static void BuildRanks(Node& node, Board_Arena& board, float middle) {
    constexpr Vec2 places[] = {{-4.2f, -0.3f}, {-2.7f, -0.2f}, {0, 0.25f}, {2.7f, -0.2f}, {4.2f, -0.3f}};
    Light(node, "fx_glow", {0, middle, 0.3}, {8, 6}, Gold.Faded(0.4f));
    for (size_t i = 0; i < board.iconRenderers.size(); ++i) {
        Sprite& icon = Picture(node, "arena_0", {places[i].x, middle + places[i].y, i == 2 ? -0.1 : 0});
        board.iconRenderers[i] = icon;
        if (i == 0 || i == 4) icon.look.tint = White.Faded(0.55f);
    }
    board.textName = Heading(node, "", {0, middle - 1.75f, -0.1}, {4.6, 0.9}, 0.72f);
    board.textName->isLeaning = true;
}

static void BuildBoardArena(Node& node) {
    Board_Arena& board = node.Add<Board_Arena>();
    BoardFrame frame = BuildFrame(node, "txt_arena", "violet", 0.35f);
    const float top = frame.room.max.y, low = frame.room.min.y, width = std::min(frame.room.Size().x, 10.7f), side = width / 2 - 0.8f;
    IconButton(node, "btn_rules", "icon_info", "blue", {-side, top + 0.5f, -0.2}, {1.04, 1}, &Board_Arena::OnPressedButtonShowInfo);
    BuildRanks(node, board, top - 1.5f);

    const float row = top - 3.3f, edge = row - 0.95f;
    Node& medals = Holder(node, {-width / 2 + 1.5f, row, -0.2});
    Picture(medals, "ui_pill", {0.1, 0}, {2, 0.6});
    Fit(Picture(medals, "icon_medal_arena", {-0.72, 0, -0.1}), "icon_medal_arena", 0.74f);
    board.textMedal = Text(medals, "", {0.3, 0, -0.1}, 0.36f);
    board.textMedal->box = {1.3, 0};
    board.textMedal->smallest = 0.2f;
    TextButton(node, "btn_medals", "txt_medalshop", "violet", {width / 2 - 1.5f, row, -0.2}, {2.9, 1.2}, &Board_Arena::OnPressedButtonShop);
    board.textDesc = Text(node, "", {0, edge, -0.1}, 0.36f);
    board.textDesc->box = {width - 0.6f, 0};
    board.textDesc->smallest = 0.24f;

    const float line = edge - 0.75f;
    board.textTime = AddContestNote(node, -width / 4, line, width);
    board.textRoom = AddContestNote(node, width / 4, line, width);
    BuildContest(node, board, {0, (line + low) / 2}, width);
    Node& room = Holder(node);
    board.parentOnline = room;
    board.ranks = AddRankList(room, frame.List(line - 0.4f));
    Node& none = Holder(node, {0, (line + low) / 2, -0.1});
    board.parentOffline = none;
    Picture(none, "ui_panel", {0, 0, 0.05}, {width, 4.4});
    Fit(Picture(none, "icon_swords", {0, 0.9}), "icon_swords", 2);
    Paragraph(none, "txt_noentry", {0, -1.1, -0.1}, {width - 1.4f, 1.4}, 0.46f);

    Icon(FootButton(frame.foot, "btn_upgrades", "blue", 1.4f, &Board_Arena::OnPressedButtonUpgrade), "icon_ability_11");
    ButtonEvents& play = FootButton(frame.foot, "btn_fight", "gold", frame.foot.Rest(), &Board_Arena::OnPressedButtonPlay);
    board.entry = AddEnterBattle(node, play);
    board.entry->cost = Board_Arena::costEnergy;
    board.entry->ask = {board, &Board_Arena::Ask};
    board.entry->onEnter.Add(board, &Board_Arena::Prepare);
    board.popupGetPower = AddNotice(node);
    board.popupInfo = BuildArenaInfo(node);
    board.popupShop = AddMedalShop(node, MedalShopRules::Arena);
    board.parentRewards = BuildArenaRewards(node);
}

void AddArenaBoard() { Templates::Add("Boards/Board_Arena", BuildBoardArena); }

}  // namespace orbitfall
