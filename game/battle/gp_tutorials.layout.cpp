#include "engine/motion/clips.h"
#include "game/battle/field/gp_datas.h"
#include "game/battle/gp_controller.h"
#include "game/battle/gp_manager.h"
#include "game/battle/gp_tutorials.h"
#include "game/battle/hud/gp_display.h"
#include "game/battle/hud/time_slider.h"
#include "game/ui/popup.h"
#include "game/ui/screen/camera_scaler.h"

namespace orbitfall {

// A loop that goes on while the battle stands still.
static Clips& LessonClips(Node& node) {
    Clips& clips = node.Add<Clips>();
    clips.isRealTime = true;
    clips.first = "Show";
    return clips;
}

static Sprite& LessonRing(Node& under, float size) {
    Sprite& ring = Picture(under, "fx_ring", {0, 0, 0.1}, {size, size});
    ring.look.tint = Gold;
    ring.look.isLight = true;
    return ring;
}

static Label& LessonText(Node& panel, std::string_view text, float y) {
    Node& plate = Holder(panel, {0, y});
    Picture(plate, "ui_panel", {0, 0}, {9.2, 2});
    Label& label = Paragraph(plate, text, {0, 0, -0.1}, {8, 1.5}, 0.52f);
    label.isHeadline = true;
    LessonClips(plate).Add("Show", 0.25f).Scale(plate, {{0, 0.7f}, {0.16f, 1.05f, Ease::OutQuad}, {0.25f, 1}});
    return label;
}

// The ship follows the finger from side to side.
static Node& BuildMoveHint(Node& lessons) {
    Node& hint = Holder(lessons);
    Node& hand = Holder(hint, {0, -1.2, -0.1});
    Picture(hand, "hint_hand", {0, 0});
    LessonRing(hand, 1.6f);
    for (const int side : {-1, 1}) {
        Sprite& way = Picture(hint, "icon_back", {2.3 * side, -1.2}, {0.9, 0.9});
        way.node.SetLocalAngle(side < 0 ? 0 : 180);
    }
    constexpr Ease ease = Ease::InOutSine;
    LessonClips(hint)
        .Add("Show", 2.4f)
        .Move(hand, {{0, {0, -1.2f}}, {0.6f, {-1.5f, -1.2f}, ease}, {1.8f, {1.5f, -1.2f}, ease}, {2.4f, {0, -1.2f}, ease}})
        .Loop();
    LessonText(hint, "txt_tut_move", 2.6f);
    hint.Hide();
    return hint;
}

// The finger lifts off the glass.
static GP_Tutorials::ShipPanel BuildChangePanel(Node& lessons, std::string_view text) {
    GP_Tutorials::ShipPanel panel;
    panel.node = Holder(lessons);
    panel.text = LessonText(*panel.node, text, 3.2f);
    panel.hint = Holder(*panel.node);
    Sprite& ring = LessonRing(*panel.hint, 2.2f);
    ring.node.SetLocalPosition(Vec2{0, -1.1f});
    Node& hand = Picture(*panel.hint, "hint_hand", {0, -1.1, -0.1}).node;
    LessonClips(*panel.hint)
        .Add("Show", 1.6f)
        .Move(hand, {{0, {0, -1.1f}}, {0.5f, {0, -1.1f}}, {0.9f, {0.7f, -1.9f}, Ease::OutQuad}, {1.6f, {0.7f, -1.9f}}})
        .Scale(hand, {{0, 0.9f}, {0.5f, 0.9f}, {0.9f, 1.1f, Ease::OutQuad}, {1.6f, 1.1f}})
        .Fade(hand, {{0, 1}, {1.2f, 1}, {1.6f, 0}})
        .Scale(ring.node, {{0, 0.5f}, {0.5f, 0.5f}, {1.3f, 1.3f, Ease::OutQuad}, {1.6f, 1.3f}})
        .Fade(ring.node, {{0, 1}, {0.5f, 1}, {1.3f, 0}, {1.6f, 0}})
        .Loop();
    Clips& clips = panel.node->Add<Clips>();
    clips.isRealTime = true;
    clips.Add("Leave", 0.3f).Fade(*panel.node, {{0, 1}, {0.3f, 0}}).Show(0.3f, *panel.node, false);
    panel.node->Hide();
    return panel;
}

// Two fingers at once.
static GP_Tutorials::ShipPanel BuildTalentPanel(Node& lessons) {
    GP_Tutorials::ShipPanel panel;
    panel.node = Holder(lessons);
    panel.text = LessonText(*panel.node, "txt_tut_talent", 3.2f);
    panel.hint = Holder(*panel.node);
    Sprite& ring = LessonRing(*panel.hint, 2.4f);
    ring.node.SetLocalPosition(Vec2{0.1f, -1.1f});
    Node& hand = Picture(*panel.hint, "hint_two_fingers", {0, -1.1, -0.1}).node;
    LessonClips(*panel.hint)
        .Add("Show", 1)
        .Scale(hand, {{0, 1.15f}, {0.25f, 0.92f, Ease::InQuad}, {0.5f, 0.92f}, {1, 1.15f, Ease::OutQuad}})
        .Scale(ring.node, {{0, 0.4f}, {0.25f, 0.4f}, {0.9f, 1.2f, Ease::OutQuad}, {1, 1.2f}})
        .Fade(ring.node, {{0, 0}, {0.25f, 1}, {0.9f, 0}, {1, 0}})
        .Loop();
    panel.node->Hide();
    return panel;
}

static Node& BuildDronePanel(Node& lessons) {
    Node& panel = Holder(lessons);
    LessonText(panel, "txt_tut_drone", 3.2f);
    panel.Hide();
    return panel;
}

static Node& BuildSpeedPanel(Node& lessons, Vec2 size, std::string_view text) {
    Node& panel = Holder(lessons, {0, 0, -0.5});
    Picture(panel, "ui_panel", {0, 0}, size);
    TitleRibbon(panel, "txt_gamespeed", {0, size.y / 2 + 0.02f, -0.2}, size.x - 1);
    Paragraph(panel, text, {0, size.y / 2 - 1.35f, -0.1}, {7.4, 1.5}, 0.4f);
    return panel;
}

// A hand that pulls the slider until the player does.
static Node& BuildPull(Node& panel) {
    Node& pull = Holder(panel, {0, 0, -0.5});
    Node& hand = Picture(pull, "hint_hand", {0, 0}).node;
    hand.SetLocalScale(0.8f);
    constexpr Ease ease = Ease::InOutSine;
    LessonClips(pull).Add("Show", 2).Move(hand, {{0, {0, 0}}, {0.9f, {2.2f, 0}, ease}, {1.8f, {0, 0}, ease}}).Loop();
    return pull;
}

static Node& BuildAcceptButton(Node& panel, float y) {
    return TextButton(panel, "btn_accept", "txt_ok", "gold", {0, y, -0.1}, {4, 1.25}, &GP_Tutorials::OnPressedButtonQuitTutSettings);
}

void BuildTutorials(Node& scene) {
    GP_Tutorials& tutorials = *scene.Get<GP_Tutorials>();
    scene.Get<GP_Manager>()->gpTutorials = tutorials;
    tutorials.gpDisplay = *scene.Get<GP_Display>();
    tutorials.gpController = *scene.Get<GP_Controller>();
    tutorials.player = *scene.Get<GP_Datas>()->player;

    Node& lessons = Holder(scene, {0, CameraScaler::Size() - 9.6f, 15});
    lessons.layer = InterfaceLayer;
    Sprite& cover = Picture(lessons, "white", {0, 0, 6}, {40, 60});  // behind the buttons that are to be pressed
    cover.look.tint = Ink.Faded(0.6f);
    cover.node.Hide();
    tutorials.coverObject = cover.node;
    tutorials.tutobjControl = BuildMoveHint(lessons);
    tutorials.changePanels = {BuildChangePanel(lessons, "txt_tut_change1"), BuildChangePanel(lessons, "txt_tut_change2")};
    tutorials.tutobjUseDroneSkill = BuildDronePanel(lessons);
    tutorials.talentPanel = BuildTalentPanel(lessons);

    Node& speed = BuildSpeedPanel(lessons, {8.4, 6.2}, "txt_tut_speed");
    tutorials.tutSettings = speed;
    Tut_Settings1& slider = speed.Add<Tut_Settings1>();
    BuildTimeSlider(Holder(speed, {0, 0.15, -0.1}), slider);
    slider.btnAccept = BuildAcceptButton(speed, -2.05f);
    slider.pull = BuildPull(speed);
    speed.Hide();

    Node& reminder = BuildSpeedPanel(lessons, {8.4, 5}, "txt_tut_speedinpause");
    tutorials.tutSettings2 = reminder;
    BuildAcceptButton(reminder, -1.4f);
    reminder.Hide();
}

}  // namespace orbitfall
