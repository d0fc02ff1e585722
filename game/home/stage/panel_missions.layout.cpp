#include "engine/store/store.h"
#include "game/home/stage/enter_battle.h"
#include "game/home/stage/panel_missions.h"

namespace orbitfall {

static Panel_Missions::Mode ModeTab(Node& under, At at, Vec2 size, int mode) {
    Panel_Missions::Mode tab;
    Node& node = Button(under, "btn_mode_" + std::to_string(mode), "ui_tab_off", at, size, &Panel_Missions::OnPressedButtonMode, mode).node;
    tab.button = node;
    tab.border = *node.Get<Sprite>();
    Label& name = Heading(node, Key("txt_stagemode_", mode), {0, 0.2, -0.1}, {size.x - 0.5f, 0.6f}, 0.42f);
    name.isLeaning = false;
    tab.name = name;
    tab.lock = Picture(node, "icon_lock", {0, -0.32, -0.1}, {0.5, 0.5}).node;
    for (auto& star : tab.stars) star = Picture(node, "icon_star", {0, -0.32, -0.1}, {0.46, 0.46});
    return tab;
}

Panel_Missions& BuildMissions(Node& under, At at, float width) {
    Node& node = Holder(under, at);
    Panel_Missions& panel = node.Add<Panel_Missions>();
    Picture(node, "ui_panel", {0, 0}, {width, 3.7});

    const Vec2 tab{(width - 0.7f) / 3, 1.3};
    for (int mode = 0; mode < Panel_Missions::ModeCount; ++mode)
        panel.modes[size_t(mode)] = ModeTab(node, {(tab.x + 0.06f) * float(mode - 1), 2.42, 0.1}, tab, mode);
    Sprite& selected = Picture(node, "ui_tab_on", {0, 2.42, 0.05}, tab);
    panel.modeSelected = selected.node;
    Sprite& light = Picture(selected.node, "fx_glow", {0, 0, 0.02}, {tab.x * 1.25f, 2.8});
    light.look.tint = Colour(0x9455ffu, 0.8f);
    light.look.isLight = true;
    Sprite& focus = Picture(node, "fx_ring", {0, 0}, {tab.x * 1.2f, 2.2});
    focus.look.isLight = true;
    focus.look.tint = Gold;
    focus.node.opacity = 0;
    Clips& clips = focus.node.Add<Clips>();
    clips.isRealTime = true;
    panel.focusAnim = clips;
    clips.Add("Focus", 0.9f)
        .Scale(focus.node, {{0, 1.5f}, {0.3f, 0.9f, Ease::OutQuad}, {0.45f, 1.3f}, {0.75f, 0.9f, Ease::OutQuad}, {0.9f, 1}})
        .Fade(focus.node, {{0, 0}, {0.1f, 1}, {0.7f, 1}, {0.9f, 0}});

    Node& ordinary = Holder(node);
    panel.parentMissionNormals = ordinary;
    for (int row = 0; row < 3; ++row) panel.listMissions[size_t(row)] = MissionRow(ordinary, {0, 1.1 - 1.1 * row, -0.1}, width - 0.5f);
    Node& special = Holder(node);
    panel.parentMissionSpecials = special;
    Picture(special, "ui_slot_s", {0, 0.72, -0.1}, {1.6, 1.6});
    panel.textSpecial = Text(special, "", {0, 0.74, -0.2}, 1.05f);
    panel.textSpecial->foot = Gold;
    panel.specialMission = MissionRow(special, {0, -0.85, -0.1}, width - 0.5f);
    const At left{-width / 2 + 0.75f, 0.72f, -0.4f}, right{width / 2 - 0.75f, 0.72f, -0.4f};
    panel.btnPrevLevel =
        IconButton(node, "btn_previous", "icon_back", "blue", left, {1.05, 1.2}, &Panel_Missions::OnPressedButtonPrevLevel);
    panel.btnNextLevel =
        IconButton(node, "btn_following", "icon_next", "blue", right, {1.05, 1.2}, &Panel_Missions::OnPressedButtonNextLevel);
    return panel;
}

}  // namespace orbitfall
