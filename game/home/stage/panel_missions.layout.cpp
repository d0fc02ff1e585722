/*
 * Builds the missions panel: mode tabs on its upper edge, a ring to point at them, and two groups
 * of missions in the same place. Much is left without text or final position, as `Panel_Missions`
 * fills it in when shown and switches between the groups.
 */
#include "game/home/stage/enter_battle.h"
#include "game/home/stage/panel_missions.h"

namespace orbitfall {

// The bar's lower edge, 2.42 - 0.65 = 1.77, reaches a little below the panel's upper edge at 1.85.
static void BuildModes(Node& node, Panel_Missions& panel, float width) {
    panel.modes = TabBar(node, {0, 2.42, 0.1}, {width - 0.5f, 1.3}, {"txt_stagemode_0", "txt_stagemode_1", "txt_stagemode_2"});
    panel.modes->onTabIndexOpen = {panel, &Panel_Missions::OnTab};
    for (int mode = 0; mode < Panel_Missions::ModeCount; ++mode) {
        const Tab_Manager::Tab& tab = panel.modes->allTabs[size_t(mode)];
        tab.button->name = "btn_mode_" + std::to_string(mode);
        tab.text->size = 0.42f;
        tab.text->box.y = 0.6f;
        // The five stars of a mode start on one spot; `ShowMode` spreads them and hides those not
        // needed.
        for (auto& star : panel.stars[size_t(mode)]) star = Picture(*tab.button, "icon_star", {0, -0.32, -0.2}, {0.46, 0.46});
    }
}

Panel_Missions& BuildMissions(Node& under, At at, float width) {
    Node& node = Holder(under, at);
    Panel_Missions& panel = node.Add<Panel_Missions>();
    Picture(node, "ui_panel", {0, 0}, {width, 3.7});

    BuildModes(node, panel, width);
    Sprite& focus = Picture(node, "fx_ring", {0, 0}, {width * 0.38f, 2.2});
    focus.look.isLight = true;
    focus.look.tint = Gold;
    // Unseen until "Focus" plays, which also ends at opacity 0. `PointAtPlayable` moves the ring
    // under a tab first.
    focus.node.opacity = 0;
    Clips& clips = focus.node.Add<Clips>();
    clips.isRealTime = true;
    panel.focusAnim = clips;
    clips.Add("Focus", 0.9f)
        .Scale(focus.node, {{0, 1.5f}, {0.3f, 0.9f, Ease::OutQuad}, {0.45f, 1.3f}, {0.75f, 0.9f, Ease::OutQuad}, {0.9f, 1}})
        .Fade(focus.node, {{0, 0}, {0.1f, 1}, {0.7f, 1}, {0.9f, 0}});

    // The rows stand at 1.1, 0 and -1.1. `RefreshMissions` shows either this group or the special
    // one, never both.
    Node& ordinary = Holder(node);
    panel.parentMissionNormals = ordinary;
    for (int row = 0; row < 3; ++row) panel.listMissions[size_t(row)] = MissionRow(ordinary, {0, 1.1 - 1.1 * row, -0.1}, width - 0.5f);
    Node& special = Holder(node);
    panel.parentMissionSpecials = special;
    Picture(special, "ui_slot_s", {0, 0.72, -0.1}, {1.6, 1.6});
    panel.textSpecial = Text(special, "", {0, 0.74, -0.2}, 1.05f);
    panel.textSpecial->foot = Gold;
    panel.specialMission = MissionRow(special, {0, -0.85, -0.1}, width - 0.5f);
    // The arrows belong to the panel itself and not to a group, so they stay usable when the
    // groups change places.
    const At left{-width / 2 + 0.75f, 0.72f, -0.4f}, right{width / 2 - 0.75f, 0.72f, -0.4f};
    panel.btnPrevLevel =
        IconButton(node, "btn_previous", "icon_back", "blue", left, {1.05, 1.2}, &Panel_Missions::OnPressedButtonPrevLevel);
    panel.btnNextLevel =
        IconButton(node, "btn_following", "icon_next", "blue", right, {1.05, 1.2}, &Panel_Missions::OnPressedButtonNextLevel);
    return panel;
}

}  // namespace orbitfall
