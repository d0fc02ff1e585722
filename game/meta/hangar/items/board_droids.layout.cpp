#include "engine/draw/particles.h"
#include "engine/store/store.h"
#include "game/meta/hangar/items/board_droids.h"
#include "game/ui/screen/board_frame.h"

namespace orbitfall {

static void BuildUnlockDroid(Node& node) {
    Popup_UnlockDroid& popup = node.Add<Popup_UnlockDroid>();
    Node& panel = BuildPopup(node, {9.4, 10}, "txt_droid_unlock_header");
    AddRays(panel, {0, 1.9, -0.1}, 6);
    popup.icon = Picture(panel, "white", {0, 1.9, -0.3});
    popup.name = Heading(panel, "", {0, -0.9, -0.3}, {8.6, 0.8}, 0.6f);
    Paragraph(panel, "txt_droid_unlock_effect", {0, -1.6, -0.3}, {8.4, 0.6}, 0.36f);
    popup.stars = AddBar(panel, {0.2, -2.4, -0.2}, {5.6, 0.6});
    Fit(Picture(panel, "icon_star", {-2.7, -2.36, -0.5}), "icon_star", 0.9f);
    popup.price = AddPrice(Button(panel, "btn_unlock_now", "ui_button_gold", {0, -3.8, -0.2}, {5.6, 1.44},
                                  &Popup_UnlockDroid::OnPressedButtonUnlock));
    popup.popupNoVideo = AddNotice(node);
}

// Both its muzzles, as they work in battle.
static Node& BuildFire(Node& droid, size_t place) {
    constexpr Vec2 muzzles[] = {{0.72f, 2.5f}, {1.3f, 2.1f}, {2, 1.2f}};
    Spray shots{.picture = place ? "shot_warden" : "shot_guard", .rate = 7, .life = 0.36f, .speed = 6, .size = 1.1f, .spread = 0,
                .endSize = 0.7f, .isAlong = true};
    Spray flames{.picture = "fx_lick", .rate = 40, .life = 0.5f, .speed = {2.5f, 4}, .size = {0.5f, 0.8f}, .spin = {-200, 200},
                 .spread = 10, .radius = 0.3f, .endSize = 2.4f, .colour = {Colour(0x7dffc8u), Colour(0x2fe0ffu, 0)}, .isLight = true};
    Node& fire = Holder(droid, {0, 0, 0.1});
    for (const float side : {-1.f, 1.f})
        Holder(fire, {side * muzzles[place].x, muzzles[place].y}).Add<Particles>(place == 1 ? flames : shots).isRealTime = true;
    return fire;
}

static void BuildPanel(Node& node, Board_Droids& board, float middle, float width) {
    Node& panel = Holder(node, {0, middle, -0.1});
    const float left = 0.36f - width / 2;
    Picture(panel, "ui_panel", {0, 0}, {width, 2.9});
    board.textDispLevel = Text(panel, "", {left, 0.86, -0.1}, 0.42f);
    board.textDispLevel->side = Label::Side::Left;
    board.levelBar = AddBar(panel, {left + 1.9, 0.34, -0.1}, {3.8, 0.38}, "ui_fill_blue");
    Label& attack = Text(panel, "txt_atk", {left + 4.6, 1, -0.1}, 0.34f);
    attack.side = Label::Side::Left;
    attack.look.tint = Colour(0xaab6eau);
    board.textDispDamage = Text(panel, "", {left + 4.6, 0.5, -0.1}, 0.56f);
    board.textDispDamage->side = Label::Side::Left;
    board.textDispDamage->look.tint = Colour(0xffdf6cu);
    board.textDispInfo = Paragraph(panel, "", {0, -0.6, -0.1}, {width - 0.7f, 1.1}, 0.34f);
}

static void BuildBoardDroids(Node& node) {
    Board_Droids& board = node.Add<Board_Droids>();
    BoardFrame frame = BuildEdges(node, "");
    frame.title.node.Hide();
    const float top = frame.room.max.y, width = std::min(frame.room.Size().x, 10.36f);
    const float zoom = ZoomOfBay(frame), platform = top - 6.4f * zoom, panel = platform - zoom - 1.2f;
    Node& stand = BuildBay(node, "lab", platform, zoom);
    board.avatar = Picture(stand, "white", {0, 2.9, -0.5});
    Clips& clips = board.avatar->node.Add<Clips>();
    clips.isRealTime = true;
    clips.first = "Hover";
    clips.Add("Hover", 3).MoveBy(board.avatar->node, {{0, {0, 0}}, {1.5f, {0, 0.2f}, Ease::InOutSine}, {3, {0, 0}, Ease::InOutSine}})
        .Loop();
    clips.Add("Grow", 0.35f).Scale(board.avatar->node, {{0, 1.12f}, {0.35f, 1, Ease::OutBack}}).Then("Hover");
    for (size_t place = 0; place < board.fires.size(); ++place) board.fires[place] = BuildFire(board.avatar->node, place);
    board.title = AddUnitTitle(node, 8);
    BuildPanel(node, board, panel, width);

    const float middle = (panel - 1.5f + frame.room.min.y) / 2;
    for (int i = 0; i < 3; ++i) {
        UnitCell& cell = AddUnitCell(node, {3.36 * (i - 1), middle + 0.3, -0.1}, 2.36f * zoom);
        cell.node.name = "btn_droid_" + std::to_string(101 + i);
        cell.node.Get<ButtonEvents>()->eventClick.Add(board, &Board_Droids::OnPressedButtonCell, 101 + i);
        Heading(cell.node, Key("txt_droid_name_", 101 + i), {0, -0.32 - 1.18 * zoom, -0.1}, {3.1, 0.5}, 0.34f).isLeaning = false;
        board.cells[size_t(i)] = cell;
    }

    board.complete = *AddFootNote(frame.foot, "txt_levelmax").node.Parent();
    board.btnUnlock = TextButton(frame.foot.node, "btn_unlock", "txt_unlock", "gold", {frame.foot.Middle(), 0, -0.1},
                                 {frame.foot.Rest(), 1.44}, &Board_Droids::OnPressedButtonOpenPopupUnlock);
    board.btnUpByGems = AddGreenPrice(frame.foot, &Board_Droids::OnPressedButtonUpgrade, 1);
    board.btnUpByCoins = AddGoldPrice(frame.foot, &Board_Droids::OnPressedButtonUpgrade, 0);
    board.popupUnlock = AddPopup<Popup_UnlockDroid>(node, BuildUnlockDroid);
}

void AddDroidsBoard() { Templates::Add("Boards/Board_Droids", BuildBoardDroids); }

}  // namespace orbitfall
