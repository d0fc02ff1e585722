#include <algorithm>

#include "game/home/map/board_maps.h"
#include "game/home/map/popup_fotification.h"
#include "game/ui/rewards/resource_bar.h"
#include "game/ui/screen/camera_scaler.h"
#include "game/ui/screen/ui_object_anchors.h"

namespace orbitfall {

static void BuildFoot(Node& root, Board_Maps& board) {
    Node& foot = Holder(root, {0, -9.6, 2});
    foot.Add<UIObjectAnchors>(Anchor::Bottom);
    constexpr float high = 1.85f, below = 2;  // it goes on behind the edge of a phone
    const float edge = std::max(5.4f, CameraScaler::Size() * Camera::Aspect());
    Picture(foot, "ui_foot", {0, (high - below) / 2, 0.2}, {2 * edge, high + below}).node.Add<Shape>().SetBox({2 * edge, high + below});
    ButtonEvents& back = Button(foot, "ui_button_slate", {1.05f - edge, 0.88}, {1.5, 1.26}, &Board_Maps::OnPressedButtonBack);
    back.node.name = "btn_back";
    Picture(back.node, "icon_back", {0, 0.04, -0.1}, {0.86, 0.86});
    board.btnBack = back.node;
    ButtonEvents& next = Button(foot, "ui_button_gold", {0.85, 0.88}, {2 * edge - 2.3f, 1.36}, &Board_Maps::OnPressedButtonNext);
    next.node.name = "btn_next";
    board.textNext = Caption(next, "", 0.62f);
    ButtonEvents& focus = Button(foot, "ui_button_blue", {edge - 0.95f, 2.75}, {1.3, 1.22}, &Board_Maps::OnPressedButtonFocusTarget);
    focus.node.name = "btn_focus_target";
    Picture(focus.node, "icon_locate", {0, 0.05, -0.1}, {0.84, 0.84});
    board.btnFocusTarget = focus.node;
}

// The next gate while it is out of sight.
static void BuildGateAhead(Node& root, Board_Maps& board) {
    Node& head = Holder(root, {0, 7.55, 2});
    head.Add<UIObjectAnchors>(Anchor::Top);
    ButtonEvents& gate = Button(head, "ui_pill", {0, 0}, {3.3, 0.78}, &Board_Maps::OnPressedButtonCollectStar);
    gate.node.name = "btn_collect_star";
    Picture(gate.node, "map_seal", {-1.55, 0.05, -0.1}, {0.94, 1.1});
    Picture(gate.node, "icon_star", {-0.75, 0.02, -0.1}, {0.5, 0.5});
    board.textCollectStar = Heading(gate.node, "", {0.5, 0, -0.1}, {1.95, 0.6}, 0.42f);
    board.textCollectStar->isLeaning = false;
    board.btnCollectStar = gate.node;
}

static void BuildMaps(Node& root) {
    Board_Maps& board = root.Add<Board_Maps>();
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
    BuildFoot(root, board);
    board.popupFollowTutorial = AddNotice(root);
    board.popupFotificationScript = AddPopup<Popup_Fotification>(root, BuildFotification);
}

void AddMapBoards() { Templates::Add("Boards/Board_Maps", BuildMaps); }

}  // namespace orbitfall
