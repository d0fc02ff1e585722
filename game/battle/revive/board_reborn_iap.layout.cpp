#include "engine/scene/templates.h"
#include "game/battle/revive/board_reborn_iap.h"

namespace orbitfall {

static void BuildRebornOffer(Node& node) {
    Board_Reborn_IAP& offer = node.Add<Board_Reborn_IAP>();
    Node& panel = Holder(BuildPopup(node, {9.2, 10.6}, "txt_gemoffer"), {0, 0.2});
    Picture(panel, "ui_pill", {0, 3.7, -0.05}, {3, 0.7});
    Picture(panel, "icon_gem", {-1.1, 3.7, -0.1}, {0.66, 0.66});
    offer.textGems = Text(panel, "", {0.2, 3.7, -0.1}, 0.42f);

    Node& header = Holder(panel, {0, 2.75, -0.1});
    offer.header = header;
    Picture(header, "icon_time", {-3.6, 0}, {0.6, 0.6});
    Label& time = Text(header, "", {-3.15, 0, -0.1}, 0.4f);
    time.side = Label::Side::Left;
    time.look.tint = Gold;
    offer.textTimePurchaseLimit = time;
    Label& count = Text(header, "", {1.6, 0, -0.1}, 0.36f);
    count.side = Label::Side::Right;
    count.box = {4.6, 0};
    count.smallest = 0.26f;
    offer.textCountSpecialQuantity = count;

    for (int group = 0; group < 3; ++group) {
        Node& cells = Holder(panel, {0, 1.1, -0.1});
        offer.allGroups[size_t(group)] = cells;
        for (int i = 0; i < Board_Reborn_IAP::PerGroup; ++i)
            offer.allShopcells[size_t(group * Board_Reborn_IAP::PerGroup + i)] = GemCell(cells, {0, -2.1f * float(i)});
    }
    offer.popupReachVip = AddNotice(node);
}

void AddRebornOffer() { Templates::Add("Boards/Board_RebornIAP", BuildRebornOffer); }

}  // namespace orbitfall
