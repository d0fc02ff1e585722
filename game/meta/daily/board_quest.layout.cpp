/*
 * Builds the nodes of the quest board and hands them to Board_Quest and Quest_Bar, which fill them
 * later. From the top down come the countdown to new quests, three box tiles, the scrolling list
 * and the bonus panel. Tiles are measured from the top and the bonus from the foot, and the list
 * takes the height left between them. Many texts and pictures set here only hold the place until
 * the first refresh.
 */
#include <algorithm>

#include "engine/scene/templates.h"
#include "game/framework/base/language_manager.h"
#include "game/framework/base/my_library.h"
#include "game/meta/daily/board_quest.h"
#include "game/ui/screen/board_frame.h"
#include "game/ui/screen/safe_area.h"

namespace orbitfall {

// The size of the row itself; the gap to the next one is added where the list is made.
static constexpr Vec2 rowOfQuest{10.32f, 1.56f};
// Ordered by box number, as is the same list in Board_QuestRewards::Shown; a change has to be made
// in both.
static constexpr std::string_view boxPictures[KeyBoxes::Kinds] = {"box_steel", "box_gold", "box_ruby"};

static void BuildQuestRow(Node& node) {
    Quest_Bar& bar = node.Add<Quest_Bar>();
    // Positions count from the middle of the row. With left at -5.16 the words are centred at
    // -5.16 + 1.6 + 2.15 = -1.41 and reach from -3.56 to 0.74.
    constexpr float left = -rowOfQuest.x / 2, right = rowOfQuest.x / 2, words = 4.3f, text = left + 1.6f + words / 2;
    bar.ground = Picture(node, "ui_row", {0, 0}, rowOfQuest);
    bar.frame = Picture(node, "ui_slot_c", {left + 0.82, 0, -0.1}, {1.2, 1.2});
    bar.icon = Picture(node, "icon_check", {left + 0.82, 0.03, -0.15});
    bar.textQuestName = Text(node, "", {text, 0.5, -0.1}, 0.36f);
    bar.textQuestInfo = Paragraph(node, "", {text, 0.02, -0.1}, {words, 0.5}, 0.28f);
    for (Label* label : {bar.textQuestName.Get(), bar.textQuestInfo.Get()}) {
        label->side = Label::Side::Left;
        label->smallest = 0.21f;
    }
    bar.textQuestName->box = {words, 0.42};
    bar.questProgress = AddBar(node, {left + 1.6f + 2, -0.47, -0.1}, {4, 0.46}, "ui_fill_green");
    bar.textQuestProgress = Text(node, "", {left + 1.6f + 2, -0.47, -0.25}, 0.24f);
    bar.textQuestProgress->box = {3.8, 0.34};
    bar.textQuestProgress->smallest = 0.16f;
    Node& keys = Holder(node, {right - 3.34f, 0, -0.1});
    for (Quest_Bar::KeyReward& key : bar.keys) {
        key.icon = Picture(keys, "icon_key_0", {0, 0});
        // A child of the icon, so the number moves and hides along with it when Quest_Bar::Show
        // places the keys.
        key.count = Text(key.icon->node, "", {0, -0.68, -0.1}, 0.38f);
    }
    // No handler is given here, as presses reach the board through the list's onPressed.
    // Quest_Bar::Show replaces the name, caption and colour.
    ButtonEvents& button = Button(node, "btn_collect", "ui_button_green", {right - 1.28f, 0, -0.1}, {2.24, 1.12});
    Caption(button, "txt_collect", 0.38f);
    bar.button = button.node;
}

static KeyBoxTile BuildKeyBox(Node& under, int box, At at, Vec2 size) {
    // The box number is bound to the handler, so one method serves the three tiles.
    ButtonEvents& press = Button(under, Key("btn_box_", box), "ui_panel", at, size, &Board_Quest::OnPressedButtonOpenBox, box);
    Node& node = press.node;
    Sprite& picture = Picture(node, boxPictures[box], {0, 0.5, -0.1});
    Fit(picture, boxPictures[box], 2.24f);
    Picture(node, "ui_pill", {0, -0.72, -0.2}, {2.6, 0.56});
    Fit(Picture(node, "white", {-0.92, -0.7, -0.25}), Key("icon_key_", box), 0.66f);
    // Filled by position, so the order must stay that of KeyBoxTile: button, keys, time.
    KeyBoxTile tile{node, Text(node, "", {0.24, -0.71, -0.25}, 0.38f), Text(node, "", {0, -1.25, -0.2}, 0.29f)};
    tile.time->box = {size.x - 0.3f, 0.4};
    tile.time->smallest = 0.2f;
    Clips& clips = node.Add<Clips>();
    clips.isRealTime = true;
    // Two jumps, 0.22 and then 0.09 high, take the first half second, and the rest of the three
    // seconds is a pause. The pause belongs to the clip because RefreshBoxes starts it again once
    // it has ended.
    clips.Add("Hop", 3).MoveBy(picture.node, {{0, {0, 0}}, {0.15f, {0, 0.22f}, Ease::OutQuad}, {0.3f, {0, 0}, Ease::InQuad},
                                              {0.4f, {0, 0.09f}, Ease::OutQuad}, {0.5f, {0, 0}, Ease::InQuad}, {3, {0, 0}}});
    return tile;
}

static void BuildBonus(Node& under, Board_Quest& board, At at, Vec2 size) {
    Node& panel = Holder(under, at);
    board.parentCollect = panel;
    Picture(panel, "ui_panel", {0, 0}, size);
    // Leaves 2.3 on the left for the key and its number and 2.9 on the right for the button. At a
    // width of 10.32 the words are 5.12 wide and end at 2.26, while the button begins at 2.74.
    const float left = -size.x / 2, words = size.x - 5.2f, text = left + 2.3f + words / 2;
    Fit(Picture(panel, "white", {left + 0.8, 0, -0.1}), "icon_key_2", 1);
    Text(panel, std::to_string(QuestRules::bonusClearAllQuests), {left + 1.66, 0, -0.1}, 0.5f);
    Label& name = Text(panel, "txt_questbonus", {text, 0.24, -0.1}, 0.37f);
    name.look.tint = Colour(0xffdf6cu);
    board.textCAQRemain = Text(panel, "", {text, -0.28, -0.1}, 0.31f);
    board.textCAQRemain->look.tint = Colour(0xaab6eau);
    for (Label* label : {&name, board.textCAQRemain.Get()}) {
        label->side = Label::Side::Left;
        label->box = {words, 0.5};
        label->smallest = 0.2f;
    }
    board.btnCAQCollect = TextButton(panel, "btn_bonus", "txt_collect", "slate", {size.x / 2 - 1.3f, 0, -0.1}, {2.24, 1.12},
                                     &Board_Quest::OnPressedButtonCAQCollect);
}

static std::string TimeToNewQuests(TimeLeft left) {
    return Format("<sprite=icon_time> {0}: {1}", Say("txt_quest_reset"), MyLibrary::GetStringTimeSpanNoChar(left));
}

static std::string AllQuestsDone(TimeLeft left) {
    return Format("{0}:\n{1}", Say("txt_clearquest"), MyLibrary::GetStringTimeSpanNoChar(left));
}

static void BuildBoardQuest(Node& node) {
    Board_Quest& board = node.Add<Board_Quest>();
    BoardFrame frame = BuildFrame(node, "txt_menu_quests", "violet", 0.55f);
    constexpr float menu = 2.4f, gap = 0.14f, bonus = 1.56f;  // the home menu lies over the foot
    // The width never exceeds that of a quest row, so tiles and bonus line up with the list on
    // wide screens.
    const float width = std::min(frame.room.Size().x, rowOfQuest.x), top = frame.room.max.y, low = SafeArea::bot() + menu + gap;
    CountDown(Text(node, "", {0, top - 0.12f, -0.1}, 0.31f), &MyLibrary::GetDailyTimeSpanToReset).format = &TimeToNewQuests;

    // Three tiles share the width less two gaps: 10.32 gives (10.32 - 0.28) / 3, about 3.35 each.
    // The placing by box - 1 below also counts on three, with box 1 in the middle.
    const Vec2 tile{(width - 2 * gap) / 3, 3.18f};
    const float middle = top - 0.46f - tile.y / 2;
    for (int box = 0; box < KeyBoxes::Kinds; ++box)
        board.boxes[size_t(box)] = BuildKeyBox(node, box, {(tile.x + gap) * float(box - 1), middle}, tile);

    // Both ends already leave out the gap, so the list touches neither the tiles nor the bonus
    // panel.
    const float listTop = middle - tile.y / 2 - gap, listLow = low + bonus + gap;
    ScrollView& list = ScrollList(node, {0, (listTop + listLow) / 2}, {frame.room.Size().x, listTop - listLow});
    // The cell is higher than the row by the gap, 1.56 + 0.14 = 1.7, which keeps the rows apart.
    board.quests = FillList(list, BuildQuestRow, {rowOfQuest.x, rowOfQuest.y + gap});
    // Both callbacks have to be in place before the board is shown, because its Refresh sets the
    // count of rows.
    board.quests->fill = {board, &Board_Quest::ShowQuest};
    board.quests->onPressed = {board, &Board_Quest::OnPressedQuest};
    board.textQuestClear = Text(node, "", {0, (listTop + listLow) / 2, -0.1}, 0.5f);
    // The countdown writes this text by itself; Board_Quest::Refresh only shows it when no quest
    // is listed and hides it otherwise.
    CountDown(*board.textQuestClear, &MyLibrary::GetDailyTimeSpanToReset).format = &AllQuestsDone;
    BuildBonus(node, board, {0, low + bonus / 2, -0.2}, {width, bonus});
}

void AddQuestBoard() { Templates::Add("Boards/Board_Quest", BuildBoardQuest); }

}  // namespace orbitfall
