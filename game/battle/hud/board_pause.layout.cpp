#include "engine/scene/templates.h"
#include "game/battle/hud/board_pause.h"
#include "game/ui/popup_notices.h"
#include "game/ui/settings/settings_panel.h"
#include "game/ui/slider.h"

namespace orbitfall {

static void BuildPause(Node& node) {
    Board_Pause& board = node.Add<Board_Pause>();
    Cover(node, Ink.Faded(0.7f), 1);
    Node& panel = Holder(node);
    Picture(panel, "ui_panel", {0, -0.2}, {8.8, 17.6});
    Picture(panel, "ui_header_violet", {0, 8.6, -0.1}, {7.4, 0.9});
    board.textStage = Heading(panel, "", {0, 8.6, -0.2}, {6.6, 0.8}, 0.5f);
    for (int i = 0; i < 3; ++i) {
        Node& row = Holder(panel, {0, 7.55 - 0.88 * i, -0.1});
        Picture(row, "ui_row", {0, 0}, {7.56, 0.8});
        Picture(row, "icon_star", {-3.3, 0, -0.05}, {0.62, 0.62}).look.grey = 1;
        Label& text = Paragraph(row, "", {-0.45, 0, -0.1}, {4.8, 0.7}, 0.32f);
        text.side = Label::Side::Left;
        Label& reward = Text(row, "", {3.55, 0, -0.1}, 0.34f);
        reward.side = Label::Side::Right;
        Node& coin = Picture(row, "icon_coin", {2.5, 0, -0.1}, {0.5, 0.5}).node;
        Node& gem = Picture(row, "icon_gem", {2.5, 0, -0.1}, {0.5, 0.5}).node;
        board.missions[size_t(i)] = {row, Picture(row, "icon_star", {-3.3, 0, -0.1}, {0.62, 0.62}).node, text, reward, coin, gem};
    }

    Settings_Panel& settings = BuildSettingsPanel(panel, {0, 0.27, -0.1});
    settings.node.SetLocalScale(0.84f);
    board.settings = settings;
    Node& speed = Holder(panel, {0, -5.1, -0.1});
    Picture(speed, "ui_row", {0, 0}, {7.56, 1.05});
    Picture(speed, "icon_time", {-3.2, 0, -0.1}, {0.66, 0.66});
    board.textTimeScale = Text(speed, "", {-2.1, 0, -0.1}, 0.44f);
    Slider& slider = SliderBar(speed, {1.1, 0, -0.1}, 4.4f);
    slider.step = 1;
    slider.onChange.Add(board, &Board_Pause::OnSpeed);
    board.sliderTimeScale = slider;

    ButtonEvents& resume = Button(panel, "ui_button_gold", {0, -6.5, -0.1}, {5.2, 1.35}, &Board_Pause::OnPressedButtonResume);
    resume.node.name = "btn_resume";
    Caption(resume, "txt_resume");
    ButtonEvents& restart = Button(panel, "ui_button_slate", {-2, -8, -0.1}, {3.7, 1.1}, &Board_Pause::OnPressedButtonRestart);
    restart.node.name = "btn_restart";
    Caption(restart, "txt_replay", 0.4f);
    board.btnRestart = restart.node;
    ButtonEvents& home = Button(panel, "ui_button_slate", {2, -8, -0.1}, {3.7, 1.1}, &Board_Pause::OnPressedButtonBackToHome);
    home.node.name = "btn_home";
    Caption(home, "txt_home", 0.4f);
    board.btnBack = home.node;
    board.popupNotice = AddNotice(node);
}

void AddPauseBoard() { Templates::Add("Boards/Board_Pause", BuildPause); }

}  // namespace orbitfall
