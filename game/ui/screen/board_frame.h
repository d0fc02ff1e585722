// What full screens have in common, for a board's template:
//   BoardFrame frame = BuildFrame(node, "txt_leagues");
//   ScrollView& list = frame.List(frame.room.max.y - 1.2f);   // below what stands still
//   FootButton(frame.foot, "btn_rewards", "gold", frame.foot.Rest(), &Board_Leagues::OnPressedButtonRewards);
#pragma once

#include "game/ui/lists/scroll_view.h"
#include "game/ui/make.h"

namespace orbitfall {

// The bar along the lower edge, with the way back at its left.
struct BoardFoot {
    Node &node, &back;         // {0, 0} is the middle of its buttons
    float left, right;         // what is free
    float Rest() const { return right - left; }
    float Middle() const { return (left + right) / 2; }
    static constexpr float Height = 1.76f;
};
BoardFoot BuildFoot(Node& board);

// The next one from the left.
template <class... Press>
ButtonEvents& FootButton(BoardFoot& foot, std::string_view name, std::string_view colour, float width, Press... press) {
    const float left = std::exchange(foot.left, foot.left + width + 0.16f), height = colour == "gold" ? 1.44f : 1.34f;
    return Button(foot.node, name, "ui_button_" + std::string(colour), {left + width / 2, 0, -0.1f}, {width, height}, press...);
}

struct BoardFrame {
    Node& board;
    Ribbon& title;
    BoardFoot foot;
    Box room;                  // between the title and the foot

    ScrollView& List(float top) const;  // from that height down to the foot
};
// The edges alone, for boards with a ground of their own.
BoardFrame BuildEdges(Node& board, std::string_view title, std::string_view colour = "violet");
// `dusk` covers the sky behind it; 0: none.
BoardFrame BuildFrame(Node& board, std::string_view title, std::string_view colour = "violet", float dusk = 0.5f);
// For a popup that covers the board which shows it; `node` has its component already.
BoardFrame BuildFullPopup(Node& node, std::string_view title, std::string_view colour = "violet", float dusk = 0.5f);

}  // namespace orbitfall
