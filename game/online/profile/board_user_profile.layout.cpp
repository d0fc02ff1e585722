#include "engine/scene/templates.h"
#include "game/online/profile/board_user_profile.h"
#include "game/ui/rewards/resource_bar.h"
#include "game/ui/screen/board_frame.h"
#include "game/ui/screen/safe_area.h"
#include "game/ui/screen/title.h"

namespace orbitfall {

// A place that is pressed, with nothing of its own to see.
static Node& PressPlace(Node& under, std::string_view name, At at, Vec2 size, void (Board_UserProfile::*press)()) {
    ButtonEvents& button = Button(under, name, "white", at, size, press);
    button.node.Get<Sprite>()->look.tint.a = 0;
    return button.node;
}

static void BuildChanges(Board_UserProfile& board) {
    Node& user = *board.view->parentUser;
    Node& avatar = PressPlace(user, "btn_avatar", {-3.74, -3.2, -0.2}, {2.5, 2.5}, &Board_UserProfile::OnPressedButtonChangeAvatar);
    Node& pencil = Picture(avatar, "ui_button_blue", {0.92, -0.96, -0.1}, {0.84, 0.78}).node;
    Fit(Picture(pencil, "white", {0, 0.04, -0.05}), "icon_pencil", 0.58f);

    board.btnName = PressPlace(user, "btn_name", {-0.1, -2.62, -0.2}, {4.4, 1.1}, &Board_UserProfile::OnPressedButtonRename);
    board.signs[0] = Picture(*board.btnName, "white", {0, 0.14, -0.1});
    Fit(*board.signs[0], "icon_pencil", 0.6f);
    board.btnId = PressPlace(user, "btn_copy", {-0.1, -3.66, -0.2}, {4.4, 0.98}, &Board_UserProfile::CopyToClipboard);
    board.signs[1] = Picture(*board.btnId, "white", {0, 0.14, -0.1});
    Fit(*board.signs[1], "icon_copy", 0.56f);
    board.textUserID = Text(*board.btnId, "", {-0.2, 0.14, -0.1}, 0.38f);
    board.textUserID->side = Label::Side::Left;
    board.textUserID->box = {3.9, 0.42};
    board.textUserID->smallest = 0.2f;
    PressPlace(user, "btn_vip", {3.9, -3.2, -0.2}, {2.6, 2.6}, &Board_UserProfile::OnPressedButtonVip);

    board.textSignIn = Paragraph(user, "txt_signingoogle", {-0.1, -3.1, -0.1}, {4.4, 1.6}, 0.5f);
    board.textSignIn->side = Label::Side::Left;
}

static void BuildAccountFoot(Board_UserProfile& board, BoardFoot& foot) {
    Fit(Picture(foot.node, "white", {foot.left + 0.62, 0.04, -0.1}), "icon_backup", 0.94f);
    const float text = foot.left + 1.26f, account = 4, room = foot.right - account - 0.2f - text;
    const auto line = [&](std::string_view words, float y, float size) -> Label& {
        Label& label = Paragraph(foot.node, words, {text + room / 2, y, -0.1}, {room, 0.46}, size);
        label.side = Label::Side::Left;
        label.smallest = 0.2f;
        return label;
    };
    line("txt_version", 0.24f, 0.32f).look.tint = Colour(0xaab6eau);
    board.textVersion = line("", -0.22f, 0.34f);
    foot.left = foot.right - account;
    ButtonEvents& button = FootButton(foot, "btn_account", "blue", account, &Board_UserProfile::OnPressedButtonBackupRestore);
    Caption(button, "txt_account", 0.54f).isLeaning = true;
    board.btnAccount = button.node;
}

static void BuildBoardUserProfile(Node& node) {
    Board_UserProfile& board = node.Add<Board_UserProfile>();
    node.layer = InterfaceLayer;
    BuildVista(node, 6);
    Cover(node, Colour(0x0d0b2cu, 0.46f), 5.5f);
    BuildResourceBar(node);
    BoardFoot foot = BuildFoot(node);
    board.view = BuildProfileView(node, SafeArea::top(), SafeArea::bot() + BoardFoot::Height);
    BuildChanges(board);
    BuildAccountFoot(board, foot);
    board.popupRename = AddPopup<Popup_Rename>(node, BuildPopupRename);
    board.popupChangeAvatar = AddPopup<Popup_ChangeAvatar>(node, BuildPopupChangeAvatar);
}

void AddProfileBoard() { Templates::Add("Boards/Board_UserProfile", BuildBoardUserProfile); }

}  // namespace orbitfall
