#include "engine/scene/templates.h"
#include "game/battle/hud/board_pause.h"
#include "game/battle/hud/time_slider.h"
#include "game/ui/popup_notices.h"
#include "game/ui/settings/settings_panel.h"
#include "game/ui/slider.h"

namespace orbitfall {

static Board_Pause::Mission BuildMission(Node& under, int index) {
    Node& row = Holder(under, {0, 7.55 - Board_Pause::rowHeight * float(index), -0.1});
    Picture(row, "ui_row", {0, 0}, {7.56, 0.8});
    Sprite& sign = Picture(row, "icon_star", {-3.3, 0, -0.05}, {0.62, 0.62});
    Label& text = Paragraph(row, "", {-0.45, 0, -0.1}, {4.8, 0.7}, 0.32f);
    text.side = Label::Side::Left;
    Label& reward = Text(row, "", {3.55, 0, -0.1}, 0.34f);
    reward.side = Label::Side::Right;
    Node& met = Picture(row, "icon_star", {-3.3, 0, -0.1}, {0.62, 0.62}).node;
    return {row, met, sign, text, reward};
}

// Embers behind the panel of a boss stage.
static Node& BuildBossLight(Node& panel) {
    Node& light = Holder(panel, {0, 0, 0.5});
    for (const int side : {-1, 1}) {
        Sprite& glow = Picture(light, "fx_glow", {3.4 * side, 7.4}, {7, 7});
        glow.look.tint = Colour(0xf2484eu);
        glow.look.isLight = true;
    }
    Clips& clips = light.Add<Clips>();
    clips.isRealTime = true;
    clips.first = "Burn";
    clips.Add("Burn", 2).Fade(light, {{0, 0.5f}, {1, 1, Ease::InOutSine}, {2, 0.5f, Ease::InOutSine}}).Loop();
    return light;
}

static void BuildSpeedRow(Node& foot, Board_Pause& board) {
    Node& speed = Holder(foot, {0, -5.1, -0.1});
    TimeSlider& slider = speed.Add<TimeSlider>();
    Picture(speed, "ui_row", {0, 0}, {7.56, 1.05});
    Picture(speed, "icon_time", {-3.2, 0, -0.1}, {0.66, 0.66});
    slider.textTimeScale = Text(speed, "", {-2.2, 0, -0.1}, 0.44f);
    Slider& bar = SliderBar(speed, {0.6, 0, -0.1}, 3.8f);
    bar.step = 1;
    slider.sliderTimeScale = bar;
    ButtonEvents& save = Button(speed, "btn_keepspeed", "ui_slot_c", {3.2, 0, -0.1}, {0.86, 0.86}, &TimeSlider::OnPressedButtonSave);
    slider.btnSave = save.node;
    Picture(save.node, "icon_lock", {0, 0, -0.05}, {0.6, 0.6}).look.grey = 1;
    slider.boxSave = Picture(save.node, "icon_lock", {0, 0, -0.1}, {0.6, 0.6});

    Node& tip = Holder(speed, {0, 1.25, -0.5});
    board.goTutTimeScale = tip;
    Picture(tip, "ui_panel", {0, 0}, {7.8, 1.4}).look.tint = Colour(0xffe6a8u);
    Paragraph(tip, "txt_tut_speed", {0, 0, -0.1}, {6.8, 1}, 0.4f).isHeadline = true;
    Node& hand = Picture(tip, "hint_hand", {1.1, -1.5, -0.2}).node;
    hand.SetLocalScale(0.7f);
    Clips& clips = tip.Add<Clips>();
    clips.isRealTime = true;
    clips.first = "Slide";
    constexpr Ease ease = Ease::InOutSine;
    constexpr Vec2 left{-0.4f, -1.4f}, right{2, -1.4f};
    clips.Add("Slide", 3)  // then the way on is shown
        .Show(0, hand)
        .Move(hand, {{0, left}, {0.8f, right, ease}, {1.5f, left, ease}, {2.2f, right, ease}, {3, left, ease}})
        .Show(3, hand, false);
}

static void BuildPause(Node& node) {
    Board_Pause& board = node.Add<Board_Pause>();
    Cover(node, Ink.Faded(0.7f), 1);
    Node& entering = Holder(node);
    AddEntrance(node, entering);
    Node& panel = Holder(entering);
    board.panel = panel;
    board.fxBoss = BuildBossLight(panel);
    board.bgRend = Picture(panel, "ui_panel", {0, -0.2}, {8.8, Board_Pause::panelHeight});
    Node& top = Holder(panel);
    board.parentTop = top;
    const Ribbon& title = TitleRibbon(top, "", {0, 8.6, -0.2}, 8);
    board.header = title.plate;
    board.textStage = title.text;
    for (int i = 0; i < int(board.missions.size()); ++i) board.missions[size_t(i)] = BuildMission(top, i);

    Settings_Panel& settings = BuildSettingsPanel(panel, {0, 0.27, -0.1});
    settings.node.SetLocalScale(0.84f);
    board.settings = settings;

    Node& foot = Holder(panel, {0, 0, -0.2});
    board.parentFoot = foot;
    BuildSpeedRow(foot, board);
    board.btnResume =
        TextButton(foot, "btn_resume", "txt_resume", "gold", {0, -6.5, -0.1}, {5.2, 1.35}, &Board_Pause::OnPressedButtonResume);
    board.btnRestart =
        TextButton(foot, "btn_restart", "txt_replay", "slate", {-2, -8, -0.1}, {3.7, 1.1}, &Board_Pause::OnPressedButtonRestart);
    board.btnBack = TextButton(foot, "btn_home", "txt_home", "slate", {2, -8, -0.1}, {3.7, 1.1}, &Board_Pause::OnPressedButtonBackToHome);
    board.popupNotice = AddNotice(node);
    ButtonEvents::HearAllFingers(node);
}

void AddPauseBoard() { Templates::Add("Boards/Board_Pause", BuildPause); }

}  // namespace orbitfall
