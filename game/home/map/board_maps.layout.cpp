#include "game/data/ships/ship_trial.h"
#include "game/home/map/board_maps.h"
#include "game/home/map/popup_fotification.h"
#include "game/ui/focus_system.h"
#include "game/ui/rewards/resource_bar.h"
#include "game/ui/screen/board_frame.h"
#include "game/ui/screen/camera_scaler.h"
#include "game/ui/screen/ui_object_anchors.h"
#include "game/ui/widgets/marks.h"

namespace orbitfall {

static void BuildMapFoot(Node& root, Board_Maps& board) {
    BoardFoot foot = BuildFoot(root);
    board.btnBack = foot.back;
    WatchDot(foot.back, &Focus_System::HasHomeFocus);
    const float left = foot.left, right = foot.right;
    ButtonEvents& next = FootButton(foot, "btn_next", "gold", foot.Rest(), &Board_Maps::OnPressedButtonNext);
    board.textNext = Caption(next, "", 0.62f);
    board.pass = BuildPassStrip(foot.node, left, right, next.node);
}

// The next gate while it is out of sight.
static void BuildGateAhead(Node& root, Board_Maps& board) {
    Node& head = Anchored(root, {0, 7.55, 2}, Anchor::Top);
    ButtonEvents& gate = Button(head, "btn_collect_star", "ui_pill", {0, 0}, {3.3, 0.78}, &Board_Maps::OnPressedButtonCollectStar);
    Picture(gate.node, "map_seal", {-1.55, 0.05, -0.1}, {0.94, 1.1});
    Picture(gate.node, "icon_star", {-0.75, 0.02, -0.1}, {0.5, 0.5});
    board.textCollectStar = Heading(gate.node, "", {0.5, 0, -0.1}, {1.95, 0.6}, 0.42f);
    board.textCollectStar->isLeaning = false;
    board.btnCollectStar = gate.node;
}

static void BuildMaps(Node& root) {
    Board_Maps& board = root.Add<Board_Maps>();
    root.Add<CheckTrial>();
    const float half = CameraScaler::Size();
    for (const int chapter : {0, 1}) {
        Node& strip = root.MakeHidden(Builder(&BuildChapter, chapter), {0, -2.2, 10});
        board.chapters.push_back(*strip.Get<Chapter>());
    }
    Picture(root, "map_shade", {0, 0, 31}, {2 * half, 2 * half}).anchor = {0.5f, 0.5f};
    Spray dust{.picture = "fx_glow", .rate = 5, .life = {4, 7}, .speed = {0.2f, 0.7f}, .size = {0.06f, 0.2f}, .angle = 90, .spread = 50, .radius = 9};
    dust.colour = {White.Faded(0), White.Faded(0.5f), White.Faded(0)};
    dust.isLight = true;
    board.weather = root.AddChild("dust", {0, 0, 8}).Add<Particles>(dust);
    BuildResourceBar(root);
    BuildGateAhead(root, board);
    BuildMapFoot(root, board);
    board.sides = BuildMapSides(root, board);
    board.popupFollowTutorial = AddNotice(root);
    board.popupUnlock = AddPopup<Popup_Unlock>(root, BuildPopupUnlock);
    board.popupFotificationScript = AddPopup<Popup_Fotification>(root, BuildFotification);
}

void AddMapBoards() { Templates::Add("Boards/Board_Maps", BuildMaps); }

}  // namespace orbitfall
