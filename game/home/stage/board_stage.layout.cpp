#include "engine/scene/templates.h"
#include "game/battle/start_items/panel_items.h"
#include "game/home/stage/board_stage.h"
#include "game/home/stage/enter_battle.h"
#include "game/home/stage/inrerest_watch.h"
#include "game/home/stage/panel_missions.h"
#include "game/home/stage/panel_over_drive.h"
#include "game/home/stage/stage_view.h"
#include "game/ui/rewards/resource_bar.h"
#include "game/ui/screen/camera_scaler.h"

namespace orbitfall {

static Node& BuildStageFoot(Node& node, float width) {
    Board_Stage& board = *node.Get<Board_Stage>();
    Node& foot = Holder(node, {0, 1.15f - CameraScaler::Size(), -0.5});
    Picture(foot, "ui_foot", {0, 0}, {2 * CameraScaler::Size() * Camera::Aspect(), 2.3});
    Node& back = Button(foot, "ui_button_slate", {-width / 2 + 0.95f, 0, -0.1}, {1.8, 1.7}, &Board_Stage::OnPressedButtonBack).node;
    back.name = "btn_back";
    Picture(back, "icon_back", {0, 0.05, -0.1}, {0.95, 0.95});
    board.btnBack = back;
    Node& upgrade = Button(foot, "ui_button_blue", {-width / 2 + 2.9f, 0, -0.1}, {1.8, 1.7}, &Board_Stage::OnPressedButtonUpgrade).node;
    upgrade.name = "btn_upgrades";
    Picture(upgrade, "icon_ability_11", {0, 0.08, -0.1}, {1.08, 1.08});
    const float room = width - 4.1f;
    ButtonEvents& play = Button(foot, "ui_button_gold", {width / 2 - room / 2, 0, -0.1}, {room, 1.9}, &Board_Stage::OnPressedButtonPlay);
    play.node.name = "btn_fight";
    board.btnPlay = play.node;
    board.entry = AddEnterBattle(node, play);
    board.entry->onEnter.Add(board, &Board_Stage::TellLoadingScreen);
    return foot;
}

static Node& BuildItemPanel(Node& node, At at, float width) {
    Board_Stage& board = *node.Get<Board_Stage>();
    Node& panel = Holder(node, at);
    Picture(panel, "ui_panel", {0, 0}, {width, 2.9});
    const float items = width * 0.68f, left = -width / 2 + 0.15f;
    Panel_Items& row = BuildItems(panel, {left + items / 2, -0.28f, -0.1f}, items);
    board.parentItems = row.node;
    board.besideOverDrive = row.node.LocalPosition();
    row.popupScript = AddBuyItem(node);
    row.onSelected.Add(*board.panelMissions, &Panel_Missions::CheckStateButtonPlay);
    BuildOverDrive(panel, {left + items + (width - items) / 2 - 0.15f, -0.28f, -0.1f}).popupNoGems = *board.entry->popupNoEnergy;
    return panel;
}

// Everything comes from its own side; the ships last.
static void AddStageEntrance(Node& node, Node& foot, Node& items, Node& missions, Node& title, const Stage_View& view) {
    Clips& clips = node.Add<Clips>();
    clips.isRealTime = true;
    clips.first = "Open";
    clips.Add("Open", 0.6f)
        .MoveBy(foot, {{0, {0, -2.4f}}, {0.22f, {0, 0}, Ease::OutQuad}})
        .MoveBy(items, {{0, {0, -1.6f}}, {0.05f, {0, -1.6f}}, {0.3f, {0, 0}, Ease::OutBack}})
        .Fade(items, {{0, 0}, {0.05f, 0}, {0.2f, 1}})
        .MoveBy(missions, {{0, {0, -1.6f}}, {0.1f, {0, -1.6f}}, {0.35f, {0, 0}, Ease::OutBack}})
        .Fade(missions, {{0, 0}, {0.1f, 0}, {0.25f, 1}})
        .MoveBy(title, {{0, {0, 2.5f}}, {0.3f, {0, 0}, Ease::OutBack}})
        .Scale(*view.crowd, {{0, 0.4f}, {0.36f, 1, Ease::OutBack}})
        .Fade(*view.crowd, {{0, 0}, {0.16f, 1}})
        .MoveBy(*view.ships, {{0, {0, -5}}, {0.16f, {0, -5}}, {0.6f, {0, 0}, Ease::OutQuad}});
}

// What is left of a long screen goes to the picture and a little to the gaps.
static void BuildBoardStage(Node& node) {
    Board_Stage& board = node.Add<Board_Stage>();
    node.layer = InterfaceLayer;
    const float half = CameraScaler::Size(), gap = 0.1f + (half - 9.6f) * 0.1f;
    const float width = std::min(2 * half * Camera::Aspect(), 13.6f) - 0.44f;
    Node& foot = BuildStageFoot(node, width);
    const float items = 2.3f - half + gap + 1.45f, missions = items + 1.45f + gap + 1.85f, tabs = missions + 3.05f, top = half - 1.4f;

    Panel_Missions& panel = BuildMissions(node, {0, missions}, width);
    board.panelMissions = panel;
    panel.entry = *board.entry;
    Node& itemPanel = BuildItemPanel(node, {0, items}, width);
    board.popupFollowTut = *board.entry->popupNoEnergy;

    Stage_View& view = BuildStageView(node, {0, (top - 1 + tabs) / 2, 3}, {width, top - 1 - tabs});
    panel.header = Picture(node, "ui_header_violet", {0, top - 0.55f}, {7.4, 1.1});
    panel.textHeader = Heading(panel.header->node, "", {0, 0.03, -0.1}, {5.6, 0.9}, 0.66f);
    AddStageEntrance(node, foot, itemPanel, panel.node, panel.header->node, view);
    BuildResourceBar(node);
    node.Add<InrerestWatch>().onReset.Add(panel, &Panel_Missions::CheckStateButtonPlay);
}

void AddStageBoard() { Templates::Add("Boards/Board_Stage", BuildBoardStage); }

}  // namespace orbitfall
