// What the boards of the hangar have in common beside their frame: the bay, who stands in it, and the buttons beside it.
#pragma once

#include "game/ui/screen/board_frame.h"
#include "game/ui/widgets/marks.h"
#include "game/ui/widgets/price_tag.h"

namespace orbitfall {

// A gate that is open to the sky, over a platform whose middle is at that height. What stands on it hangs below the node that it gives.
// Skies: "hangar", "lab", "market". On a long screen it may be larger, with all that stands there.
Node& BuildBay(Node& board, std::string_view sky, float platform, float zoom = 1);
constexpr float DepthOfBay = 8;  // behind all that fires there
float ZoomOfBay(const BoardFrame& frame);

// Its words stand below it, in two lines where they need them.
template <class... Press>
ButtonEvents& SideButton(Node& under, std::string_view name, std::string_view icon, std::string_view text, std::string_view colour, At at,
                         Press... press) {
    ButtonEvents& button = Button(under, name, "ui_button_" + std::string(colour), at, {1.16, 1.16}, press...);
    Icon(button, icon, 0.78f);
    Label& words = Heading(button.node, text, {0, -0.94, -0.1}, {1.62, 0.62}, 0.26f);
    words.isLeaning = false;
    words.smallest = 0.17f;
    return button;
}

// What makes it stronger: green for gems, and gold beside it in all the rest.
template <class... Press>
PriceTag& AddGreenPrice(BoardFoot& foot, Press... press) {
    return AddPrice(FootButton(foot, "btn_up_gems", "green", foot.Rest() * 0.32f, press...));
}
template <class... Press>
PriceTag& AddGoldPrice(BoardFoot& foot, Press... press) {
    return AddPrice(FootButton(foot, "btn_up_coins", "gold", foot.Rest(), press...));
}

// What stands in all the rest while there is nothing to buy. Its parent is the ground.
Label& AddFootNote(const BoardFoot& foot, std::string_view text = "");

// Who stands there. A new name writes itself, and its stars come one by one.
class UnitTitle : public Component {
public:
    Own<RankBadge> rank;
    Own<Label> name;
    Own<MarkRow> stars;
    void Show(int newRank, std::string_view newName, float newStars = 0, bool isLegendary = false);
    void Frame() override;

private:
    std::string shown;
    float allStars = 0;
    double since = 0;
};
UnitTitle& AddUnitTitle(Node& board, float room);  // in the upper left corner, so many units wide

}  // namespace orbitfall
