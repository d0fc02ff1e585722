/*
 * Stacks the settings in rows around the middle of one holder and hands each control to the panel.
 * The rows below the control row hang in a holder of their own, so that they can move up together
 * when that row is hidden. Each row leaves 0.1 to the next, so a changed height or position means
 * moving its neighbours too.
 */
#include "game/ui/popup.h"
#include "game/ui/settings/settings_panel.h"

namespace orbitfall {

// `y` is the middle of the row. Icon and text sit 0.65 below its upper edge: in the middle of a
// row 1.3 high, and at 0.45 in one 2.2 high, which leaves room for buttons beneath.
static Node& SettingsRow(Node& under, std::string_view icon, std::string_view text, float y, float height, float textWidth) {
    Node& row = Holder(under, {0, y});
    Picture(row, "ui_row", {0, 0}, {9, height});
    Picture(row, icon, {-3.85, height / 2 - 0.65f, -0.1}, {0.78, 0.78});
    // The box is placed by its middle, so half the width is added to keep the left edge at -3.2: a
    // width of 2.7 puts the middle at -1.85.
    Label& label = Paragraph(row, text, {-3.2f + textWidth / 2, height / 2 - 0.65f, -0.1}, {textWidth, 0.9f}, 0.38f);
    label.side = Label::Side::Left;
    label.isHeadline = true;
    return row;
}

static Sprite& SettingsChoice(Node& row, std::string_view text, float x, void (Settings_Panel::*choose)()) {
    return *TextButton(row, text, text, "slate", {x, -0.4, -0.1}, {4.05, 1.1}, choose).Get<Sprite>();
}

Settings_Panel& BuildSettingsPanel(Node& under, At at) {
    Node& node = Holder(under, at);
    Settings_Panel& settings = node.Add<Settings_Panel>();
    constexpr float low = 1.3f, high = 2.2f, bar = 4.2f;
    settings.sliderMusic = SliderBar(SettingsRow(node, "icon_music", "txt_music", 5.15f, low, 2.7f), {2.05, 0, -0.1}, bar);
    settings.sliderSound = SliderBar(SettingsRow(node, "icon_sound", "txt_sound", 3.75f, low, 2.7f), {2.05, 0, -0.1}, bar);
    settings.sliderGraphics = SliderBar(SettingsRow(node, "icon_screen", "txt_graphics", 2.35f, low, 2.7f), {2.05, 0, -0.1}, bar);
    // Whole levels from 0 to 5; the volumes keep the slider's default range of 0 to 1 in tenths.
    settings.sliderGraphics->maxValue = 5;
    settings.sliderGraphics->step = 1;

    Node& control = SettingsRow(node, "icon_hand", "txt_control", 0.5f, high, 7);
    // Index 0 and 1 must match the numbers the handlers choose, as ShowPair compares them.
    settings.buttonControlRenderers[0] = SettingsChoice(control, "txt_control_center", -2.15f, &Settings_Panel::OnPressedButtonControlCenter);
    settings.buttonControlRenderers[1] = SettingsChoice(control, "txt_control_offset", 2.15f, &Settings_Panel::OnPressedButtonControlOffset);
    settings.fingerControl = control;
    Node& lower = Holder(node);
    settings.belowIt = lower;
    Node& side = SettingsRow(lower, "icon_overdrive", "txt_buttonside", -1.8f, high, 7);
    settings.buttonControlSchemeRenderers[0] = SettingsChoice(side, "txt_left", -2.15f, &Settings_Panel::OnPressedButtonControlSchemeLeft);
    settings.buttonControlSchemeRenderers[1] = SettingsChoice(side, "txt_right", 2.15f, &Settings_Panel::OnPressedButtonControlSchemeRight);

    settings.sliderAuto = SwitchBar(SettingsRow(lower, "icon_ship_card", "txt_autochange", -3.65f, low, 5.2f), {3.3, 0, -0.1});
    settings.sliderAutoPosition = SwitchBar(SettingsRow(lower, "icon_missiles", "txt_autochangeposition", -5.05f, low, 5.2f), {3.3, 0, -0.1});
    return settings;
}

}  // namespace orbitfall
