#include <algorithm>

#include "engine/motion/clips.h"
#include "game/battle/hud/gp_display_buttons.h"
#include "game/battle/hud/gp_ui.h"
#include "game/ui/make.h"
#include "game/ui/screen/object_scaler.h"
#include "game/ui/screen/safe_area.h"

namespace orbitfall {

static ButtonEvents& SkillButton(Node& under, std::string_view frame, std::string_view name) {
    ButtonEvents& button = Button(under, name, frame, {0, 0}, {});
    button.touchType = TouchType::Multiple;  // the other thumb steers
    Sprite& ring = Picture(button.node, "hud_skill_rim", {0, 0, -0.4});
    ring.look.isLight = true;
    ring.node.opacity = 0;
    Clips& clips = button.node.Add<Clips>();
    clips.isRealTime = true;  // a lesson shows buttons while the battle stands still
    clips.first = "Show";
    clips.Add("Show", 0.2f).Fade(button.node, {{0, 0}, {0.2f, 1}});
    clips.Add("Flash", 0.5f).Fade(ring.node, {{0, 1}, {0.5f, 0}}).Scale(ring.node, {{0, 0.9f}, {0.5f, 1.5f, Ease::OutQuad}});
    return button;
}

static Label& SkillAmount(Node& under, At at) {
    Label& text = Text(under, "", at, 0.38f);
    text.side = Label::Side::Right;
    return text;
}

static void BuildDroneButton(Node& buttons, GP_UI& ui, GP_Display_Buttons& display, int slot) {
    ButtonEvents& button = SkillButton(buttons, "hud_skill_green", slot ? "btn_drone2" : "btn_drone1");
    button.eventClick.Add(ui, &GP_UI::OnPressButtonUseDroneSkill, slot);
    display.droneButtons[size_t(slot)] = button.node;
    GP_Display_Buttons::DroneRest& rest = display.droneRests[size_t(slot)];
    rest.icon = Picture(button.node, "icon_drone_skill_1", {0, 0.02, -0.1});
    rest.shade = Picture(button.node, "hud_skill_shade", {0, 0, -0.2});
    rest.shade->look.tint = Ink.Faded(0.72f);
    Node& over = rest.shade->node;
    rest.rim = Picture(over, "hud_skill_rim", {0, 0, -0.05});
    rest.rim->look.tint = Colour(0x4dffb0u);
    rest.seconds = Text(over, "", {0, 0, -0.1}, 0.52f);
    rest.lock = Picture(over, "icon_lock", {0, 0, -0.1}, {0.62, 0.62}).node;
    over.Hide();
}

static void BuildButtons(Node& hud, GP_Display_Buttons& display) {
    GP_UI& ui = *display.node.Get<GP_UI>();
    Node& buttons = Holder(hud, {0, 0, -0.5});
    display.buttons = buttons;

    ButtonEvents& change = SkillButton(buttons, "hud_skill_blue", "btn_change");
    change.eventClick.Add(ui, &GP_UI::OnPressButtonChangeTypePlayer);
    display.changeButton = change.node;
    display.changeIcon = Picture(change.node, "icon_ship_card", {0, 0.02, -0.1});

    ButtonEvents& talent = SkillButton(buttons, "hud_skill_violet", "btn_talent");
    talent.eventClick.Add(ui, &GP_UI::OnPressButtonUseTalent);
    display.talentButton = talent.node;
    display.talentIconRenderer = Picture(talent.node, "icon_shield", {0, 0.02, -0.1}, {0.8, 0.8});
    display.textTalentPoint = SkillAmount(talent.node, {0.66, -0.46, -0.2});

    ButtonEvents& skill = SkillButton(buttons, "hud_skill_gold", "btn_skill");
    skill.eventClick.Add(ui, &GP_UI::OnPressButtonUseSkill);
    display.skillButton = skill.node;
    display.overdriveIconRenderer = Picture(skill.node, "icon_overdrive", {0, 0.02, -0.1}, {0.8, 0.8});
    display.textNumberPowerup = SkillAmount(skill.node, {0.66, -0.46, -0.2});

    for (int slot = 0; slot < 2; ++slot) BuildDroneButton(buttons, ui, display, slot);
}

struct TimerLook {
    std::string_view icon;
    Colour colour;
};
static constexpr TimerLook timerLooks[GP_Display_Buttons::RowCount] = {
    {"icon_wing_coin", {}}, {"icon_star", {}}, {"icon_drone_card", {}}, {"pickup_super", Colour(0xffc52eu)},
    {"icon_overdrive", Colour(0x2fe0ffu)}, {"icon_drone_skill_1", Colour(0x4dffb0u)}, {"pickup_guard", Colour(0xb98affu)}, {"pickup_heal", Colour(0x4dffb0u)}};

static void BuildColumn(Node& hud, GP_Display_Buttons& display) {
    Node& column = Holder(hud, {0, std::min(SafeArea::top(), ObjectScaler::clampCamSize) - 9.6f, 0.5});
    display.uiTimer = column;
    for (size_t row = 0; row < display.itemTimers.size(); ++row) {
        const TimerLook& look = timerLooks[row];
        GP_Display_Buttons::Timer& timer = display.itemTimers[row];
        Node& node = Holder(column);
        timer.node = node;
        Node& body = Holder(node);
        Picture(body, "hud_timer", {0, 0});
        timer.icon = Picture(body, look.icon, {0, 0, -0.1});
        Fit(*timer.icon, look.icon, 0.66f);
        timer.rim = Picture(body, "hud_timer_rim", {0, 0, -0.05});
        timer.rim->look.tint = look.colour;
        timer.count = SkillAmount(body, {0.5, -0.36, -0.2});
        Clips& clips = node.Add<Clips>();
        clips.Add("Show", 0.3f).Scale(body, {{0, 1.5f}, {0.18f, 0.92f, Ease::OutQuad}, {0.3f, 1}});
    }
    for (const int box : {GP_Display_Buttons::EventCoins, GP_Display_Buttons::LuckyStar, GP_Display_Buttons::DroneCards}) display.itemTimers[size_t(box)].rim->node.Hide();
}

void BuildBattleButtons(Node& hud, GP_Display_Buttons& display) {
    BuildButtons(hud, display);
    BuildColumn(hud, display);
}

}  // namespace orbitfall
