/*
 * Builds the box on its pedestal, the panel with keys and free time, and the two buttons at the
 * foot, and hands the parts to Board_QuestRewards. It also defines the clips that drive the
 * opening: the board starts "Open", and the end of that clip calls back into the board to show the
 * rewards. The gold box set here is replaced when the board is shown.
 */
#include <algorithm>

#include "engine/scene/templates.h"
#include "game/meta/daily/board_quest_rewards.h"
#include "game/ui/screen/board_frame.h"

namespace orbitfall {

// The lid flies open between the light and the box.
static void BuildBox(Node& node, Board_QuestRewards& board, float middle) {
    AddRays(node, {0, middle + 0.4f, 2}, 17);
    Node& stand = Holder(node, {0, middle, 1});
    Picture(stand, "ui_pedestal_gold", {0, -2.7, 0.2}, {8.2, 2.6});
    Node& box = Holder(stand);
    board.closed = Picture(box, "box_gold", {0, 0, -0.2});
    // The open halves and the light share this holder, so one switch swaps them with the closed
    // picture while both follow the shaking of box.
    Node& open = Holder(box);
    board.back = Picture(open, "box_gold_back", {0, 0, 0.1});
    Sprite& light = Picture(open, "fx_glow", {0, 0.6, 0}, {9, 9});
    light.look.tint = Colour(0xffe9a0u);
    light.look.isLight = true;
    board.front = Picture(open, "box_gold_front", {0, 0, -0.1});
    // The resting scale. The clips stretch with absolute values, so their first and last keys have
    // to repeat 2.3 or the box would jump.
    box.SetLocalScale(2.3f);

    Clips& clips = node.Add<Clips>();
    clips.isRealTime = true;
    board.boxAnimator = clips;
    // Undoes what "Open" leaves behind, with the closed picture back and the turn at 0, then drops
    // the box from 0.7 and squashes it on landing at 0.25.
    clips.Add("Appear", 0.4f)
        .Show(0, board.closed->node).Show(0, open, false)
        .Move(box, {{0, {0, 0.7f}}, {0.25f, {0, 0}, Ease::InQuad}}).Turn(box, {{0, 0}})
        .Stretch(box, {{0, {2.3f, 2.3f}}, {0.25f, {2.3f, 2.3f}}, {0.32f, {2.5f, 2.1f}}, {0.4f, {2.3f, 2.3f}, Ease::OutBack}});
    // The box shakes until 0.56 and the pictures swap at 0.6, hidden in the quick change from
    // squashed to stretched. ShowContent comes at the very end, when the box is at rest and the
    // light is full.
    clips.Add("Open", 0.95f)
        .Turn(box, {{0, 0}, {0.08f, 4}, {0.16f, -4}, {0.24f, 5}, {0.32f, -5}, {0.4f, 6}, {0.48f, -6}, {0.56f, 0}})
        .Show(0.6f, board.closed->node, false).Show(0.6f, open)
        .Stretch(box, {{0, {2.3f, 2.3f}}, {0.55f, {2.5f, 2.05f}}, {0.66f, {2.15f, 2.5f}}, {0.8f, {2.3f, 2.3f}, Ease::OutBack}})
        .Fade(light.node, {{0.6f, 0}, {0.75f, 1}})
        .Call(0.95f, &Board_QuestRewards::ShowContent);
}

static void BuildKeys(Node& node, Board_QuestRewards& board, At at, Vec2 size) {
    Node& panel = Holder(node, at);
    board.panelKeys = panel;
    Picture(panel, "ui_panel", {0, 0}, size);
    const float left = -size.x / 2;
    board.key = Picture(panel, "icon_key_0", {left + 1.1, 0, -0.1});
    board.textKeyCount = Text(panel, "", {left + 3.7, 0.34, -0.1}, 0.7f);
    board.keyBar = AddBar(panel, {left + 3.7, -0.44, -0.1}, {3.4, 0.46}, "ui_fill_gold");
    Picture(panel, "white", {0.9, 0, -0.1}, {0.03, size.y - 0.8f}).look.tint = Colour(0x5c57b8u, 0.6f);
    Fit(Picture(panel, "icon_time", {1.72, 0, -0.1}), "icon_time", 0.8f);
    board.textTimeOpenFree = Text(panel, "", {3.55, 0, -0.1}, 0.44f);
    board.textTimeOpenFree->box = {size.x / 2 - 2.4f, 1.2};
    board.textTimeOpenFree->smallest = 0.3f;
}

static void BuildBoardQuestRewards(Node& node) {
    Board_QuestRewards& board = node.Add<Board_QuestRewards>();
    BoardFrame frame = BuildFrame(node, "txt_keybox_name_0", "gold", 0.35f);
    constexpr float keys = 2.36f, gap = 0.2f;
    // The frame's title doubles as the name of the box, so the text key given above lasts only
    // until Shown sets the right one.
    board.textName = frame.title.text;
    const Box& room = frame.room;
    // The middle of the room above the keys panel: from -8 to 8 with a panel of 2.36 it is 1.18.
    BuildBox(node, board, (room.max.y + room.min.y + keys) / 2);
    BuildKeys(node, board, {0, room.min.y + gap + keys / 2}, {std::min(room.Size().x, 10.32f), keys});

    // The first button takes 47 percent of the foot, and the second asks Rest again for what
    // remains, so their order matters.
    const float side = frame.foot.Rest() * 0.47f;
    ButtonEvents& open = FootButton(frame.foot, "btn_open_now", "green", side, &Board_QuestRewards::OnPressedButtonOpenNow);
    board.btnOpenNow = open.node;
    board.price = AddPrice(open, 0.5f);
    ButtonEvents& free = FootButton(frame.foot, "btn_open_free", "gold", frame.foot.Rest(), &Board_QuestRewards::OnPressedButtonOpenFree);
    board.btnOpenFree = free.node;
    Caption(free, "txt_free", 0.66f);
    board.popupBuyKeys = AddNotice(node);
}

void AddQuestRewardsBoard() { Templates::Add("Boards/Board_QuestRewards", BuildBoardQuestRewards); }

}  // namespace orbitfall
