#include "game/ui/screen/board_frame.h"

#include "game/framework/base/board.h"
#include "game/ui/popup.h"
#include "game/ui/rewards/resource_bar.h"
#include "game/ui/screen/camera_scaler.h"
#include "game/ui/screen/safe_area.h"
#include "game/ui/screen/title.h"
#include "game/ui/screen/ui_object_anchors.h"

namespace orbitfall {

static float HalfWidth() { return CameraScaler::Size() * Camera::Aspect(); }

BoardFoot BuildFoot(Node& board) {
    constexpr float middle = 0.82f, behindTheEdge = 2, margin = 0.24f;
    const float edge = HalfWidth();
    Node& node = Anchored(board, {0, middle - 9.6f, -0.5}, Anchor::Bottom);
    Sprite& ground = Picture(node, "ui_foot", {0, (BoardFoot::Height - behindTheEdge) / 2 - middle, 0.1},
                             {2 * edge, BoardFoot::Height + behindTheEdge});
    ground.node.layer = InterfaceLayer;
    ground.node.Add<Shape>().SetBox(ground.size);
    BoardFoot foot{node, node, margin - edge, edge - margin};
    PopupPanel* popup = board.Get<PopupPanel>();
    ButtonEvents& back = popup ? FootButton(foot, "btn_back", "slate", 1.4f, &PopupPanel::OnPressedButtonExit)
                               : FootButton(foot, "btn_back", "slate", 1.4f, &Board::OnPressedButtonBack);
    if (popup) popup->btnExit = back.node;
    Icon(back, "icon_back");
    return {node, back.node, foot.left, foot.right};
}

ScrollView& BoardFrame::List(float top) const {
    const Vec2 size{room.Size().x, top - room.min.y};
    Picture(board, "ui_fade", {0, room.min.y + 0.35f, -0.4}, {2 * HalfWidth(), 0.7}).look.tint = Colour(0x141236u);
    return ScrollList(board, {0, room.min.y + size.y / 2}, size);
}

BoardFrame BuildFrame(Node& board, std::string_view title, std::string_view colour, float dusk) {
    constexpr float depth = 6;  // it hides the board below, too, where there is one, and keeps presses from it
    BuildVista(board, depth);
    Cover(board, Colour(0x0d0b2cu, dusk), depth - 0.5f);
    return BuildEdges(board, title, colour);
}

BoardFrame BuildFullPopup(Node& node, std::string_view title, std::string_view colour, float dusk) {
    constexpr float overBoard = -12;
    node.SetDepth(overBoard);
    const BoardFrame frame = BuildFrame(node, title, colour, dusk);
    Clips& clips = node.Add<Clips>();
    clips.isRealTime = true;
    clips.first = "Show";
    clips.Add("Show", 0.15f).Fade(node, {{0, 0}, {0.15f, 1}});
    clips.Add("Hide", 0.12f).Fade(node, {{0, 1}, {0.12f, 0}}).Call(0.12f, &PopupPanel::OffBoard);
    node.Get<PopupPanel>()->anim = clips;
    node.Add<PopupOrder>();
    return frame;
}

BoardFrame BuildEdges(Node& board, std::string_view title, std::string_view colour) {
    constexpr float widest = 13.6f;
    board.layer = InterfaceLayer;
    BuildResourceBar(board);
    const float top = SafeArea::top() - 1.96f, side = std::min(HalfWidth(), widest / 2) - 0.22f;
    Ribbon& ribbon = TitleRibbon(board, title, {0, top}, 8, colour);
    return {board, ribbon, BuildFoot(board), {{-side, SafeArea::bot() + BoardFoot::Height}, {side, top - 0.7f}}};
}

}  // namespace orbitfall
