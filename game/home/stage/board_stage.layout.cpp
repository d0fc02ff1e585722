/*
 * Builds the board from the bottom up: the foot with its buttons, the items, the missions, the
 * stage's picture and the title. The order matters, as later parts use what earlier ones stored in
 * `Board_Stage`: the missions need the battle entry made with the foot, and the items report to
 * the missions. Signals then keep the play button up to date when an item is selected or the map's
 * offer ends.
 */
#include "engine/scene/templates.h"
#include "game/battle/start_items/panel_items.h"
#include "game/home/stage/board_stage.h"
#include "game/home/stage/enter_battle.h"
#include "game/home/stage/inrerest_watch.h"
#include "game/home/stage/panel_missions.h"
#include "game/home/stage/panel_over_drive.h"
#include "game/home/stage/stage_view.h"
#include "game/ui/focus_system.h"
#include "game/ui/rewards/resource_bar.h"
#include "game/ui/screen/board_frame.h"
#include "game/ui/screen/camera_scaler.h"
#include "game/ui/widgets/marks.h"

namespace orbitfall {

// The play button takes the width that the other two leave, so it has to be added last. The entry
// is made here because it needs that button.
static Node& BuildStageFoot(Node& node, Board_Stage& board) {
    BoardFoot foot = BuildFoot(node);
    board.btnBack = foot.back;
    WatchDot(foot.back, &Focus_System::HasHomeFocus);
    Icon(FootButton(foot, "btn_upgrades", "blue", 1.4f, &Board_Stage::OnPressedButtonUpgrade), "icon_ability_11");
    ButtonEvents& play = FootButton(foot, "btn_fight", "gold", foot.Rest(), &Board_Stage::OnPressedButtonPlay);
    board.btnPlay = play.node;
    board.entry = AddEnterBattle(node, play);
    board.entry->onEnter.Add(board, &Board_Stage::TellLoadingScreen);
    return foot.node;
}

// Needs `panelMissions` to be set already. The items get 68% of the width and over drive is
// centred in the rest: with a width of 10 the items reach from -4.85 to 1.95, and over drive
// stands at 3.4, midway to the inner edge at 4.85.
static Node& BuildItemPanel(Node& node, At at, float width) {
    Board_Stage& board = *node.Get<Board_Stage>();
    Node& panel = Holder(node, at);
    Picture(panel, "ui_panel", {0, 0}, {width, 2.9});
    const float items = width * 0.68f, left = -width / 2 + 0.15f;
    Panel_Items& row = BuildItems(panel, {left + items / 2, -0.28f, -0.1f}, items);
    board.parentItems = row.node;
    // `Shown` moves the row to the middle and back, so the place it was built at is kept.
    board.besideOverDrive = row.node.LocalPosition();
    row.popupScript = AddBuyItem(node);
    // A selection can change whether an item is missing, and with it whether the button is grey.
    row.onSelected.Add(*board.panelMissions, &Panel_Missions::CheckStateButtonPlay);
    BuildOverDrive(panel, {left + items + (width - items) / 2 - 0.15f, -0.28f, -0.1f});
    return panel;
}

// Everything comes from its own side; the ships last.
static void AddStageEntrance(Node& node, Node& foot, Node& items, Node& missions, Node& title, const Stage_View& view) {
    // Parts that start late have two equal keys first, which hold them out of place until their
    // turn. The ships wait until 0.16 and land at 0.6, the end of the clip.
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
    // A half height of 9.6 gives gaps of 0.1, one of 11.6 gives 0.3.
    const float half = CameraScaler::Size(), gap = 0.1f + (half - 9.6f) * 0.1f;
    const float width = std::min(2 * half * Camera::Aspect(), 13.6f) - 0.44f;
    Node& foot = BuildStageFoot(node, board);
    // Each height is the middle of its panel: 1.45 is half of the item panel's 2.9, 1.85 half of
    // the missions' 3.7. `tabs` is about the upper edge of the mode tabs, where the picture
    // begins.
    const float items = BoardFoot::Height - half + gap + 1.45f, missions = items + 1.45f + gap + 1.85f, tabs = missions + 3.05f;
    const float top = half - 1.4f;

    Panel_Missions& panel = BuildMissions(node, {0, missions}, width);
    board.panelMissions = panel;
    panel.entry = *board.entry;
    Node& itemPanel = BuildItemPanel(node, {0, items}, width);
    // One popup serves both messages, so each use has to set its text anew.
    board.popupFollowTut = *board.entry->popupNoEnergy;

    Stage_View& view = BuildStageView(node, {0, (top - 1 + tabs) / 2, 3}, {width, top - 1 - tabs});
    const Ribbon& title = TitleRibbon(node, "", {0, top - 0.55f}, 9);
    // The ribbon is built without text; the missions panel writes the stage's name and picks the
    // colour when it is shown.
    panel.header = title.plate;
    panel.textHeader = title.text;
    AddStageEntrance(node, foot, itemPanel, panel.node, title.node, view);
    BuildResourceBar(node);
    // The end of the offer can bring the price back, so the button is drawn again.
    node.Add<InrerestWatch>().onReset.Add(panel, &Panel_Missions::CheckStateButtonPlay);
}

void AddStageBoard() { Templates::Add("Boards/Board_Stage", BuildBoardStage); }

}  // namespace orbitfall
