/*
 * Shows what each class of places in a room wins, as cells in two columns. AddPlaceTable lays out
 * the cells and keeps their labels, and Show writes the places and rewards into them; PlacesOf
 * turns the first places of the classes into ranges. AddPlaceRewards puts the same table into a
 * popup.
 */
#include "game/online/contests/place_table.h"

#include <algorithm>

#include "game/framework/base/language_manager.h"
#include "game/ui/rewards/data_shop.h"
#include "game/ui/rewards/resource_bar.h"

namespace orbitfall {

std::string PlacesOf(std::span<const int> firstPlaces, size_t index, int lastPlace) {
    // A class ends one place before the next begins, and the last one at lastPlace. First places
    // 1, 2, 6 with lastPlace 20 give "1", "2~5" and "6~20".
    const int first = firstPlaces[index], last = index + 1 < firstPlaces.size() ? firstPlaces[index + 1] - 1 : lastPlace;
    return last == first ? std::to_string(first) : Format("{0}~{1}", first, last);
}

void PlaceTable::Show(const Ranking& ranking, const ClassRewards& amounts, int kind) {
    const std::string place = Say("txt_position");
    for (size_t i = 0; i < places.size(); ++i) {
        places[i]->SetText(Format("{0} {1}", place, PlacesOf(ranking.firstPlaces, i, ranking.roomSize)));
        rewards[i]->SetText(Format("<sprite={0}> {1}", DataShopPack::allSpriteRewards[size_t(kind)], Resource_Bar::GetLongNumber(amounts[i])));
    }
}

PlaceTable& AddPlaceTable(Node& under, At at, float width) {
    constexpr float height = 1.12f;
    const float half = width / 2, side = half / 2 - 0.08f;
    PlaceTable& table = Holder(under, at).Add<PlaceTable>();
    for (int i = 0; i < RankingClasses; ++i) {
        // Cell 3 goes to the right (3 % 2 = 1) and to height 0 (1 - 3 / 2 in whole numbers).
        const Vec2 place{half * (float(i % 2) - 0.5f), (height + 0.08f) * float(1 - i / 2)};
        Node& cell = Picture(table.node, i ? "ui_row" : "ui_row_ready", {place.x, place.y}, {2 * side, height}).node;
        // From the fourth class on the cells share one badge.
        const std::string badge = "place_" + std::to_string(std::min(i + 1, 4));
        Fit(Picture(cell, badge, {0.5f - side, 0, -0.05f}), badge, 0.9f);
        const float room = side - 0.55f;  // for each of the two texts
        const auto text = [&](float x, Label::Side to) -> Label& {
            Label& label = Text(cell, "", {x, 0, -0.05f}, 0.36f);
            label.side = to;
            label.box = {room, 0.5f};
            label.smallest = 0.2f;
            return label;
        };
        // Both boxes are placed by their middle and meet at x = 0.43, whatever the width: this one
        // ends there and the reward's begins.
        table.places[size_t(i)] = text(0.98f - side + room / 2, Label::Side::Left);
        table.rewards[size_t(i)] = text(side - 0.12f - room / 2, Label::Side::Right);
        table.rewards[size_t(i)]->look.tint = Gold;
    }
    return table;
}

Popup_PlaceRewards& AddPlaceRewards(Node& board) {
    return AddPopup<Popup_PlaceRewards>(board, [](Node& node) {
        Popup_PlaceRewards& popup = node.Add<Popup_PlaceRewards>();
        popup.table = AddPlaceTable(BuildPopup(node, {9.8, 5.2}, "txt_rewards"), {0, -0.2, -0.1}, 9.1f);
    });
}

}  // namespace orbitfall
